#include "playground/art/paint/Kinds.h"

namespace {
const Painters& painters() {
    static const Painters all = [] {
        Painters joined;
        for (const auto group :
             {surfaces, controls, writing, things, dice, scenery, opening, effects, people, creatures})
            joined.merge(group());
        return joined;
    }();
    return all;
}
}  // namespace

bool isKind(const std::string& kind) {
    return painters().contains(kind);
}

Brush painted(const Picture& picture) {
    Brush brush(picture.width, picture.height);
    {
        const Brush::Scope scope(brush);
        painters().at(picture.kind)(brush, picture);
    }
    if (picture.has("grey")) brush.drainColours();
    if (picture.has("sheer")) brush.fade(white.faded(0.72));
    return brush;
}
