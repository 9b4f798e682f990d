// What is touched, and what shows an amount.
#include "playground/art/paint/Emblems.h"
#include "playground/art/paint/Kinds.h"
#include "playground/art/paint/Style.h"

namespace {
// `otherwise` counts only while the control is unlit: a lit one hands tintOf the same orange
// whatever the caller asked for, and is lightened where the others are darkened.
Colour faceOf(const Picture& picture, const Colour& otherwise) {
    return picture.has("lit") ? tintOf(picture, 0xd88c20).lighter(0.08) : tintOf(picture, otherwise).darker(0.2);
}

// Four layouts: caption alone, emblem alone, emblem above caption, or both side by side once the
// picture is at least 1.6 times as wide as high. At 200 by 60 the emblem has a size of 37.2 around
// x = 31.2, and the caption gets 137 around x = 121, so it starts at 52.5, just right of the
// emblem.
void captionOrEmblem(Brush& brush, const Picture& picture) {
    if (!hasEmblem(picture)) return writeCaption(brush, picture);
    const double w = brush.width, h = brush.height;
    if (picture.caption.empty()) return paintEmblem(brush, picture, middleOf(brush), shortSide(brush) * 0.68);
    if (w < h * 1.6) {
        paintEmblem(brush, picture, {w / 2, h * 0.42}, shortSide(brush) * 0.6);
        return writeBelow(brush, picture);
    }
    paintEmblem(brush, picture, {h * 0.52, h / 2}, h * 0.62);
    write(brush, picture.caption, {(w + h * 0.7) / 2, h / 2}, w - h * 1.05, std::min(h * 0.5, 34.0));
}

void paintButton(Brush& brush, const Picture& picture) {
    const double w = brush.width, h = brush.height, corner = std::min(12.0, shortSide(brush) / 4);
    const Colour face = faceOf(picture, jade);
    brush.inside(1.5, corner).fill(gilding(0, h)).stroke(picture.has("lit") ? paleGold : ink, 1.6);
    brush.inside(4.5, corner - 3).fill(Paint::down(0, h, {face.lighter(0.12), face.darker(0.1), face.darker(0.5)}));
    brush.stroke(ink.faded(0.75), 1.2);
    {
        // The clip takes the face's outline, still the current path, so that light and gloss can't
        // spill onto the gilt rim. The scope ends it before the studs, which sit on that rim at
        // 4.5 from either side.
        const Brush::Scope scope(brush);
        brush.clip();
        softLight(brush, {w / 2, h}, w * 0.5, h * 0.4, face.lighter(0.35).faded(0.6));
        brush.box(6, 6, w - 12, h * 0.38, corner - 4)
            .fill(Paint::down(6, h / 2, {white.faded(0.3), white.faded(0.03)}));
    }
    if (w > h * 1.8)
        for (const double x : {4.5, w - 4.5}) brush.star(x, h / 2, 4.2, 3, 4).fill(paleGold).stroke(bronze, 0.8);
    captionOrEmblem(brush, picture);
}

void paintTab(Brush& brush, const Picture& picture) {
    const double w = brush.width, h = brush.height;
    const bool isLit = picture.has("lit");
    const Colour face = isLit ? tintOf(picture, cinnabar) : tintOf(picture, jade).darker(0.9);
    // Reaches 18 past the lower edge, more than the corner of 14, so that the tab shows round
    // corners above only and runs straight down out of the picture. The strip drawn at the end is
    // what closes it.
    brush.box(2, 2, w - 4, h + 16, 14)
        .fill(Paint::down(0, h, {face.lighter(isLit ? 0.14 : 0.03), face.darker(0.1), face.darker(0.45)}));
    brush.stroke(ink, 4).stroke(isLit ? gilding(0, h) : gold.mixed(bronze, 0.55), 2.2);
    brush.box(6, 6, w - 12, h + 16, 10).stroke(Paint::down(0, h, {white.faded(0.25), white.faded(0)}), 1);
    brush.box(1, h - 2.5, w - 2, 2.5).fill(isLit ? paleGold : bronze);
    captionOrEmblem(brush, picture);
}

// Within a square of 100 around (0, 0).
void medallion(Brush& brush, const Colour& face, bool isLit) {
    if (isLit) brush.circle(0, 0, 44).glow(0xffe070, 6);
    brush.circle(0, 0, 46).fill(gilding(-46, 46)).stroke(isLit ? paleGold : ink, 2.5);
    brush.circle(0, 0, 39).fill(Paint::around({0, -8}, 50, {face.lighter(0.15), face.darker(0.25), face.darker(0.7)}));
    brush.stroke(ink.faded(0.8), 2);
    brush.arc(0, 0, 34, 1.15 * pi, 1.6 * pi).stroke(white.faded(0.3), 3);
}

void paintRound(Brush& brush, const Picture& picture) {
    const Colour face = faceOf(picture, picture.caption.empty() && !hasEmblem(picture) ? jade : anyTintOf(picture));
    {
        const Brush::Scope scope(brush);
        centre(brush);
        medallion(brush, face.darker(0.15), picture.has("lit"));
        if (hasEmblem(picture)) paintEmblem(brush, picture, {0, picture.caption.empty() ? 0.0 : -5.0}, 66);
    }
    // Out of the scope again, because writeBelow measures from the picture's corner and not from
    // its middle.
    if (hasEmblem(picture)) return writeBelow(brush, picture);
    const double side = shortSide(brush);
    // size() counts bytes, and a common Chinese character has three of them in UTF-8: one
    // character is written at 0.52 of the side, two or more at 0.36.
    write(brush, picture.caption, middleOf(brush), side * 0.86, side * (picture.caption.size() > 3 ? 0.36 : 0.52));
}

// "edge": on a tongue that comes in from the right, whose last 32 pixels lie beyond the screen.
void paintClose(Brush& brush, const Picture& picture) {
    const double h = brush.height;
    if (!picture.has("edge")) return closeSign(brush, middleOf(brush), shortSide(brush) / 2 - 1, picture.has("lit"));
    brush.box(18, h * 0.1, brush.width + h, h * 0.8, h).fill(shading(lacquer, 0, h));
    brush.stroke(ink, 4).stroke(gilding(0, h), 2);
    closeSign(brush, {18 + h * 0.42, h / 2}, h * 0.4, picture.has("lit"));
}

void paintBack(Brush& brush, const Picture& picture) {
    if (brush.width > brush.height * 1.5) {
        Picture button = picture;
        if (button.caption.empty()) button.caption = "返回";
        return paintButton(brush, button);
    }
    centre(brush);
    medallion(brush, faceOf(picture, cinnabar), picture.has("lit"));
    brush.path("M-28 -6 L-6 -26 L-6 -14 C30 -16 34 22 2 27 C18 16 14 0 -6 2 L-6 14 Z");
    brush.stroke(ink, 5).fill(Paint::down(-26, 26, {white, paleGold, gold}));
}

void paintArrow(Brush& brush, const Picture& picture) {
    // Width and height are scaled apart, so that the arrow fills an oblong picture too; for the
    // same reason it is turned inside the square of 100.
    brush.move(brush.width / 2, brush.height / 2).scale(brush.width / 100, brush.height / 100);
    turnToSide(brush, picture);
    const Colour tint = tintOf(picture, gold).lighter(picture.has("lit") ? 0.45 : 0);
    brush.path("M-38 -43 Q10 -26 43 0 Q10 26 -38 43 Q-12 0 -38 -43 Z").stroke(ink, 9).fill(shading(tint, -36, 44));
    brush.path("M-38 -43 Q10 -26 43 0 L-25 0 Q-25 -20 -38 -43 Z").fill(white.faded(0.25));
}

void paintTick(Brush& brush, const Picture& picture) {
    centre(brush);
    brush.path("M-42 2 L-28 -10 L-12 10 Q10 -26 38 -42 L44 -34 Q14 -6 -8 38 Z");
    brush.stroke(ink, 8).fill(shading(tintOf(picture, 0x62d840), -40, 50));
}

void paintTickBox(Brush& brush, const Picture& picture) {
    brush.inside(4, 6).fill(Paint::down(0, brush.height, {deepJade.darker(0.7), deepJade}));
    if (picture.has("lit")) brush.glow(0xffe070, 4);
    brush.stroke(ink, 4.5).stroke(gilding(0, brush.height), 2.5);
    // Last, because paintTick moves the origin to the middle and doesn't put it back.
    if (picture.has("check")) paintTick(brush, picture);
}

void paintDot(Brush& brush, const Picture& picture) {
    centre(brush);
    // Strokes lie half on either side of their line: the ink covers 33 to 49 and the gilding 36.5
    // to 45.5, which leaves an ink edge on both sides of the gold.
    brush.circle(0, 0, 41).fill(deepJade.darker(0.6)).stroke(ink, 16).stroke(gilding(-45, 45), 9);
    const Colour tint = tintOf(picture, picture.has("lit") ? 0xffd040 : deepJade);
    brush.circle(0, 0, 29).fill(
        Paint::around({-8, -10}, 42, {tint.lighter(picture.has("lit") ? 0.8 : 0.15), tint, tint.darker(0.4)}));
}

// A piece of a bar reaches beyond the picture on the sides where the next piece follows.
Brush& barShape(Brush& brush, const Picture& picture, double margin) {
    const bool isMiddle = picture.has("middle");
    // A side that continues gets a margin of minus twice the height, which pushes its rounded end
    // out of sight. With "left", a height of 20, a width of 100 and a margin of 2, the box is 138
    // wide and ends 40 beyond the picture. It is left as the current path for the caller to fill
    // or stroke.
    const double beyond = -2 * brush.height, corner = std::min(brush.height / 2, brush.width - margin);
    const double left = isMiddle || picture.has("right") ? beyond : margin;
    const double right = isMiddle || picture.has("left") ? beyond : margin;
    return brush.box(left, margin, brush.width - left - right, brush.height - 2 * margin, corner);
}

void paintBar(Brush& brush, const Picture& picture) {
    const double rim = std::clamp(brush.height / 14, 1.0, 2.2);
    barShape(brush, picture, rim).fill(Paint::down(0, brush.height, {0x05090b, 0x1c2c30}));
    brush.stroke(ink, rim * 2).stroke(gilding(0, brush.height), rim);
    writeCaption(brush, picture);
}

void paintFill(Brush& brush, const Picture& picture) {
    const Colour tint = tintOf(picture, 0x55b53e);
    // Set further in than the bar's rim, which so stays visible around it: at a height of 20 the
    // gilding ends 2.1 from the edge and the fill begins at 2.5.
    barShape(brush, picture, std::min(3.5, brush.height / 8));
    brush.fill(Paint::down(0, brush.height,
                           {tint.lighter(0.3), tint, tint.darker(0.2), tint.darker(0.35), tint.darker(0.45)}));
}
}  // namespace

Painters controls() {
    return {{"button", paintButton}, {"tab", paintTab},     {"round", paintRound}, {"close", paintClose},
            {"back", paintBack},     {"arrow", paintArrow}, {"tick", paintTick},   {"tickbox", paintTickBox},
            {"dot", paintDot},       {"bar", paintBar},     {"fill", paintFill}};
}
