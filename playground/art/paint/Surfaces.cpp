// What other things lie on: windows, plates, cells.
#include "playground/art/paint/Emblems.h"
#include "playground/art/paint/Kinds.h"
#include "playground/art/paint/Scenery.h"
#include "playground/art/paint/Style.h"

#include <cstdio>

#include <sstream>

namespace {
constexpr Colour night = 0x021118, nightSky = 0x000f2a;  // brown texts are read on nothing lighter

// Dark enough for white, yellow and green texts.
Colour groundOf(const Picture& picture, const Colour& otherwise) {
    const Colour tint = tintOf(picture, otherwise);
    // Equal red is taken to mean that no word named a tint, so the fallback stays as it is and a
    // named tint is darkened. A new fallback must therefore not share its red value with an entry
    // of `tints`.
    const Colour ground = tint.r == otherwise.r ? tint : tint.darker(0.62);
    // The gold comes after the darkening, so that lit grounds brighten alike whether their tint
    // was named or not.
    return picture.has("lit") ? ground.mixed(gold, 0.28) : ground;
}

// Paints what is drawn for the top left corner into all four.
template <class Draw>
void inCorners(Brush& brush, double size, Draw draw) {
    for (const bool isRight : {false, true}) {
        for (const bool isBottom : {false, true}) {
            // The scope belongs inside the loops: each corner has to start from the untouched
            // brush, or the moves and mirrorings would add up.
            const Brush::Scope scope(brush);
            brush.move(isRight * brush.width, isBottom * brush.height);
            // A negative scale mirrors the drawing so that it still grows inwards. In a picture
            // 200 wide, with size 1, a point at x = 10 lands at 190 on the right side.
            brush.scale(isRight ? -size : size, isBottom ? -size : size);
            draw();
        }
    }
}

void gildCorners(Brush& brush, double size) {
    // The ornament is drawn about 50 units wide, so `size` is its extent in the picture.
    inCorners(brush, size / 50, [&] {
        brush.path("M1 9 Q1 1 9 1 L50 1 Q46 9 38 8 Q37 16 28 14 C30 24 24 30 14 28 Q16 37 8 38 Q9 46 1 50 Z");
        brush.fill(Paint::along({0, 0}, {30, 30}, {paleGold, gold, bronze})).stroke(ink, 1.5);
        brush.path("M22 6 Q30 10 34 5 M6 22 Q10 30 5 34").stroke(bronze, 1.5);
        brush.circle(14, 14, 6).fill(shading(jade.lighter(0.15), 8, 20)).stroke(ink, 1.3);
        brush.circle(12.5, 12, 1.6).fill(white.faded(0.8));
    });
}

void fretCorners(Brush& brush, double margin, double size, const Colour& colour) {
    inCorners(brush, 1, [&] {
        // `inCorners` has already mirrored the axes, so the same positive margin leads inwards
        // from each corner.
        brush.move(margin, margin).scale(size / 20);
        // The stroke is scaled along with the path: at size 18 it is 26 / 18 = 1.44 units times
        // 0.9, which gives 1.3. Any other size gives 1.3 as well, so the lines keep their
        // thickness.
        brush.path("M0 20 L0 8 L12 8 L12 12 L8 12 L8 0 L20 0 M0 0 L4 0 L4 4 L0 4 Z").stroke(colour, 26 / size);
    });
}

void cloudPattern(Brush& brush, const Colour& colour) {
    constexpr double across = 190, down = 96;
    // Odd rows start half a step, 95, further right, so that the clouds are staggered. Each row
    // runs one step past the right edge, which leaves no gap there, and the first row lies at 0.6
    // * 96 = 57.6.
    for (int row = 0; row * down < brush.height; ++row)
        for (double x = row % 2 * across / 2; x < brush.width + across; x += across)
            luckyCloud(brush, {x, (row + 0.6) * down}, 96, colour);
}

// A sky within the shape that ends in `night`, over mountains. Blue is the darkest of all hues to the eye, so that
// texts are read as on black.
void paintNightView(Brush& brush, const Colour& sky) {
    constexpr double lowest = 120;
    // The mountains take 42 percent of the height until they reach 230, at a height of about 548.
    const double h = brush.height, peaks = std::min(h * 0.42, 230.0);
    const Brush::Scope scope(brush);
    // The caller must have set the shape beforehand, since it is both filled and used as the clip.
    // The scope lifts that clip again, also on the early return below, which spares small pictures
    // the clouds and peaks.
    brush.fill(Paint::down(0, h, {sky, night})).clip().glow(jade.faded(0.35), 9);
    if (shortSide(brush) < lowest) return;
    cloudPattern(brush, Colour(0x0000ff).faded(0.018));
    paintPeaks(brush, "far", h, peaks, 0x000a16, night);
    // The near range is painted over the far one, and its base lies below the lower edge, where
    // the clip cuts it off.
    paintPeaks(brush, "near", h * 1.04, peaks * 0.7, 0x00040a, 0x000a10);
}

void paintPanel(Brush& brush, const Picture& picture) {
    // The rim is a thirtieth of the short side within limits: 240 gives 8, while 400 would give
    // 13.3 and is held at 12.
    const double w = brush.width, h = brush.height, rim = std::clamp(shortSide(brush) / 30, 5.0, 12.0);
    const Colour ground = groundOf(picture, deepJade);
    brush.inside(1.5, rim).fill(shading(lacquer, -h / 3, h * 1.2)).stroke(ink, 3).stroke(gilding(0, h), 1.6);
    // This covers the middle of the lacquer and leaves a band of it as the rim. The new shape is
    // also the one that `paintNightView` or the clip below works on.
    brush.inside(rim, 4).fill(Paint::down(0, h, {ground, ground.darker(0.2), ground.darker(0.5)}));
    if (picture.has("deep")) {
        paintNightView(brush, nightSky);
    } else {
        const Brush::Scope scope(brush);
        brush.clip().glow(black.faded(0.45), rim * 1.5);
        softLight(brush, {w / 2, h * 0.1}, w * 0.6, h * 0.55, ground.mixed(jade, 0.5).lighter(0.1).faded(0.16));
        cloudPattern(brush, paleGold.faded(0.022));
    }
    // The shape has to be set again because the clouds and lights have replaced it. The border
    // comes after the scene, so that it covers the scene's edge, and the corner ornaments then
    // cover the border's corners.
    brush.inside(rim, 4).stroke(ink, 3.5).stroke(gilding(0, h), 1.8);
    gildCorners(brush, rim * 3.6);
    // A caption at the "top" has the place, size and colour that `paintWindow` gives its title.
    if (picture.has("top"))
        write(brush, picture.caption, {w / 2, 44}, w * 0.6, 36, gold);
    else
        writeCaption(brush, picture);
}

// "cells=LEFT,TOP,WIDTH,HEIGHT,COLUMNS,ROWS,STEP_X,STEP_Y": places that belong to the picture, such as a table's.
void paintCellsOn(Brush& brush, const Picture& picture) {
    int left, top, width, height, columns, rows, stepX, stepY;
    // The eight numbers are needed together. If the setting is missing or shorter, no cell is
    // painted.
    if (std::sscanf(picture.setting("cells").c_str(), "%d,%d,%d,%d,%d,%d,%d,%d", &left, &top, &width, &height, &columns,
                    &rows, &stepX, &stepY) != 8)
        return;
    // One cell is painted with its emblem and then placed again and again, so the cells look
    // alike.
    Brush cell(width, height);
    cell.inside(1, 6).fill(black.faded(0.4)).stroke(gold.faded(0.5), 1.4);
    if (hasEmblem(picture)) paintEmblem(cell, picture, middleOf(cell), shortSide(cell) * 0.6);
    // Cells are counted row by row: with 4 columns, number 6 goes to column 2 of row 1, both
    // counted from 0. With 0 columns the loop doesn't run, so nothing is divided by 0.
    for (int i = 0; i < columns * rows; ++i) brush.place(cell, left + i % columns * stepX, top + i / columns * stepY);
}

// "poster=X,Y,SIZE": its emblem around this place.
void paintPoster(Brush& brush, const Picture& picture) {
    Spot at{};
    double size = 0;
    if (std::sscanf(picture.setting("poster").c_str(), "%lf,%lf,%lf", &at.x, &at.y, &size) == 3)
        paintEmblem(brush, picture, at, size);
}

// "close=35,44": the cross is that far from the right and from the top.
void paintWindow(Brush& brush, const Picture& picture) {
    // The panel gets a copy without the caption, which would otherwise be written twice. The title
    // follows after the cells and the poster, so that it lies on top of them.
    Picture bare = picture;
    bare.caption.clear();
    paintPanel(brush, bare);
    paintCellsOn(brush, picture);
    paintPoster(brush, picture);
    write(brush, picture.caption, {brush.width / 2, 44}, brush.width * 0.6, 36, gold);
    // sscanf changes just the numbers it can read, so a missing setting keeps both defaults and
    // "close=50" changes the distance from the right alone. In a window 500 wide the default cross
    // is at (465, 44).
    double right = 35, top = 44;
    std::sscanf(picture.setting("close").c_str(), "%lf,%lf", &right, &top);
    closeSign(brush, {brush.width - right, top}, 22, false);
}

void paintBackdrop(Brush& brush, const Picture& picture) {
    const double w = brush.width, h = brush.height;
    const Colour ground = groundOf(picture, deepJade);
    brush.inside(0).fill(Paint::down(0, h, {ground.darker(0.35), ground.lighter(0.1), ground.darker(0.3)}));
    softLight(brush, {w * 0.5, h * 0.3}, w * 0.6, h * 0.6, ground.mixed(jade, 0.6).faded(0.4));
    cloudPattern(brush, paleGold.faded(0.03));
    // The far range is higher, half the height against about a third, and must be painted first so
    // that it shows above the near one.
    paintPeaks(brush, "far", h, h * 0.5, ground.darker(0.2), ground.lighter(0.08));
    paintPeaks(brush, "near", h * 1.02, h * 0.34, ground.darker(0.6), ground.darker(0.25));
    const Colour foot = ground.darker(0.6);  // or the gaps between the peaks hang from a panel like icicles
    brush.box(0, h * 0.65, w, h * 0.35).fill(Paint::down(h * 0.65, h * 0.87, {foot.faded(0), foot}));
    brush.inside(0).glow(black.faded(0.2), 14);
}

// "notes=武力@55,130;…": words around these places, from the top left.
void writeNotes(Brush& brush, const Picture& picture) {
    std::istringstream notes(picture.setting("notes"));
    // The text is split by turns at '@' and ';', so "A@55,130;B@10,20" gives A at (55, 130) and B
    // at (10, 20). The last note needs no ';', and words may contain spaces.
    for (std::string word, place; std::getline(notes, word, '@') && std::getline(notes, place, ';');) {
        Spot at{};
        std::sscanf(place.c_str(), "%lf,%lf", &at.x, &at.y);
        // 22 is the smallest height at which `write` still uses the brush script, and anything
        // less would print the notes.
        write(brush, word, at, brush.width, 22);
    }
}

void paintInset(Brush& brush, const Picture& picture) {
    const double corner = std::min(10.0, shortSide(brush) / 5);
    paintNightView(brush.inside(1, corner), groundOf(picture, nightSky));
    // The night view leaves another shape behind, so the border needs its own. It is drawn outside
    // that view's clip, which would cut off its outer half.
    brush.inside(1, corner).stroke(gold.mixed(bronze, 0.45), 1.6);
    // A fret of 18 at a margin of 7 takes 25 from each side, so small insets go without.
    if (shortSide(brush) > 120 && !picture.has("plain")) fretCorners(brush, 7, 18, gold.faded(0.55));
    paintCellsOn(brush, picture);
    paintPoster(brush, picture);
    writeNotes(brush, picture);
    writeCaption(brush, picture);
}

void paintParchment(Brush& brush, const Picture& picture) {
    const double h = brush.height;
    // Without a named tint, paper is mixed with paper and stays as it is. A named one tinges it by
    // 18 percent.
    const Colour ground = paper.mixed(tintOf(picture, paper), 0.18);
    brush.inside(2, 8).fill(Paint::down(0, h, {ground.lighter(0.4), ground, ground.mixed(wood, 0.1)}));
    {
        // The glow and the mountains must stay within the sheet, but the border must not be
        // clipped, so the scope ends before it is stroked.
        const Brush::Scope scope(brush);
        brush.clip().glow(wood.faded(0.22), std::min(16.0, h / 8));
        if (h > 150) paintPeaks(brush, picture.seed, h, h * 0.3, wood.faded(0.13), wood.faded(0.02));
    }
    brush.inside(2, 8).stroke(wood.darker(0.4), 4).stroke(gold, 1.4);
    const double fret = std::min(20.0, shortSide(brush) * 0.07);
    if (shortSide(brush) > 100 && !picture.has("plain")) fretCorners(brush, fret * 0.55, fret, wood.faded(0.7));
    paintCellsOn(brush, picture);
    writeCaption(brush, picture);
}

void paintPlate(Brush& brush, const Picture& picture) {
    const double h = brush.height, corner = std::min(9.0, shortSide(brush) / 4);
    const Colour ground = groundOf(picture, 0x143034);
    brush.inside(1.5, corner).fill(Paint::down(0, h, {ground.lighter(0.05), ground.darker(0.05), ground.darker(0.35)}));
    brush.stroke(ink, 3).stroke(picture.has("lit") ? gilding(0, h) : gold.mixed(bronze, 0.4), 1.5);
    // The faint light line has smaller corners than the plate because it runs further inside, and
    // so it follows the outer edge.
    brush.inside(4, corner - 2).stroke(Paint::down(0, h, {white.faded(0.16), white.faded(0.02)}), 1);
    writeCaption(brush, picture);
}

void fadeEnds(Brush& brush) {
    const Colour none = white.faded(0);
    const Spot end = brush.width >= brush.height ? Spot{brush.width, 0} : Spot{0, brush.height};
    // This acts on what has been painted so far. `paintBand` therefore writes its caption
    // afterwards, and `paintLine` adds its star afterwards, so that neither is thinned out.
    brush.fade(Paint::along({0, 0}, end, {none, white, white, white, white, none}));
}

void paintBand(Brush& brush, const Picture& picture) {
    brush.inside(0).fill(groundOf(picture, night).faded(0.8));
    for (const double y : {0.0, brush.height - 1.2}) brush.box(0, y, brush.width, 1.2).fill(gold.faded(0.8));
    fadeEnds(brush);
    writeCaption(brush, picture);
}

void paintLine(Brush& brush, const Picture& picture) {
    const auto [x, y] = middleOf(brush);
    // The line follows the longer side: a picture of 200 by 4 gets one from (0, 2) to (200, 2).
    // `x` and `y` are half the size, hence the doubling.
    brush.line(x >= y ? std::vector<Spot>{{0, y}, {2 * x, y}} : std::vector<Spot>{{x, 0}, {x, 2 * y}});
    brush.stroke(black.faded(0.35), 4).stroke(tintOf(picture, gold).faded(0.75), 1.6);
    fadeEnds(brush);
    // The star has a radius of 5 and would be cut off in a picture less than 10 across.
    if (shortSide(brush) >= 10) brush.star(x, y, 5, 3.5, 4).fill(tintOf(picture, gold));
}

void paintTrail(Brush& brush, const Picture& picture) {
    const std::vector<Spot> spots = spotsVia(picture);
    if (spots.empty()) return;
    const Colour colour = tintOf(picture, gold);
    // The glow comes first so that the line stays sharp on top. With "plain" a lit trail loses the
    // glow but keeps the thicker line.
    if (picture.has("lit") && !picture.has("plain")) brush.line(spots).glow(colour.faded(0.5), 7);
    brush.line(spots).stroke(colour.faded(0.9), picture.has("lit") ? 3 : 1.4);
}

void paintFrame(Brush& brush, const Picture& picture) {
    const double rim = std::clamp(shortSide(brush) / 26, 2.0, 4.0);
    const bool isLit = picture.has("lit");
    const Colour metal = tintOf(picture, isLit ? 0xffe060 : gold.mixed(bronze, 0.25));
    // The inset leaves room for the strokes, which spread to both sides of the shape. With a rim
    // of 4 the dark one is 6 wide around an inset of 4.5, so it ends 1.5 from the picture's edge.
    brush.inside(rim + 0.5, rim * 2);
    if (isLit) brush.glow(metal.faded(0.7), rim * 2);
    if (!isLit) brush.stroke(ink, rim + 2);
    brush.stroke(shading(metal, 0, brush.height), rim - 0.5);
    inCorners(brush, rim / 3.5, [&] {
        brush.path("M1 16 L1 6 Q1 1 6 1 L16 1 Q14 7 9 6 Q10 10 6 9 Q7 14 1 16 Z");
        brush.fill(metal.lighter(0.35)).stroke(ink.faded(0.8), 1);
    });
}

void paintCell(Brush& brush, const Picture& picture) {
    const Colour ground = groundOf(picture, 0x1a3034);
    brush.inside(3, 7).fill(
        Paint::around(middleOf(brush), shortSide(brush) * 0.7, {ground.lighter(0.1), ground.darker(0.55)}));
    paintFrame(brush, picture);
    if (hasEmblem(picture)) paintEmblem(brush, picture, middleOf(brush), shortSide(brush) * 0.6);
    writeCaption(brush, picture);
}

Spot pairOf(const Picture& picture, const char* setting) {
    // A missing setting stays (0, 0), which `paintGrid` relies on: no "cells" means no rounds of
    // its loops, and no "groovesize" means no groove.
    Spot pair{0, 0};
    std::sscanf(picture.setting(setting).c_str(), "%lf,%lf", &pair.x, &pair.y);
    return pair;
}

void sinkPlace(Brush& brush, const Colour& ground, const Spot& middle, const Spot& size) {
    // Places are given by their middle, but a box starts at its top left: a middle of (58, 60) and
    // a size of 72 by 72 give (22, 24). The shade at the top makes the place look sunken.
    const double top = middle.y - size.y / 2;
    brush.box(middle.x - size.x / 2, top, size.x, size.y, 7);
    brush.fill(Paint::down(top, top + size.y, {ground.darker(0.5), ground.lighter(0.06), ground.darker(0.3)}));
    brush.stroke(ink, 4).stroke(gold.mixed(bronze, 0.45), 1.8);
}

// Places for what the code lays on it: "cells=5,4 cell=72,72 first=58,60 step=90,96", the middles from the top left.
// The words of the caption go into the cells, one each. "groove=177,346 groovesize=348,22" is one more, for a bar.
// "framed": they lie on a panel.
void paintGrid(Brush& brush, const Picture& picture) {
    if (picture.has("framed")) paintPanel(brush, picture);
    const Spot cells = pairOf(picture, "cells"), size = pairOf(picture, "cell");
    const Spot first = pairOf(picture, "first"), step = pairOf(picture, "step");
    const Colour ground = groundOf(picture, 0x1a3034);
    std::istringstream captions(picture.caption);
    for (int row = 0; row < cells.y; ++row) {
        for (int column = 0; column < cells.x; ++column) {
            const Spot at{first.x + column * step.x, first.y + row * step.y};
            sinkPlace(brush, ground, at, size);
            // Each cell takes the next word, row by row. A "-" uses up the turn and leaves its
            // cell empty: "A - B" fills the first and the third. When the words run out, the
            // remaining cells stay empty.
            if (std::string word; captions >> word && word != "-") write(brush, word, at, size.x - 16, 22, bronze);
        }
    }
    if (const Spot groove = pairOf(picture, "groovesize"); groove.x > 0)
        sinkPlace(brush, ground, pairOf(picture, "groove"), groove);
}

// Eight round places on a ring, around a light.
void paintWheel(Brush& brush, const Picture& picture) {
    constexpr int places = 8;
    const Spot middle = middleOf(brush);
    const double size = shortSide(brush) * 0.075, radius = shortSide(brush) * 0.397;  // names stand below the places
    const Colour ground = groundOf(picture, 0x1a3034);
    softLight(brush, middle, radius, radius, jade.faded(0.35));
    brush.circle(middle.x, middle.y, radius).stroke(gold.faded(0.4), 3);
    for (int i = 0; i < places; ++i) {
        const double angle = 2 * pi * i / places;
        // The first place is at the right. As y grows downwards the others follow clockwise, so
        // number 2 is at the bottom and number 6 at the top.
        const Spot at{middle.x + radius * std::cos(angle), middle.y + radius * std::sin(angle)};
        brush.circle(at.x, at.y, size).fill(Paint::around(at, size, {ground.lighter(0.06), ground.darker(0.5)}));
        brush.stroke(ink, 4).stroke(gold.mixed(bronze, 0.45), 1.8);
    }
}

void paintCard(Brush& brush, const Picture& picture) {
    const double w = brush.width, h = brush.height;
    const Colour tint = tintOf(picture, jade);
    brush.inside(3, 8).fill(Paint::down(0, h, {tint.darker(0.35), tint.darker(0.65), tint.darker(0.8)}));
    softLight(brush, {w / 2, h * 0.4}, w * 0.45, h * 0.36, tint.lighter(0.3).faded(0.45));
    brush.inside(10, 4).stroke(gold.faded(0.35), 1);
    paintFrame(brush, picture);
    if (hasEmblem(picture)) paintEmblem(brush, picture, {w / 2, h * 0.42}, shortSide(brush) * 0.66);
    // The caption is centred at 82 percent of the height, below the emblem at 42, and grows with
    // the card up to 30, which is reached at a height of 180.
    write(brush, picture.caption, {w / 2, h * 0.82}, w - 20, std::min(30.0, h / 6));
}

// Its tip points down. Dark as the windows unless it is "white".
void paintBubble(Brush& brush, const Picture& picture) {
    const double tip = std::min(14.0, brush.height / 6), bottom = brush.height - tip;
    const double x = brush.width * (picture.has("left") ? 0.08 : picture.has("right") ? 0.88 : 0.4);
    const Colour ground = picture.has("white") ? paper.lighter(0.6) : groundOf(picture, deepJade);
    brush.box(2, 2, brush.width - 4, bottom - 3, 14).fill(ground).stroke(ink, 3.5).stroke(gold, 1.8);
    // The tip is filled from slightly above the bubble's lower border and so wipes out that border
    // between its sides. The next line then strokes just the two slanting sides, which makes
    // bubble and tip one outline.
    brush.polygon({{x - tip, bottom - 3.5}, {x - tip / 2, brush.height - 2}, {x + tip, bottom - 3.5}}).fill(ground);
    brush.line({{x - tip, bottom - 1}, {x - tip / 2, brush.height - 2}, {x + tip, bottom - 1}}).stroke(gold, 1.8);
    write(brush, picture.caption, {brush.width / 2, bottom / 2}, brush.width - 16, std::min(28.0, bottom * 0.55));
}

// The tutorial's mark: a light board for a few words that points to a side.
void paintSignpost(Brush& brush, const Picture& picture) {
    const double w = brush.width - 4, h = brush.height - 4;
    // The board is drawn pointing right or down. For the other two directions the axis is flipped,
    // and the move by the full width or height brings the board back into the picture.
    if (picture.has("left")) brush.move(brush.width, 0).scale(-1, 1);
    if (picture.has("up")) brush.move(0, brush.height).scale(1, -1);
    const double foot = h * 0.48, neck = w - h * 0.5;
    if (picture.has("down") || picture.has("up"))
        brush.polygon({{4, 4}, {w, 4}, {w, foot}, {w * 0.7, foot}, {w / 2 + 2, h}, {w * 0.3 + 4, foot}, {4, foot}});
    else
        brush.polygon({{4, 6}, {neck, 6}, {w, h / 2 + 2}, {neck, h - 2}, {4, h - 2}});
    const Colour board = tintOf(picture, 0xf8d878);
    brush.fill(Paint::down(0, h, {board.lighter(0.7), board})).stroke(ink, 7).stroke(cinnabar, 4);
}

// A ninth of a box, with its border on the sides that the words name. "fading": it thins out to that side instead.
void paintTile(Brush& brush, const Picture& picture) {
    constexpr double beyond = 40;
    const Colour ground = picture.has("deep") ? night.darker(0.85) : groundOf(picture, 0x12282c).faded(0.96);
    if (picture.has("fading")) {
        // The gradient starts at the clear end: at x = 0 for "left", otherwise at the right edge.
        // It runs to the full ground at the opposite end, and no border is drawn.
        const double clear = picture.has("left") ? 0 : brush.width;
        const auto thin = [&](double share) { return ground.faded(share); };
        brush.inside(0).fill(
            Paint::along({clear, 0}, {brush.width - clear, 0}, {thin(0), thin(0.55), thin(0.85), thin(0.95), ground}));
        return;
    }
    // A side that isn't named lies 40 beyond the picture, so its border and round corners fall
    // outside and tiles join without a seam. For "left top" at 100 by 100 the box starts at (2, 2)
    // and ends at (140, 140).
    const auto margin = [&](const char* side) { return picture.has(side) ? 2 : -beyond; };
    const double left = margin("left"), top = margin("top");
    brush.box(left, top, brush.width - left - margin("right"), brush.height - top - margin("bottom"), 8);
    brush.fill(ground).stroke(ink, 4).stroke(gold, 2);
}

// The sign of a hint stands left of its text, in a picture as wide as half the box.
void paintHint(Brush& brush, const Picture& picture) {
    // The sign keeps its distance from the left and its size whatever the picture's width, so text
    // beside it can count on the same room.
    const Spot at{70, brush.height / 2};
    brush.circle(at.x, at.y, 36).fill(shading(tintOf(picture, jade).darker(0.45), at.y - 36, at.y + 36));
    brush.stroke(ink, 6).stroke(gilding(at.y - 36, at.y + 36), 3.5);
    paintEmblem(brush, picture, at, 50);
}

void paintShadow(Brush& brush, const Picture&) {
    // The light ends where the picture does, and it has faded to nothing there, so no edge shows.
    softLight(brush, middleOf(brush), brush.width / 2, brush.height / 2, black.faded(0.55));
}
}  // namespace

Painters surfaces() {
    // The painters are local to this file, so a new one can be reached from outside only through
    // an entry here. "blank" has one too and paints nothing.
    return {{"window", paintWindow},       {"panel", paintPanel},
            {"backdrop", paintBackdrop},   {"inset", paintInset},
            {"parchment", paintParchment}, {"plate", paintPlate},
            {"band", paintBand},           {"line", paintLine},
            {"frame", paintFrame},         {"cell", paintCell},
            {"grid", paintGrid},           {"card", paintCard},
            {"bubble", paintBubble},       {"signpost", paintSignpost},
            {"tile", paintTile},           {"trail", paintTrail},
            {"wheel", paintWheel},         {"hint", paintHint},
            {"shadow", paintShadow},       {"blank", [](Brush&, const Picture&) {}}};
}
