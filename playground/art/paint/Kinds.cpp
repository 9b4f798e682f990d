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

// Higher than what it shows: the game writes over its lower end.
Brush withFoot(Picture picture, const std::string& foot) {
    Brush brush(picture.width, picture.height);
    std::erase(picture.words, "foot=" + foot);
    picture.height -= std::stoi(foot);
    brush.place(painted(picture), 0, 0);
    return brush;
}

// Wider than what it shows: something else reaches into its left side.
Brush withFlank(Picture picture, const std::string& flank) {
    Brush brush(picture.width, picture.height);
    std::erase(picture.words, "flank=" + flank);
    picture.width -= std::stoi(flank);
    brush.place(painted(picture), std::stoi(flank), 0);
    return brush;
}
}  // namespace

bool isKind(const std::string& kind) {
    return painters().contains(kind);
}

Brush painted(const Picture& picture) {
    if (const std::string foot = picture.setting("foot"); !foot.empty()) return withFoot(picture, foot);
    if (const std::string flank = picture.setting("flank"); !flank.empty()) return withFlank(picture, flank);
    Brush brush(picture.width, picture.height);
    {
        const Brush::Scope scope(brush);
        painters().at(picture.kind)(brush, picture);
    }
    for (const Picture& part : picture.parts)
        brush.place(painted(part), part.x - part.width / 2, picture.height - part.y - part.height / 2);
    if (picture.has("grey")) brush.drainColours();
    if (picture.has("sheer")) brush.fade(white.faded(0.72));
    return brush;
}
