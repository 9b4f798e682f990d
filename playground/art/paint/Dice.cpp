// Dice, and the table with the bowl that they are shaken in.
#include "playground/art/paint/Emblems.h"
#include "playground/art/paint/Kinds.h"
#include "playground/art/paint/Style.h"

#include <algorithm>

namespace {
struct DieFace {
    const char* emblem;
    Colour tint;
};
// What the festival's rules call them; the fourth is the lucky star.
constexpr DieFace faces[] = {{"cloud", 0x3c8ede}, {"ingot", 0xf6c23a}, {"peach", 0xf07c98},
                             {"star", 0xe8403c},  {"ruyi", 0x2fa97c},  {"coin", 0xd98a1e}};

void paintDie(Brush& brush, const Picture& picture) {
    const int number = std::atoi(picture.setting("face").c_str());
    const DieFace& face = faces[std::clamp(number, 1, 6) - 1];
    centre(brush);
    if (picture.has("tumbling")) brush.turn(0.4 + number * 0.13).scale(0.82, 0.7);
    brush.box(-45, -42, 90, 90, 22).fill(paper.darker(0.45));
    brush.box(-45, -46, 90, 88, 22).fill(Paint::down(-46, 42, {white, paper})).stroke(ink.faded(0.7), 2);
    brush.move(-33, -35).scale(0.66);
    paintEmblem(brush, face.emblem, face.tint);
}

// A whole screen. The hollow holds the bowl's body also where a narrow screen squeezes the picture.
void paintBowl(Brush& brush, const Picture&) {
    brush.inside(0).fill(
        Paint::around(middleOf(brush), brush.width * 0.6, {paper.lighter(0.4), paper, paper.mixed(wood, 0.25)}));
    brush.box(0, brush.height - 82, brush.width, 82)
        .fill(Paint::down(brush.height - 82, brush.height, {lacquer.darker(0.6), lacquer.darker(0.8)}));
    brush.box(0, brush.height - 84, brush.width, 3).fill(gold);
    brush.move(brush.width / 2, 330);
    softLight(brush, {0, 30}, 370, 250, black.faded(0.8));
    brush.oval(0, 0, 306, 210).fill(Paint::down(-210, 210, {white, steel})).stroke(gold, 4);
    brush.oval(0, 0, 292, 197).stroke(Colour(0x2a4c9a), 7);
    brush.oval(0, 0, 278, 184)
        .fill(Paint::down(-184, 184, {jade.lighter(0.25), jade.darker(0.2), jade}))
        .stroke(gold, 2);
    brush.oval(0, 55, 200, 112).fill(deepJade.faded(0.25)).stroke(paleGold.faded(0.3), 2);
    luckyCloud(brush, {0, -90}, 130, paleGold.faded(0.3));
}
}  // namespace

Painters dice() {
    return {{"die", paintDie}, {"bowl", paintBowl}};
}
