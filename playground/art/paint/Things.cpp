// Icons of items and skills.
#include "playground/art/paint/Emblems.h"
#include "playground/art/paint/Kinds.h"
#include "playground/art/paint/Style.h"

namespace {
// A caption without an emblem is the picture itself: a skill's or a fate's character.
void paintSubject(Brush& brush, const Picture& picture, double share) {
    const double size = shortSide(brush) * share;
    // The early return keeps the caption from being written a second time below.
    if (!hasEmblem(picture) && !picture.caption.empty())
        return write(brush, picture.caption, middleOf(brush), brush.width * 0.92, size * 0.75,
                     anyTintOf(picture).lighter(0.5));
    // Through an animation the emblem bobs by 2 percent of its size, so 1.6 for a size of 80. At
    // step 0 the wave is 0 and the emblem stands in the middle.
    paintEmblem(brush, picture, {brush.width / 2, brush.height / 2 + waveOf(picture) * size * 0.02}, size);
    writeBelow(brush, picture);
}

void paintIcon(Brush& brush, const Picture& picture) {
    const Colour tint = anyTintOf(picture);
    const double side = shortSide(brush);
    brush.inside(1, side / 10)
        .fill(Paint::around(middleOf(brush), side * 0.7, {tint.darker(0.25), tint.darker(0.62), tint.darker(0.85)}));
    brush.stroke(ink, 2);
    brush.inside(2.5, side / 12).stroke(picture.has("lit") ? paleGold : tint.lighter(0.2).faded(0.6), 1.4);
    brush.star(brush.width / 2, brush.height / 2, side * 0.46, side * 0.18, 12).fill(tint.lighter(0.6).faded(0.13));
    paintSubject(brush, picture, 0.8);
}

void paintBareEmblem(Brush& brush, const Picture& picture) {
    // The light must come first, or it would lie over the emblem.
    if (picture.has("lit")) softLight(brush, middleOf(brush), brush.width / 2, brush.height / 2, 0xffe890);
    paintSubject(brush, picture, 0.96);
}

void paintStar(Brush& brush, const Picture& picture) {
    // The picture is const, so a copy takes the extra word. It goes in front because a lookup such
    // as `namedIn` takes the first word that matches.
    Picture star = picture;
    star.kind = "emblem";
    star.words.insert(star.words.begin(), "star");
    paintBareEmblem(brush, star);
}
}  // namespace

Painters things() {
    return {{"icon", paintIcon}, {"emblem", paintBareEmblem}, {"star", paintStar}};
}
