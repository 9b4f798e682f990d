/*
 * Turns a picture into pixels: its kind picks a function from one table, joined from the groups,
 * and that function paints on a fresh brush. A picture with a margin is painted smaller first,
 * then set into a larger sheet. Parts are painted by the same recursion and laid over the whole,
 * before any greying or fading.
 */
#include "playground/art/paint/Kinds.h"

#include <optional>
#include <utility>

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

// Larger than what it shows, on the side where the game puts something else: "foot" below, "brow" above, "flank" on the
// left.
std::optional<Brush> withMargin(const Picture& whole) {
    for (const std::string side : {"foot", "brow", "flank"}) {
        const std::string margin = whole.setting(side);
        if (margin.empty()) continue;
        const int pixels = std::stoi(margin);
        Picture shown = whole;
        // Must go, or the recursion through painted() would find the same margin again and never
        // end.
        std::erase(shown.words, side + "=" + margin);
        (side == "flank" ? shown.width : shown.height) -= pixels;
        Brush brush(whole.width, whole.height);
        brush.place(painted(shown), side == "flank" ? pixels : 0, side == "brow" ? pixels : 0);
        return brush;
    }
    return {};
}
}  // namespace

bool isKind(const std::string& kind) {
    return painters().contains(kind);
}

Brush painted(const Picture& picture) {
    if (std::optional<Brush> larger = withMargin(picture)) return std::move(*larger);
    Brush brush(picture.width, picture.height);
    {
        const Brush::Scope scope(brush);
        painters().at(picture.kind)(brush, picture);
    }
    // A part's x and y name its centre, with y counted up from the bottom edge.
    for (const Picture& part : picture.parts)
        brush.place(painted(part), part.x - part.width / 2, picture.height - part.y - part.height / 2);
    if (picture.has("grey")) brush.drainColours();
    if (picture.has("sheer")) brush.fade(white.faded(0.72));
    return brush;
}
