// Lights and spells. As animations they all go round, so that they can be played once or for ever.
#include "playground/art/paint/Emblems.h"
#include "playground/art/paint/Kinds.h"
#include "playground/art/paint/Style.h"

namespace {
constexpr Colour light = 0xffd060;

double fractionOf(double number) {
    return number - std::floor(number);
}

// A still picture shows the height of the effect.
double ageOf(const Picture& picture) {
    // Counts from the middle of each step, so it keeps clear of 0 and 1: with 8 steps it goes from
    // 0.0625 to 0.9375. A single step gives 0.5, where swellAt is at its full 1.
    return (picture.step + 0.5) / picture.steps;
}

double swellAt(double age) {
    // From 0 up to 1 at half the age and back to 0. The root makes it rise fast: to 0.56 at an age
    // of 0.1 already. An age a little outside 0 to 1 would make the sine negative and its root not
    // a number.
    return std::sqrt(std::sin(pi * age));
}

void shineLine(Brush& brush, const Colour& colour, double width) {
    brush.glow(colour.faded(0.6), width * 2).stroke(colour, width).stroke(colour.lighter(0.85), width * 0.45);
}

void risingSparks(Brush& brush, const Picture& picture, const Colour& tint, int count) {
    // Made anew from the seed at each call, so that a spark gets the same numbers in every step
    // and time alone moves it. One more call of `between`, or another order, changes all the
    // numbers that follow. When an age wraps from 1 to 0 the jump isn't seen, because swellAt is 0
    // at both ends.
    Chance chance(picture.seed);
    for (int i = 0; i < count; ++i) {
        const double age = fractionOf(chance.between(0, 1) + timeOf(picture)), x = chance.between(-40, 40);
        twinkle(brush, {x, 38 - 78 * age}, chance.between(3, 7) * swellAt(age), tint);
    }
}

void glow(Brush& brush, const Picture& picture) {
    const Colour tint = tintOf(picture, light);
    const double radius = 47 + 3 * waveOf(picture);
    softLight(brush, {0, 0}, radius, radius, tint);
    softLight(brush, {0, 0}, radius / 2, radius / 2, tint.lighter(0.8));
}

void burst(Brush& brush, const Picture& picture) {
    const double age = ageOf(picture), reach = 20 + 29 * std::sqrt(age);
    const Colour tint = tintOf(picture, light).faded(swellAt(age));
    softLight(brush, {0, 0}, reach, reach, tint);
    Chance chance(picture.seed);
    for (int ray = 0; ray < 18; ++ray) {
        const Brush::Scope scope(brush);
        const double length = reach * chance.between(0.65, 1);
        brush.turn(ray * pi / 9 + chance.between(-0.1, 0.1));
        brush.polygon({{age * 14, 0}, {length * 0.5, -2}, {length, 0}, {length * 0.5, 2}}).fill(tint.lighter(0.6));
    }
    brush.circle(0, 0, 44 * age).stroke(tint.lighter(0.5).faded(1 - age), 2.5);
    softLight(brush, {0, 0}, 26 * (1 - age), 26 * (1 - age), white);
}

void ring(Brush& brush, const Picture& picture) {
    for (const double lead : {0.0, 0.4}) {
        // The second ring is 0.4 of a life ahead: at an age of 0.75 it has wrapped to 0.15 and
        // started again near the middle, and swellAt hides the jump.
        const double age = fractionOf(ageOf(picture) + lead);
        shineLine(brush.circle(0, 0, 10 + 33 * age), tintOf(picture, light).faded(swellAt(age)), 3);
    }
}

void aura(Brush& brush, const Picture& picture) {
    const Colour tint = tintOf(picture, light);
    softLight(brush, {0, 8}, 40, 42, tint.faded(0.4 + 0.1 * waveOf(picture)));
    Chance chance(picture.seed);
    for (int ray = 0; ray < 14; ++ray) {
        const double age = fractionOf(chance.between(0, 1) + timeOf(picture));
        softLight(brush, {chance.between(-32, 32), 18 - 38 * age}, 2.5, 26,
                  tint.lighter(0.5).faded(swellAt(age) * 0.8));
    }
    shineLine(brush.oval(0, 37, 38 + 2 * waveOf(picture), 8), tint, 1.6);
    risingSparks(brush, picture, tint, 8);
}

void slash(Brush& brush, const Picture& picture) {
    const double age = ageOf(picture);
    const Colour tint = tintOf(picture, 0x9adcff).faded(swellAt(age));
    brush.turn(-1.2 + 2.2 * age);
    brush.path("M-14 -42 C56 -40 56 40 -14 42 C34 26 34 -26 -14 -42 Z").glow(tint.faded(0.7), 5);
    brush.fill(Paint::along({0, 0}, {40, 0}, {tint.faded(0.4), tint, tint.lighter(0.95)}));
    twinkle(brush, {30, 0}, 18 * swellAt(age), tint);
}

void flame(Brush& brush, const Picture& picture) {
    const Colour tint = tintOf(picture, 0xf0601e);
    softLight(brush, {0, 14}, 46, 36, tint.faded(0.5));
    for (const double size : {1.0, 0.68, 0.38}) {
        // The same seed for all three sizes puts each tongue's smaller, paler copy inside the
        // larger one; the shares of yellow are 0, 0.45 and 0.87. Made once outside the loop, it
        // would scatter the layers.
        Chance chance(picture.seed);
        const Colour colour = tint.mixed(0xfff4a0, (1 - size) * 1.4);
        for (int tongue = 0; tongue < 26; ++tongue) {
            const double age = fractionOf(chance.between(0, 1) + timeOf(picture)), width = (19 - 13 * age) * size;
            const double x = chance.between(-26, 26) * size * (1 - age * 0.8) + 3 * std::sin(age * 7);
            softLight(brush, {x, 28 - 62 * age * size}, width, width * 1.5, colour.faded(swellAt(age)));
        }
    }
}

void bolt(Brush& brush, const Picture& picture) {
    const Colour tint = tintOf(picture, 0x8cb8ff).faded(swellAt(ageOf(picture)));
    // The step is part of the seed, so the lightning takes a new shape at each step instead of
    // moving.
    Chance chance(picture.seed + std::to_string(picture.step));
    softLight(brush, {0, 36}, 38, 13, tint);
    for (const double width : {1.0, 1.2, 2.8}) {
        std::vector<Spot> kinks;
        // Kinks stray by 22 / width: by up to 22 for the thinnest line, under 8 for the thickest.
        // The loop ends at y = 26, and the last point, the same for all three lines, brings them
        // together in the light on the ground.
        for (double y = -44; y < 36; y += 10) kinks.push_back({chance.between(-22, 22) / width, y});
        kinks.push_back({0, 38});
        shineLine(brush.line(kinks), tint, width);
    }
}

void swirl(Brush& brush, const Picture& picture) {
    constexpr int arms = 5;
    const Colour tint = tintOf(picture, 0x58c8f0);
    softLight(brush, {0, 0}, 50, 50, tint.faded(0.85));
    for (int arm = 0; arm < arms; ++arm) {
        const Brush::Scope scope(brush);
        // In one round the whole turns by a single arm's 72 degrees; as the arms are alike, the
        // last step still leads into the first.
        brush.turn((arm + timeOf(picture)) * 2 * pi / arms);
        brush.path("M0 0 C18 -10 40 10 20 42 C30 14 16 0 0 0 Z");
        brush.fill(Paint::around({0, 0}, 48, {white, tint.lighter(0.6), tint.faded(0.3)}));
    }
    softLight(brush, {0, 0}, 18, 18, white);
}

// One thing after another, each living for a share of the time: `paint` gets its age, from 0 to 1.
template <class Draw>
void inTurn(const Picture& picture, int count, double life, Draw paint) {
    Chance chance(picture.seed);
    for (int i = 0; i < count; ++i) {
        // Starts are spread so that the first lies at 0 and the last one ends at 1: with a count
        // of 4 and a life of 0.5 they are 0, 1/6, 1/3 and 1/2. The count has to be 2 or more,
        // because of the division by count - 1. Luck is drawn for those not on show too, so that
        // each keeps its own throughout.
        const double age = (ageOf(picture) - (1 - life) * i / (count - 1)) / life, luck = chance.between(-1, 1);
        if (age > 0 && age < 1) paint(age, luck, i);
    }
}

// Along the x axis, with its point at x.
void shiningNeedle(Brush& brush, double x, double length, double width, const Colour& tint) {
    brush.polygon({{x, 0}, {x - length / 4, -width}, {x - length, 0}, {x - length / 4, width}});
    brush.glow(tint.faded(0.8), 3).fill(Paint::along({x - length, 0}, {x, 0}, {tint, tint.lighter(0.95)}));
}

void cuts(Brush& brush, const Picture& picture) {
    const Colour tint = tintOf(picture, 0x9adcff);
    softLight(brush, {0, 0}, 40, 40, tint.faded(0.5 * swellAt(ageOf(picture))));
    inTurn(picture, 4, 0.5, [&](double age, double luck, int i) {
        const Brush::Scope scope(brush);
        brush.turn(0.7 + i * 2.1 + luck * 0.2);
        // Full at an age of 0.28. As the needle's length is reach + 45, its tail stays at -45 and
        // only the point shoots forward.
        const double reach = 45 * std::min(1.0, age * 2.5 + 0.3);
        shiningNeedle(brush, reach, reach + 45, 4.5 * swellAt(age), tint.faded(swellAt(age)));
        twinkle(brush, {0, 0}, 20 * (1 - age), tint);
    });
}

void volley(Brush& brush, const Picture& picture) {
    const Colour tint = tintOf(picture, light);
    softLight(brush, {0, 34}, 44, 14, tint.faded(swellAt(ageOf(picture))));
    inTurn(picture, 11, 0.42, [&](double age, double luck, int) {
        const Brush::Scope scope(brush);
        // The tip flies from -50 to 0, the spot where it lands, and arrives at an age of 0.59;
        // from 0.67 on the needle fades.
        const double flown = std::min(1.0, age * 1.7);
        brush.move(luck * 26 + 10, 30).turn(1.2);
        shiningNeedle(brush, -50 * (1 - flown), 18 + 14 * flown, 2.2, tint.faded(std::min(1.0, 3 - 3 * age)));
        if (flown == 1) twinkle(brush, {0, 0}, 13 * swellAt(age), tint);
    });
}

void spikes(Brush& brush, const Picture& picture) {
    const Colour tint = tintOf(picture, 0x9adcff);
    softLight(brush, {0, 32}, 48, 17, tint.faded(swellAt(ageOf(picture))));
    inTurn(picture, 9, 0.7, [&](double age, double luck, int i) {
        const Brush::Scope scope(brush);
        // For i from 0 to 8, i * 4 % 9 gives 0, 4, 8, 3, 7, 2, 6, 1, 5: each place once, but not
        // in a row. This depends on the 9 passed to inTurn. `side` runs from -1 to 1, and at
        // either end a spike is 28 lower than in the middle.
        const double side = (i * 4 % 9 - 4) / 4.0,
                     height = (66 - 28 * std::abs(side) + 8 * luck) * std::min(1.0, age * 4);
        const Colour colour = tint.faded(std::min(0.9, 4 - 4 * age));
        brush.move(side * 25, 38 + 3 * luck).turn(side * 0.36);
        brush.polygon({{-6, 0}, {-7, -height * 0.45}, {0, -height}, {7, -height * 0.4}, {6, 0}}).glow(colour, 2);
        brush.fill(Paint::along({-7, 0}, {7, 0}, {colour.lighter(0.85), colour, colour.darker(0.45)}));
    });
}

void dome(Brush& brush, const Picture& picture) {
    const Colour tint = tintOf(picture, light).faded(0.8 + 0.2 * waveOf(picture));
    brush.oval(0, 0, 38, 43).fill(Paint::around({0, 0}, 43, {tint.faded(0), tint.faded(0.08), tint.faded(0.5)}));
    shineLine(brush, tint.faded(0.7), 1.2);
    const double angle = 2 * pi * timeOf(picture);
    twinkle(brush, {38 * std::cos(angle), 43 * std::sin(angle)}, 6, tint);
}

void fumes(Brush& brush, const Picture& picture) {
    const Colour tint = tintOf(picture, 0x70d040);
    softLight(brush, {0, 30}, 40, 16, tint.faded(0.6));
    Chance chance(picture.seed);
    for (int i = 0; i < 12; ++i) {
        const double age = fractionOf(chance.between(0, 1) + timeOf(picture)), radius = chance.between(2, 5);
        const Spot at{chance.between(-28, 28) + 3 * std::sin(age * 6), 32 - 62 * age};
        softLight(brush, at, radius * 3.4, radius * 3.4, tint.faded(0.45 * swellAt(age)));
        brush.circle(at.x, at.y, radius).stroke(tint.lighter(0.5).faded(swellAt(age)), 1);
    }
}

// The effect is drawn in a square of 100 around (0, 0), which is stretched over the picture.
template <void (*effect)(Brush&, const Picture&)>
void stretched(Brush& brush, const Picture& picture) {
    {
        const Brush::Scope scope(brush);
        // Undone with the scope, so that the caption keeps its proportions and is measured in the
        // picture's own units. With the effect as a template argument, each one becomes a plain
        // function of the form that the table of painters takes.
        brush.move(brush.width / 2, brush.height / 2).scale(brush.width / 100, brush.height / 100);
        effect(brush, picture);
    }
    write(brush, picture.caption, middleOf(brush), brush.width * 0.9, std::min(brush.height * 0.62, 56.0), light);
}

void paintSparkle(Brush& brush, const Picture& picture) {
    const auto [x, y] = middleOf(brush);
    const Colour tint = tintOf(picture, light);
    if (!picture.caption.empty()) softLight(brush, {x, y}, x, y, tint.darker(0.2).faded(0.7));
    write(brush, picture.caption, {x, y}, brush.width * 0.9, std::min(brush.height * 0.66, 64.0), light);
    Chance chance(picture.seed);
    const double largest = std::min(16.0, shortSide(brush) / 6);
    for (int i = 0; i < 14; ++i) {
        // Braces are evaluated from left to right, so x takes its number before y. The margin
        // keeps even a star of the largest size within the picture.
        const Spot at{chance.between(largest, 2 * x - largest), chance.between(largest, 2 * y - largest)};
        twinkle(brush, at, largest * std::sin(pi * fractionOf(chance.between(0, 1) + timeOf(picture))), tint);
    }
}

// Stars around a stunned head.
void paintOrbit(Brush& brush, const Picture& picture) {
    constexpr int stars = 3;
    const auto [x, y] = middleOf(brush);
    const Colour tint = tintOf(picture, light);
    const double size = brush.height / 4;
    // The radii leave room for a whole star and its outline: at 120 by 40 a star has a size of 10
    // and the path radii of 48 and 8.
    brush.oval(x, y, x - size - 2, y - size - 2).stroke(tint.faded(0.7), 2);
    for (int i = 0; i < stars; ++i) {
        // Stars are largest at the bottom, 1, and smallest at the top, 0.7, which makes the ring
        // look tilted towards the viewer.
        const double angle = 2 * pi * (timeOf(picture) + double(i) / stars), near = 0.85 + 0.15 * std::sin(angle);
        brush.star(x + (x - size - 2) * std::cos(angle), y + (y - size - 2) * std::sin(angle), size * near,
                   size * near / 2, 5);
        brush.stroke(ink, 2).fill(tint.lighter(0.2));
    }
}

// An emblem in a light, half as large as the picture.
void paintToken(Brush& brush, const Picture& picture) {
    const double side = shortSide(brush), radius = side * (0.42 + 0.04 * waveOf(picture));
    softLight(brush, middleOf(brush), radius, radius, tintOf(picture, light));
    paintEmblem(brush, picture, middleOf(brush), side / 2);
}

// Of paper, with its emblem and caption on the side; on a "turning" one the emblem passes by.
void paintLantern(Brush& brush, const Picture& picture) {
    const Colour paper = tintOf(picture, 0xd8342a), brass = 0xe8b84a;
    const double side = shortSide(brush), wide = side * 0.42, high = side * 0.4;
    const Spot middle{brush.width / 2, brush.height * 0.44};
    softLight(brush, middle, side / 2, side / 2, brass);
    brush.line({{middle.x, 0}, middle}).stroke(brass, 4);
    for (int thread = -4; thread <= 4; ++thread)
        brush.line({{middle.x + thread, middle.y}, {middle.x + 5.0 * thread, brush.height - 16}}).stroke(paper, 3);
    brush.box(middle.x - wide * 0.4, middle.y - high - 12, wide * 0.8, 2 * high + 24, 6).fill(brass);
    brush.oval(middle.x, middle.y, wide, high).fill(Paint::around(middle, wide, {brass, paper, paper.darker(0.4)}));

    const double turn = picture.has("turning") ? timeOf(picture) : 0;
    for (int rib = 0; rib < 3; ++rib)
        brush.oval(middle.x, middle.y, 1 + wide * std::abs(std::cos(pi * (turn + rib / 5.0))), high)
            .stroke(brass.faded(0.5), 2);
    // Sways to both sides twice in one round, and stands in the middle when not "turning", as the
    // sine of 0 is 0.
    paintEmblem(brush, picture, {middle.x + wide * 0.6 * std::sin(4 * pi * turn), middle.y - high * 0.15},
                side * (0.3 + 0.02 * waveOf(picture)));
    write(brush, picture.caption, {middle.x, middle.y + high * 0.5}, wide, side * 0.12);
}

// Blots that run together until they cover the picture.
void paintInk(Brush& brush, const Picture& picture) {
    constexpr int blots = 14, drops = 16;
    const Colour ink = 0x101018;
    Chance chance(picture.seed);
    for (int i = 0; i < blots; ++i) {
        const double away = double(i) / blots, way = i * 2.4;
        const Spot at{brush.width / 2 * (1 + away * std::cos(way)), brush.height / 2 * (1 + away * std::sin(way))};
        // The blots lie on a spiral from the middle outwards, and those further out start later:
        // the last, 13/14 of the way, stays at radius 0 until an age of 0.46.
        const double radius = std::max(ageOf(picture) - away / 2, 0.0) * brush.height * 0.7;
        brush.circle(at.x, at.y, radius).fill(ink);
        for (int drop = 0; drop < drops; ++drop) {
            // Drawn even while the radius is 0, so that the drops keep their places from step to
            // step. The further out a drop lies, the smaller it is: 0.26 of the radius at a reach
            // of 0.8, 0.02 at 1.5.
            const double angle = chance.between(0, 2 * pi), reach = chance.between(0.8, 1.5);
            const double size = radius * (1.55 - reach) * 0.35;
            brush.circle(at.x + radius * reach * std::cos(angle), at.y + radius * reach * std::sin(angle), size);
            brush.fill(ink);
        }
    }
}

void paintPortal(Brush& brush, const Picture& picture) {
    const Colour tint = tintOf(picture, 0x58c8f0);
    brush.move(brush.width / 2, brush.height / 2).scale(brush.width / 100, brush.height / 100);
    shineLine(brush.oval(0, 40, 42, 6), tint, 1.2);
    {
        const Brush::Scope scope(brush);
        brush.move(0, -3).scale(0.8, 0.88);
        brush.circle(0, 0, 44).fill(tint.darker(0.6).faded(0.8));
        swirl(brush, picture);
        shineLine(brush.circle(0, 0, 45), tint, 2.5);
    }
    risingSparks(brush, picture, tint, 7);
}

// Its surface rolls along the upper edge.
void water(Brush& brush, const Picture& picture) {
    const Colour tint = tintOf(picture, 0x3aa8e8);
    // The wave behind goes first: its 0.4 shifts it along and also makes its upper edge lighter,
    // by 0.6 against 0.2.
    for (const double lead : {0.4, 0.0}) {
        std::vector<Spot> outline{{50, 50}, {-50, 50}};
        for (double x = -50; x <= 50; x += 2)
            outline.push_back({x, -45 + 3 * std::sin(2 * pi * (x / 70 + timeOf(picture) + lead))});
        brush.polygon(outline).fill(Paint::down(-50, 50, {tint.lighter(0.2 + lead), tint, tint.darker(0.5)}));
    }
}

// Of glass; a "solid" one is its shape, for a mask.
void globe(Brush& brush, const Picture& picture) {
    if (picture.has("solid")) {
        brush.circle(0, 0, 50).fill(white);
        return;
    }
    const Colour tint = tintOf(picture, 0x9adcff);
    brush.circle(0, 0, 46).fill(Paint::around({0, 0}, 46, {tint.faded(0.05), tint.faded(0.1), tint.faded(0.45)}));
    shineLine(brush, tint, 1.2);
    softLight(brush, {-18, -26}, 14, 9, white.faded(0.8));
}
}  // namespace

Painters effects() {
    // Those in `stretched` draw around (0, 0) in the square of 100 and get their caption from it;
    // the others place themselves by the brush's width and height.
    return {{"glow", stretched<glow>},
            {"burst", stretched<burst>},
            {"ring", stretched<ring>},
            {"aura", stretched<aura>},
            {"slash", stretched<slash>},
            {"flame", stretched<flame>},
            {"bolt", stretched<bolt>},
            {"swirl", stretched<swirl>},
            {"sparkle", paintSparkle},
            {"portal", paintPortal},
            {"ink", paintInk},
            {"cuts", stretched<cuts>},
            {"volley", stretched<volley>},
            {"spikes", stretched<spikes>},
            {"dome", stretched<dome>},
            {"fumes", stretched<fumes>},
            {"water", stretched<water>},
            {"globe", stretched<globe>},
            {"orbit", paintOrbit},
            {"token", paintToken},
            {"lantern", paintLantern}};
}
