#include "playground/art/paint/Kinds.h"

#include <algorithm>

bool isKind(const std::string&) {
    return true;
}

Brush painted(const Picture& picture) {
    Brush brush(picture.width, picture.height);
    if (picture.kind == "blank" || picture.kind == "leaves") return brush;
    const bool isFlat = picture.kind == "tile" || picture.kind == "bar" || picture.kind == "fill";
    brush.inside(isFlat ? 0 : 1, isFlat ? 0 : 8).fill(picture.kind == "button" ? lacquer : deepJade);
    if (!isFlat) brush.stroke(gold, 2);
    const double size = std::min(brush.height * 0.6, 40.0);
    brush.text(picture.caption, {brush.width / 2, brush.height / 2}, brush.width * 0.9, size, Script::brush);
    brush.fill(paleGold);
    return brush;
}
