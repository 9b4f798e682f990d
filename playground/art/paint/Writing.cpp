// Pictures that are mainly their caption.
#include "playground/art/paint/Emblems.h"
#include "playground/art/paint/Kinds.h"
#include "playground/art/paint/Style.h"

namespace {
constexpr Colour letterGold = 0xffd860;

std::vector<std::string> lettersOf(const std::string& text) {
    std::vector<std::string> letters;
    for (const char byte : text) {
        // In UTF-8 the bytes after a letter's first have 10 as their top bits, and any other byte
        // starts a new letter. So three bytes such as e6 ad a6 stay together. The text must not
        // begin with such a following byte, as there would be no letter to add it to.
        if ((byte & 0xc0) != 0x80) letters.emplace_back();
        letters.back() += byte;
    }
    return letters;
}

// In a tall picture the letters stand one below the other.
void writeLarge(Brush& brush, const Picture& picture, double share, const Colour& colour) {
    const auto letters = lettersOf(picture.caption);
    if (brush.height < brush.width * 1.5 || letters.size() < 2)
        return write(brush, picture.caption, middleOf(brush), brush.width * std::min(1.0, share + 0.2),
                     brush.height * share, colour);
    const double size = std::min(brush.width * share, brush.height * 0.9 / double(letters.size()));
    // `y` is the middle of the first letter, so one size less than the column's height is shared
    // out. In 40 by 200 with 4 letters and a share of 0.8 the size is 32 and the middles are 52,
    // 84, 116 and 148.
    double y = (brush.height - size * double(letters.size() - 1)) / 2;
    for (const std::string& letter : letters) {
        write(brush, letter, {brush.width / 2, y}, brush.width, size, colour);
        y += size;
    }
}

void paintText(Brush& brush, const Picture& picture) {
    writeLarge(brush, picture, 0.8, tintOf(picture, letterGold).lighter(picture.has("lit") ? 0.5 : 0.1));
}

void paintDigit(Brush& brush, const Picture& picture) {
    write(brush, picture.caption, middleOf(brush), brush.width, brush.height,
          tintOf(picture, letterGold).lighter(0.08));
}

void paintTitle(Brush& brush, const Picture& picture) {
    const auto [x, y] = middleOf(brush);
    const double size = std::min(brush.height * 0.74, 56.0);
    // The width is estimated as if each letter were as wide as high. `room` is what remains on
    // either side, less a gap of 6.
    const double written = size * double(lettersOf(picture.caption).size()), room = x - written / 2 - 6;
    softLight(brush, {x, y}, x, y, lacquer.faded(0.85));
    if (room > size * 0.6) {
        // With 400 by 60 and 4 letters the size is 44.4, the room 105.2 and a cloud 57.7 wide, its
        // middle 121.7 from the title's. Where the room sets the width, the cloud still ends 2
        // inside the picture.
        const double width = std::min(room, size * 1.3), away = written / 2 + 4 + width / 2;
        for (const double side : {-1, 1}) luckyCloud(brush, {x + side * away, y + 2}, width, gold);
    }
    // `writeLarge` multiplies the share by the height again, which gives back `size`.
    writeLarge(brush, picture, size / brush.height, tintOf(picture, letterGold));
}

void paintRibbon(Brush& brush, const Picture& picture) {
    const double w = brush.width - 2, h = brush.height, notch = std::min(h * 0.3, w / 8), top = h * 0.1,
                 bottom = h * 0.9;
    const Colour cloth = tintOf(picture, cinnabar).darker(picture.has("lit") ? 0 : 0.25);
    brush.polygon(
        {{2, h / 2}, {2 + notch, top}, {w - notch, top}, {w, h / 2}, {w - notch, bottom}, {2 + notch, bottom}});
    brush.fill(Paint::down(0, h, {cloth.lighter(0.15), cloth, cloth.darker(0.55)}))
        .stroke(ink, 4)
        .stroke(gilding(0, h), 2);
    for (const double y : {top + 4, bottom - 4})
        brush.line({{notch + 6, y}, {w - notch - 4, y}}).stroke(gold.faded(0.35), 1);
    // The notches are left out of the width so that the words don't run into the pointed ends.
    write(brush, picture.caption, middleOf(brush), w - 2 * notch, h * 0.54);
}

void paintBadge(Brush& brush, const Picture& picture) {
    const double side = shortSide(brush), rim = std::clamp(side / 18, 1.2, 3.5);
    brush.inside(rim + 0.5, side).fill(shading(tintOf(picture, cinnabar), -side / 4, brush.height));
    brush.stroke(ink, rim + 2).stroke(gilding(0, brush.height), rim);
    // An emblem appears only without a caption, and `write` does nothing for an empty one, so the
    // two never overlap.
    if (hasEmblem(picture) && picture.caption.empty()) paintEmblem(brush, picture, middleOf(brush), side * 0.66);
    write(brush, picture.caption, middleOf(brush), brush.width - 3 * rim, side * 0.58, white);
}

void paintStamp(Brush& brush, const Picture& picture) {
    const Colour colour = tintOf(picture, 0xe8402e);
    const double w = brush.width * 0.86, h = std::min(brush.height * 0.7, w), rim = std::max(2.0, h / 16);
    // Flatter stamps are tilted less, as their long ends would otherwise leave the picture: 200 by
    // 100 gives 0.11, a square the limit of 0.2. From here on (0, 0) is the middle, for the box
    // and the words alike.
    brush.move(brush.width / 2, brush.height / 2).turn(-std::min(0.2, 0.22 * brush.height / brush.width));
    brush.box(-w / 2, -h / 2, w, h, h / 7).fill(colour.darker(0.75).faded(0.6)).stroke(colour, rim);
    write(brush, picture.caption, {0, 0}, w - 3 * rim, h * 0.7, colour.lighter(0.15));
}
}  // namespace

Painters writing() {
    return {{"title", paintTitle},   {"text", paintText},   {"digit", paintDigit},
            {"ribbon", paintRibbon}, {"badge", paintBadge}, {"stamp", paintStamp}};
}
