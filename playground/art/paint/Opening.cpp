// What is seen before the game: the furnace of the waiting screen, and the heights where a role is chosen.
#include "playground/art/paint/Emblems.h"
#include "playground/art/paint/Kinds.h"
#include "playground/art/paint/Style.h"

namespace {
// A view that melts into the dark around an emblem, whose foot is `foot=` above the picture's.
void paintVignette(Brush& brush, const Picture& picture) {
    const double w = brush.width, h = brush.height, size = h * 0.5;
    const double foot = h - std::atof(picture.setting("foot").c_str());
    Picture view = picture;
    view.kind = "landscape";
    brush.place(painted(view), 0, 0);
    softLight(brush, {w / 2, foot - size * 0.2}, size * 1.2, size * 0.8, Colour(0xff9030).faded(0.55));
    softLight(brush, {w / 2, foot}, size * 0.6, size * 0.1, black.faded(0.7));
    paintEmblem(brush, picture, {w / 2, foot - size * 0.42}, size);
    const Colour none = white.faded(0);
    brush.fade(Paint::along({0, 0}, {w, 0}, {none, white, white, white, none}));
    brush.fade(Paint::down(0, h, {none, white, white, white, white, none}));
}

// A rock that floats, with a lawn to stand on.
void paintIslet(Brush& brush, const Picture&) {
    constexpr Colour rock = 0x7d8088, lawn = 0x6fa85a;
    brush.move(brush.width / 2, brush.height * 0.2).scale(brush.height / 200);
    brush.path("M-108 0 L-96 38 L-74 46 L-58 90 L-34 84 L-6 146 L22 100 L44 106 L66 52 L94 40 L108 0 Z");
    brush.fill(shading(rock, -20, 130)).stroke(ink, 2);
    brush.path("M108 0 L94 40 L66 52 L44 106 L22 100 L-6 146 L8 70 L40 44 L52 0 Z").fill(black.faded(0.22));
    brush.path("M-74 46 L-62 14 M-34 84 L-28 36 M22 100 L26 62").stroke(ink.faded(0.4), 1.5);
    brush.oval(0, 0, 110, 25).fill(shading(lawn, -30, 34)).stroke(ink, 2);
    softLight(brush, {0, 0}, 66, 13, black.faded(0.4));
}

// A bank of clouds that thins out where the next one joins.
void paintMist(Brush& brush, const Picture& picture) {
    Chance chance(picture.seed);
    const double w = brush.width, h = brush.height;
    for (double x = 0; x < w; x += h * chance.between(0.3, 0.7)) {
        const double y = h * chance.between(0.4, 0.6), size = h * chance.between(0.7, 1.2);
        softLight(brush, {x, y}, size, h * 0.38, white.faded(0.55));
        luckyCloud(brush, {x, y}, size * 0.8, white.faded(0.35));
    }
    std::vector<Colour> ends(12, white);
    ends.front() = ends.back() = white.faded(0);
    brush.fade(Paint::along({0, 0}, {w, 0}, ends));
}

// Ink that runs out from the `top` or the bottom edge.
void paintInkEdge(Brush& brush, const Picture& picture) {
    const double edge = picture.has("top") ? 0 : brush.height;
    brush.inside(0).fill(Paint::down(edge, brush.height - edge, {ink.faded(0.92), ink.faded(0.65), ink.faded(0)}));
}
}  // namespace

Painters opening() {
    return {{"vignette", paintVignette}, {"islet", paintIslet}, {"mist", paintMist}, {"inkedge", paintInkEdge}};
}
