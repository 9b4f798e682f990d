/*
 * Paints buildings, plants, rocks and clouds from plain shapes, laid from back to front around (0,
 * 0), the middle of the foot on the ground; up is negative. The buildings are stacked from shared
 * helpers, with storeys and roofs told at which height they begin. Where a Chance is used, its
 * draws settle sizes, places and numbers in turn, so adding or moving one changes what the later
 * draws paint.
 */
#include "playground/art/paint/Props.h"

namespace {
constexpr Colour outline = ink.faded(0.6), plaster = 0xb09878, stone = 0x9a988e, bark = 0x5a4030;

void roofAt(Brush& brush, double eaves, double half, double height, const Colour& colour) {
    const Brush::Scope scope(brush);
    brush.move(0, eaves);
    // The slope takes 1.1 of the height on either side, and the ridge never shrinks below 1: a
    // half of 20 and a height of 16 leave 2.4.
    const double ridge = std::max(half - height * 1.1, 1.0);
    const auto shape = [&]() -> Brush& {
        return brush.polygon({{-half - 3, -7},
                              {-half + 6, -5},
                              {-(half + ridge) / 2, -height * 0.42},
                              {-ridge, -height},
                              {ridge, -height},
                              {(half + ridge) / 2, -height * 0.42},
                              {half - 6, -5},
                              {half + 3, -7},
                              {half - 3, -1},
                              {half - 12, 1},
                              {-half + 12, 1},
                              {-half + 3, -1}});
    };
    {
        // The clip trims the tile lines to the curved outline; the scope must end before the eaves
        // are stroked, or their outer half would be cut off.
        const Brush::Scope tiles(brush);
        shape().fill(Paint::down(-height, 0, {colour.darker(0.3), colour.lighter(0.12)})).clip();
        for (double x = -half; x < half; x += 4) brush.line({{x * 0.75, -height}, {x, 1}}).stroke(ink.faded(0.25), 0.7);
    }
    shape().stroke(outline, 0.8);
    brush.line({{-half - 3, -7}, {-half + 3, -1}, {-half + 12, 1}, {half - 12, 1}, {half - 3, -1}, {half + 3, -7}});
    brush.stroke(colour.lighter(0.4), 1.3);
    brush.line({{-ridge - 4, -height - 4}, {-ridge, -height}, {ridge, -height}, {ridge + 4, -height - 4}});
    brush.stroke(colour.darker(0.5), 2.4);
}

void lantern(Brush& brush, Spot at) {
    softLight(brush, at, 9, 9, Colour(0xffb050).faded(0.5));
    brush.line({{at.x, at.y - 8}, {at.x, at.y + 7}}).stroke(gold, 0.8);
    brush.oval(at.x, at.y, 3.8, 3.3).fill(Paint::around(at, 4, {0xffb060, 0xd82c20}));
}

// Bays between red pillars: lattice windows, and in the middle one a door.
void storey(Brush& brush, double floor, double half, double height, int bays, bool hasDoor) {
    const double bay = 2 * half / bays, top = floor - height;
    brush.box(-half, top, 2 * half, height)
        .fill(Paint::down(top, floor, {plaster.darker(0.45), plaster, plaster.darker(0.1)}));
    for (int i = 0; i < bays; ++i) {
        // Integer division finds the middle bay only for an odd count: 3 gives 1, 5 gives 2.
        const bool isDoor = hasDoor && i == bays / 2;
        // Margins of 22 percent on both sides of 56 centre the opening. It starts 28 percent below
        // the top, so a door of 72 percent reaches the floor, while a window ends at 64.
        const double left = -half + (i + 0.22) * bay, width = bay * 0.56, high = height * (isDoor ? 0.72 : 0.36);
        brush.box(left, top + height * 0.28, width, high).fill(isDoor ? lacquer : Colour(0xcc9848)).stroke(bark, 1);
        for (const double share : {0.25, 0.5, 0.75})
            brush.box(left + width * share - 0.3, top + height * 0.28, 0.6, high).fill(bark);
        brush.box(left, top + height * 0.46, width, 0.6).fill(bark);
    }
    for (int i = 0; i <= bays; ++i) brush.box(-half + i * bay - 1.6, top, 3.2, height).fill(cinnabar.darker(0.2));
}

void plinth(Brush& brush, double half) {
    softLight(brush, {0, 0}, half * 1.35, 7, black.faded(0.4));
    brush.box(-half, -5, 2 * half, 5).fill(shading(stone, -5, 0)).stroke(outline, 0.5);
}

// Spread as a sunflower's seeds, so that no tuft hangs beside the tree and no hole gapes in it.
void crown(Brush& brush, Chance& chance, const Colour& leaves) {
    constexpr int tufts = 22;
    constexpr double goldenAngle = 2.39996;
    // From dark to light: the lighter layers have smaller tufts, spread less and shift up and to
    // the left, as if lit from there. The factor on the radius falls from 1.15 to 0.5.
    for (const double light : {-0.35, -0.12, 0.1, 0.3}) {
        const Colour colour = light < 0 ? leaves.darker(-light) : leaves.lighter(light);
        for (int i = 0; i < tufts; ++i) {
            const double angle = i * goldenAngle + chance.between(-0.3, 0.3);
            // The square root spreads the tufts evenly over the area; without it they would crowd
            // in the middle.
            const double away = std::sqrt((i + chance.between(0, 1)) / tufts) * (0.8 - light * 0.3);
            const double radius = chance.between(6, 10) * (0.8 - light);
            brush.oval(std::cos(angle) * 38 * away - light * 8, -70 + std::sin(angle) * 22 * away - light * 16,
                       radius * 1.2, radius * 0.85);
            brush.fill(colour);
        }
    }
}
}  // namespace

void house(Brush& brush, Chance& chance, const Colour& roof) {
    const int bays = chance.below(3) ? 3 : 5;
    const double half = bays * 9 + 14;
    plinth(brush, half + 6);
    storey(brush, -5, half, 36, bays, true);
    if (chance.below(2)) {
        // The upper storey goes first, so that the lower roof, which rises from -40 to -54, hides
        // its foot at -52.
        storey(brush, -52, half - 12, 24, bays, false);
        roofAt(brush, -40, half + 14, 14, roof);
        roofAt(brush, -75, half + 4, 22, roof);
    } else {
        roofAt(brush, -40, half + 15, 26, roof);
    }
    for (const double side : {-1, 1}) lantern(brush, {side * (half + 6), -31});
}

void pagoda(Brush& brush, Chance&, const Colour& roof) {
    plinth(brush, 28);
    // Each floor is 25 higher than the last. The lowest wall ends at -24, behind a roof with its
    // eaves at -22 and its ridge at -31; the next floor starts at -30 and so leaves no gap.
    for (int floor = 0; floor < 4; ++floor) {
        storey(brush, -5 - floor * 25, 21 - floor * 3.5, 19, 3, floor == 0);
        roofAt(brush, -22 - floor * 25, 35 - floor * 5, floor == 3 ? 16 : 9, roof);
    }
    brush.line({{0, -113}, {0, -124}}).stroke(gold, 1.6);
}

void gate(Brush& brush, Chance&, const Colour& roof) {
    softLight(brush, {0, 0}, 60, 6, black.faded(0.3));
    for (const double x : {-42, -20, 20, 42}) {
        const double height = std::abs(x) > 30 ? 50 : 72;
        brush.box(x - 2.5, -height, 5, height).fill(cinnabar.darker(0.1)).stroke(outline, 0.6);
        brush.box(x - 4.5, -8, 9, 8).fill(shading(stone, -8, 0));
    }
    brush.box(-46, -48, 92, 4).fill(cinnabar).stroke(outline, 0.6);
    roofAt(brush, -51, 56, 7, roof);
    brush.box(-14, -71, 28, 11).fill(deepJade).stroke(gold, 1.2);
    write(brush, "太平", {0, -65.5}, 24, 9.5, gold);
    roofAt(brush, -73, 36, 14, roof);
    // Halfway between the pillars at 20 and 42. The cord starts 8 higher, at -44, which is the
    // lower edge of the beam.
    for (const double x : {-31, 31}) lantern(brush, {x, -36});
}

void tree(Brush& brush, Chance& chance, const Colour& leaves) {
    softLight(brush, {0, 0}, 36, 6, black.faded(0.4));
    brush.path(
        "M-8 0 Q-1 -18 -5 -38 L-22 -60 L-18 -62 L-1 -46 L4 -68 L8 -67 L5 -44 L22 -58 L24 -55 L5 -35 Q4 -14 9 0 Z");
    brush.fill(Paint::along({-8, 0}, {9, 0}, {bark.lighter(0.15), bark.darker(0.3)}));
    crown(brush, chance, leaves);
}

void blossomTree(Brush& brush, Chance& chance, const Colour&) {
    tree(brush, chance, 0xd47c98);
}

void pine(Brush& brush, Chance& chance, const Colour& needles) {
    softLight(brush, {0, 0}, 28, 5, black.faded(0.4));
    brush.scale(chance.below(2) ? 1 : -1, 1);
    brush.path("M-6 0 C4 -26 -14 -44 2 -92 L5 -92 C-6 -46 12 -28 6 0 Z").fill(bark);
    for (const Spot bough : {Spot{22, -44}, {-22, -58}, {17, -74}, {-2, -92}}) {
        brush.line({{0, bough.y + 12}, bough}).stroke(bark, 2);
        for (int i = 0; i < 12; ++i) {
            // Twelve layers climb by 0.7 each, while their scatter narrows from 14 to about 7.6 on
            // either side and the colour lightens, so the bough looks rounded and lit from above.
            const double x = bough.x + chance.between(-14, 14) * (1 - i / 24.0), y = bough.y - i * 0.7;
            brush.oval(x, y, 10, 3.6).fill(needles.darker(0.45).mixed(needles.lighter(0.1), i / 11.0));
        }
    }
}

void bamboo(Brush& brush, Chance& chance, const Colour& leaves) {
    softLight(brush, {0, 0}, 26, 5, black.faded(0.35));
    for (int cane = 0; cane < 6; ++cane) {
        const Brush::Scope scope(brush);
        const Colour colour = leaves.darker(0.35).mixed(leaves.lighter(0.2), cane / 5.0);
        brush.move(chance.between(-14, 14), 0).turn(chance.between(-0.16, 0.16));
        const int joints = 6 + chance.below(3);
        // Each piece is 13.4 long in a step of 14, and the gap marks the joint.
        for (int joint = 1; joint <= joints; ++joint) brush.box(-1.2, -joint * 14, 2.4, 13.4, 0.6).fill(colour);
        for (int leaf = 0; leaf < 16; ++leaf) {
            const Brush::Scope turned(brush);
            // Leaves start at 44, so the foot of the cane stays bare. Their angles run from
            // slightly above the right, through straight down, to slightly above the left.
            brush.move(chance.between(-5, 5), -chance.between(44, joints * 14)).turn(chance.between(-0.4, pi + 0.4));
            brush.path("M0 0 Q7 -3 17 0 Q7 2 0 0 Z").fill(colour);
        }
    }
}

void rock(Brush& brush, Chance& chance, const Colour& moss) {
    const Colour colour = stone.mixed(moss, 0.3);
    softLight(brush, {0, 0}, 52, 7, black.faded(0.4));
    // Here y is no place but a size: 0.55 gives 0.73 of the width. The largest lump comes first,
    // and the smaller ones stand in front.
    for (const Spot& lump : {Spot{-4, 1}, {22, 0.55}, {-26, 0.35}}) {
        const Brush::Scope scope(brush);
        brush.move(lump.x, 0).scale(0.4 + lump.y * 0.6, lump.y * chance.between(0.6, 1));
        brush.path("M-26 0 L-22 -40 L-12 -52 L-8 -78 L8 -84 L18 -60 L20 -34 L28 0 Z");
        brush.fill(shading(colour, -90, 0)).stroke(outline, 0.8);
        brush.path("M8 -84 L18 -60 L20 -34 L28 0 L6 0 L9 -30 L2 -54 Z").fill(black.faded(0.2));
    }
}

void crystal(Brush& brush, Chance& chance, const Colour& light) {
    softLight(brush, {0, -18}, 52, 46, light.faded(0.45));
    // The most slanted come first, the nearly upright last and in front. Lean also shrinks them:
    // 0.7 leaves at most 0.58 of the size, 0.15 up to 0.91.
    for (const double lean : {-0.7, 0.6, -0.25, 0.15}) {
        const Brush::Scope scope(brush);
        brush.move(lean * 14, -2).turn(lean).scale(chance.between(0.7, 1) * (1 - std::abs(lean) * 0.6));
        brush.path("M-6 0 L-9 -48 L0 -64 L9 -48 L6 0 Z").fill(shading(light, -56, 0)).stroke(outline, 0.7);
        brush.path("M0 0 L0 -64 L-9 -48 L-6 0 Z").fill(white.faded(0.3));
    }
}

void cloudBank(Brush& brush, Chance& chance, const Colour&) {
    // Each cloud lies 10 lower than the one before and overlaps it.
    for (int i = 0; i < 3; ++i)
        luckyCloud(brush, {chance.between(-24, 24), -26 + i * 10.0}, chance.between(60, 90), 0xf2f2fc);
}
