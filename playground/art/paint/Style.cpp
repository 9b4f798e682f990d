/*
 * Turns a picture's words and settings into colours, points and times, and draws the ornaments and
 * lettering that painters share. A painter usually picks a tint first, with a fallback for when no
 * word names one, and passes it on to the drawing helpers. Light, cloud and cross are drawn in
 * small units of their own and then moved and scaled within a scope, so the caller's brush keeps
 * its place, while `centre` and `turnToSide` move it for good. Captions end in `write`, which the
 * caption helpers call with a place and size taken from the brush.
 */
#include "playground/art/paint/Style.h"

#include <sstream>

namespace {
const std::map<std::string, Colour> tints = {
    {"red", 0xcc3a2e},   {"orange", 0xe8842a}, {"gold", 0xe8b648}, {"yellow", 0xf5d838}, {"green", 0x55b53e},
    {"jade", 0x2fa88a},  {"cyan", 0x48c4dc},   {"blue", 0x3c78d2}, {"purple", 0x9156cc}, {"pink", 0xea7ea2},
    {"brown", 0x94623a}, {"white", 0xf2f2ee},  {"ash", 0x848c98},  {"black", 0x34303c}};
}

Chance::Chance(const std::string& seed) {
    std::seed_seq bytes(seed.begin(), seed.end());
    numbers_.seed(bytes);
}

Colour tintOf(const Picture& picture, const Colour& otherwise) {
    const Colour* named = namedIn(tints, picture);
    return named ? *named : otherwise;
}

Colour anyTintOf(const Picture& picture) {
    constexpr const char* bright[] = {"red", "orange", "gold", "green", "jade", "cyan", "blue", "purple", "pink"};
    // The names in `bright` must be keys of `tints`, because `at` throws otherwise. The prefix
    // keeps this draw apart from others made with the bare seed.
    return tintOf(picture, tints.at(Chance("tint" + picture.seed).among(bright)));
}

std::vector<Spot> spotsVia(const Picture& picture) {
    std::vector<Spot> spots;
    // The added comma lets the last pair end like the others. An empty setting gives no spots, and
    // an odd number at the end is dropped.
    std::istringstream numbers(picture.setting("via") + ",");
    Spot spot{};
    for (char comma; numbers >> spot.x >> comma >> spot.y >> comma;) spots.push_back({spot.x, picture.height - spot.y});
    return spots;
}

double timeOf(const Picture& picture) {
    // Without the cast the integer division would give 0 for each step below `steps`, which must
    // not be 0.
    return double(picture.step) / picture.steps;
}

double waveOf(const Picture& picture) {
    return std::sin(2 * pi * timeOf(picture));
}

double shortSide(const Brush& brush) {
    return std::min(brush.width, brush.height);
}

Spot middleOf(const Brush& brush) {
    return {brush.width / 2, brush.height / 2};
}

Paint gilding(double top, double bottom) {
    return Paint::down(top, bottom, {paleGold, gold, gold.mixed(bronze, 0.6), gold});
}

Paint shading(const Colour& colour, double top, double bottom) {
    return Paint::down(top, bottom, {colour.lighter(0.35), colour, colour.darker(0.35)});
}

void centre(Brush& brush, double share) {
    // In a brush of 200 by 80 with a share of 1 the scale is 0.8, so 100 units cover the short
    // side of 80.
    brush.move(brush.width / 2, brush.height / 2).scale(shortSide(brush) * share / 100);
}

void turnToSide(Brush& brush, const Picture& picture) {
    // These act around (0, 0), so call `centre` first. Left is a mirror image and not a half turn,
    // which would put the figure on its head.
    if (picture.has("left")) brush.scale(-1, 1);
    if (picture.has("up")) brush.turn(-pi / 2);
    if (picture.has("down")) brush.turn(pi / 2);
}

void softLight(Brush& brush, Spot middle, double halfWidth, double halfHeight, const Colour& colour) {
    const Brush::Scope scope(brush);
    brush.move(middle.x, middle.y).scale(halfWidth, halfHeight);
    brush.circle(0, 0, 1).fill(
        Paint::around({0, 0}, 1, {colour, colour.faded(0.75), colour.faded(0.35), colour.faded(0.1), colour.faded(0)}));
}

void twinkle(Brush& brush, Spot middle, double radius, const Colour& colour) {
    softLight(brush, middle, radius, radius, colour.faded(0.7));
    brush.star(middle.x, middle.y, radius, radius * 0.18, 4).fill(colour.lighter(0.8));
}

void luckyCloud(Brush& brush, Spot middle, double width, const Colour& colour) {
    const Brush::Scope scope(brush);
    brush.move(middle.x, middle.y).scale(width / 100);
    brush.path(
        "M-50 10 Q-38 8 -32 2 C-40 -10 -26 -20 -17 -13 C-14 -30 12 -30 15 -14 C28 -20 38 -8 32 2 Q40 8 50 6 "
        "Q38 18 20 14 Q8 22 -6 15 Q-28 20 -50 10 Z");
    brush.fill(Paint::down(-26, 20, {colour.lighter(0.3), colour})).stroke(colour.darker(0.2), 1.2);
    brush.path("M-17 -13 C-8 -8 -12 5 -21 2 Q-25 -2 -20 -5 M15 -14 C6 -8 8 6 19 4 Q24 0 19 -4");
    brush.stroke(colour.darker(0.2), 1.2);
}

void closeSign(Brush& brush, Spot middle, double radius, bool isLit) {
    const Brush::Scope scope(brush);
    brush.move(middle.x, middle.y).scale(radius / 50);
    brush.circle(0, 0, 47).fill(gilding(-47, 47)).stroke(ink, 4);
    brush.circle(0, 0, 38).fill(shading(cinnabar.lighter(isLit ? 0.3 : 0), -44, 38)).stroke(ink.faded(0.7), 3);
    // The second, narrower stroke leaves 3 units of the dark one on either side, (16 - 10) / 2.
    brush.path("M-16 -16 L16 16 M16 -16 L-16 16").stroke(lacquer, 16).stroke(paleGold, 10);
}

void write(Brush& brush, const std::string& words, Spot middle, double width, double height, const Colour& colour) {
    if (words.empty()) return;
    constexpr double smallestBrushed = 22;  // below it the fine strokes get lost
    // The letter must be taken as unsigned: where char is signed, UTF-8 bytes from 128 up would be
    // negative and pass as Latin.
    const bool isLatin = std::ranges::all_of(words, [](unsigned char letter) { return letter < 128; });
    const bool isPrinted = isLatin || height < smallestBrushed;
    const double edge = std::clamp(height * 0.13, 2.6, 8.0), weight = height * (isLatin     ? 0.05
                                                                                : isPrinted ? 0.015
                                                                                            : 0.035);
    // The strokes reach beyond the letters, so their width is taken off first. At height 36 Latin
    // words get an edge of 4.68 and a weight of 1.8, and so lose 6.48.
    brush.text(words, middle, width - edge - weight, height, isPrinted ? Script::print : Script::brush);
    brush.stroke(colour.darker(0.88), edge + weight);
    const Paint face = Paint::down(middle.y - height * 0.4, middle.y + height * 0.45,
                                   {colour.lighter(0.75), colour.lighter(0.15), colour.mixed(bronze, 0.15)});
    brush.fill(face).stroke(face, weight);
}

void writeCaption(Brush& brush, const Picture& picture, const Colour& colour) {
    const double height = std::min(brush.height * 0.54, 36.0);
    const double margins = std::min(28.0, brush.width / 4);  // clear of the studs at a button's ends
    write(brush, picture.caption, middleOf(brush), brush.width - margins, height, colour);
}

double heightBelow(const Brush& brush) {
    return std::clamp(brush.height * 0.26, 13.0, 28.0);
}

void writeBelow(Brush& brush, const Picture& picture) {
    const double height = heightBelow(brush);
    write(brush, picture.caption, {brush.width / 2, brush.height - height * 0.62}, brush.width, height);
}
