/*
 * Draws creatures and the two things that are ridden, a cloud and a blade. The table `kinds` joins
 * the creatures together: creatures() enters paintCreature under its names, paintCreature works
 * out stance and coat, stands the brush on the ground and calls the function kept there, and
 * paintCreatureFace calls the same function with an empty stance, shifted so that the face lands
 * where a portrait wants it. Parts are laid over one another, so the order of calls decides what
 * hides a joint. Several of these functions leave the brush moved, so whoever draws afterwards
 * needs a Scope around them.
 */
#include "playground/art/paint/Creatures.h"

#include "playground/art/Poses.h"
#include "playground/art/paint/Emblems.h"
#include "playground/art/paint/Kinds.h"
#include "playground/art/paint/Stance.h"
#include "playground/art/paint/Style.h"

namespace {
// All are drawn with their feet at (0, 0) and their backs some 85 above.
struct Creature {
    void (*paint)(Brush&, const Picture&, const Stance&, const Colour& coat);
    // In the creature's own coordinates, close to its eye: the horse's eye is at (59, -114) and
    // its face at (56, -110). Portraits are centred on this spot, so it has to follow when a head
    // is moved.
    Spot face;
};

void eye(Brush& brush, Spot at, const Stance& stance, const Colour& iris) {
    const Brush::Scope scope(brush);
    brush.move(at.x, at.y);
    if (stance.areEyesShut) return (void)brush.path("M-5 -1 L4 1").stroke(ink, 2);
    brush.path("M-6 -3 L5 0 Q-2 7 -6 -3 Z").stroke(ink, 2.2).fill(iris).oval(0, 0.6, 1.3, 2.2).fill(ink);
}

void legs(Brush& brush, const Stance& stance, double side, double width, const Colour& coat, const Colour& paw) {
    for (const double x : {-36, 26}) {
        // Front and hind leg of one side swing against each other, and `side` turns the far pair
        // against the near one, so that near front and far hind go together as in a trot. At a
        // stride of 1 these swing by 0.65 and the others by -0.65; the 0.1 keeps the legs apart at
        // rest. A forward strike adds to both front legs, a negative one to neither.
        const double swing =
            (x < 0 ? -side : side) * (0.55 * stance.stride + 0.1) + (x > 0 ? std::max(stance.strike, 0.0) : 0);
        const Spot hip{x, -54}, knee = endOf(hip, swing + (x < 0 ? -0.25 : 0), 26), foot = endOf(knee, swing * 0.6, 24);
        limb(brush, {hip, knee, foot}, width, coat);
        flesh(brush.oval(foot.x + 2, foot.y, width * 0.72, 4.5), paw, foot.y - 5, foot.y + 5);
    }
}

void saddle(Brush& brush, const Picture& picture) {
    if (!picture.has("mount")) return;
    flesh(brush.path("M-24 -86 Q-2 -80 16 -87 L16 -56 Q-4 -48 -24 -56 Z"), cinnabar, -86, -48);
    brush.path("M-23 -59 Q-4 -51 15 -59").stroke(gold, 3);
}

enum Breed { wolf, tiger, horned, rabbit };

void beastHead(Brush& brush, const Stance& stance, const Colour& coat, Breed breed) {
    const Colour pale = coat.lighter(0.65);
    flesh(brush.star(-8, 4, 31, 23, 9), breed == tiger ? coat.darker(0.35) : pale, -26, 36);
    flesh(brush.path(breed == tiger ? "O-12 -21 8 O8 -22 7"
                     : breed == rabbit
                         ? "M-19 -10 Q-44 -46 -32 -72 Q-8 -56 -3 -20 Z M-1 -20 Q-4 -60 12 -76 Q28 -48 14 -12 Z"
                         : "M-19 -12 L-17 -40 L-2 -20 Z M0 -20 L11 -39 L15 -12 Z"),
          coat, -40, -6);
    {
        // The jaw opens by the size of the strike, whatever its sign: by 0.4, or 23 degrees, at 1.
        // The skull is drawn over it next and hides the hinge.
        const Brush::Scope scope(brush);
        brush.turn(0.4 * std::abs(stance.strike));
        flesh(brush.path("M0 8 L31 12 Q26 22 2 21 Z"), pale, 6, 26);
    }
    flesh(brush.path("M-21 0 C-22 -28 14 -28 20 -8 L35 -2 Q38 10 26 12 L6 14 Q-18 24 -21 0 Z"), coat, -24, 26);
    brush.path("M22 12 L24 19 L27 11 Z M13 13 L15 18 L18 13 Z")
        .fill(white)
        .stroke(ink, 0.8)
        .oval(34, 0, 4, 3.2)
        .fill(ink);
    if (breed == horned) flesh(brush.path("M2 -20 Q10 -38 26 -42 Q16 -28 13 -16 Z"), gold, -42, -16);
    eye(brush, {9, -6}, stance, 0xffd838);
}

void beast(Brush& brush, const Picture& picture, const Stance& stance, const Colour& coat) {
    // The first match wins: a tiger that is also a "mount" gets the saddle but no horn, while a
    // plain "mount" is horned.
    const Breed breed = picture.has("tiger")                            ? tiger
                        : picture.has("rabbit")                         ? rabbit
                        : picture.has("horned") || picture.has("mount") ? horned
                                                                        : wolf;
    {
        const Brush::Scope scope(brush);
        brush.move(-48, -68).turn(stance.wind * 0.07);
        flesh(brush.path(breed == rabbit ? "O-8 -10 15" : "M4 6 C-34 10 -42 -22 -32 -48 C-22 -30 -4 -30 6 -6 Z"), coat,
              -60, 10);
    }
    legs(brush, stance, -1, 12, coat.darker(0.3), coat.darker(0.1));
    legs(brush, stance, 1, 14, coat.darker(0.1), coat.lighter(0.6));
    flesh(brush.path("M-54 -62 C-54 -92 -20 -80 4 -84 C44 -96 52 -48 30 -38 Q0 -34 -18 -42 C-40 -30 -54 -42 -54 -62 Z"),
          coat, -90, -30);
    brush.path("M-40 -79 L-36 -60 L-31 -81 Z M-22 -81 L-17 -58 L-12 -81 Z M-3 -82 L2 -62 L7 -84 Z")
        .fill(coat.darker(breed == tiger ? 0.7 : 0.25));
    saddle(brush, picture);
    brush.move(44, -86 + stance.breath).turn(stance.strike * 0.15);
    beastHead(brush, stance, coat, breed);
}

void horse(Brush& brush, const Picture& picture, const Stance& stance, const Colour& coat) {
    const Colour mane = coat.mixed(gold, 0.4).darker(0.4);
    {
        const Brush::Scope scope(brush);
        brush.move(-52, -74).turn(stance.wind * 0.1);
        flesh(brush.path("M4 -2 C-26 -16 -22 24 -32 42 C-4 38 -8 12 4 6 Z"), mane, -10, 44);
    }
    legs(brush, stance, -1, 9, coat.darker(0.3), ink.lighter(0.15));
    legs(brush, stance, 1, 10, coat.darker(0.1), ink.lighter(0.25));
    // After the legs, so that the hooves stay on the ground while the body breathes.
    brush.move(0, stance.breath * 0.5);
    flesh(brush.path("M56 -132 Q26 -138 22 -112 Q10 -104 10 -82 L40 -90 Z"), mane, -136, -80);
    flesh(brush.path("M-55 -64 C-55 -94 -20 -80 14 -84 Q28 -104 42 -124 L44 -140 L54 -128 Q68 -122 84 -100 Q84 -86 70 "
                     "-90 L54 -98 "
                     "Q52 -44 26 -42 Q0 -38 -18 -44 C-40 -36 -55 -44 -55 -64 Z"),
          coat, -130, -30);
    eye(brush, {59, -114}, stance, white);
    brush.path("M73 -110 L66 -93 M67 -95 Q44 -76 16 -86").stroke(cinnabar, 2);
    saddle(brush, picture);
}

void wing(Brush& brush, double flap, const Colour& colour) {
    const Brush::Scope scope(brush);
    brush.move(4, -76).turn(flap);
    // From the shortest, darkest feather to the longest, which ends up on top: i = 4 is turned by
    // 0.02 and scaled to 0.72, i = 0 turned by 0.9 at full size. The inner scope keeps the turns
    // from adding up.
    for (int i = 4; i >= 0; --i) {
        const Brush::Scope turned(brush);
        brush.turn(0.9 - i * 0.22).scale(1 - i * 0.07);
        flesh(brush.path("M4 0 Q-30 -18 -68 -4 Q-34 12 4 6 Z"), colour.darker(i * 0.05), -14, 16);
    }
}

void bird(Brush& brush, const Picture& picture, const Stance& stance, const Colour& coat) {
    const double flap = waveOf(picture) * (picture.pose == "walk" ? 0.45 : 0.18);
    brush.move(0, stance.breath * 2);
    wing(brush, 0.35 + flap, coat.darker(0.3));
    for (const double droop : {0.5, 0.22, -0.05}) {
        const Brush::Scope scope(brush);
        brush.move(-24, -62).turn(-droop + stance.wind * 0.03);
        flesh(brush.path("M0 -4 Q-36 -14 -64 2 Q-34 12 0 4 Z"), coat.mixed(gold, 0.5 - droop), -10, 12);
    }
    for (const double x : {-6, 8})
        limb(brush, {{x, -50}, {x - 7, -30}, {x - stance.wind * 2, -12}, {x + 7, -8}}, 3, gold);
    flesh(brush.path("M40 -122 Q28 -142 18 -132 Q32 -132 34 -118 Z M44 -124 Q44 -144 32 -144 Q40 -136 39 -120 Z"),
          cinnabar, -144, -116);
    flesh(brush.path("M54 -118 L78 -109 L54 -105 Z"), gold, -118, -104);
    flesh(brush.path("M-34 -62 Q-12 -88 22 -80 Q34 -88 30 -106 C28 -132 62 -130 57 -106 Q48 -100 48 -84 C48 -40 -10 "
                     "-36 -34 -62 Z"),
          coat, -124, -34);
    eye(brush, {47, -114}, stance, 0xffd838);
    wing(brush, flap - 0.25, coat);
}

void dragon(Brush& brush, const Picture& picture, const Stance& stance, const Colour& coat) {
    constexpr int rings = 44;
    // Runs from the tail at ring 0 to the neck at ring 44. The wave has a height of 24 at the tail
    // and dies out towards the neck, where 1 - at * at falls to 0: the last ring stays at (38,
    // -98), so that the head, which is moved to a fixed place, stays joined. Time shifts the wave
    // by one whole turn in a round, so the animation closes.
    const auto spine = [&](int ring) {
        const double at = double(ring) / rings;
        return Spot{-86 + 124 * at,
                    -54 - 44 * at * at * at + 24 * (1 - at * at) * std::sin(at * 10.5 + 2 * pi * timeOf(picture))};
    };
    const auto girth = [](int ring) { return 3 + 11 * std::sqrt(double(ring) / rings); };
    for (int i = 0; i < rings; i += 3)
        flesh(brush.star(spine(i).x, spine(i).y - girth(i) * 0.6, girth(i), girth(i) / 2, 3), gold, -120, 0);
    for (const int i : {14, 35}) {
        const Spot hip = spine(i), claw{hip.x + 10 + 6 * stance.wind / 3, hip.y + 30};
        limb(brush, {hip, {hip.x - 5, hip.y + 21}, claw}, 7, coat.darker(0.2));
        flesh(brush.star(claw.x + 2, claw.y, 8, 3, 4), paper, claw.y - 8, claw.y + 8);
    }
    // Three passes over all the rings, since a ring finished at once would lay its ink over the
    // colour of the one before. The coat's circles are 0.8 as wide and sit 0.22 higher, so that
    // 0.42 of the girth, 1 - (0.8 - 0.22), shows below as a pale belly.
    for (int i = 0; i <= rings; ++i) brush.circle(spine(i).x, spine(i).y, girth(i) + 1.3).fill(ink);
    for (int i = 0; i <= rings; ++i) brush.circle(spine(i).x, spine(i).y, girth(i)).fill(paper);
    for (int i = 0; i <= rings; ++i)
        brush.circle(spine(i).x, spine(i).y - girth(i) * 0.22, girth(i) * 0.8).fill(coat.darker(i % 2 * 0.18));
    brush.move(46, -104).turn(stance.strike * 0.2);
    flesh(brush.star(-10, 2, 27, 16, 9), coat.mixed(cinnabar, 0.6), -26, 28);
    brush.path("M-4 -14 Q-10 -32 -26 -40 M-11 -28 L-6 -40 M4 -15 Q4 -30 -2 -44").stroke(ink, 6).stroke(paleGold, 3.6);
    flesh(brush.polygon(
              {{-4, 6}, {30, 9 + 10 * std::abs(stance.strike)}, {24, 17 + 10 * std::abs(stance.strike)}, {-6, 17}}),
          paper, 4, 26);
    flesh(brush.path("M-16 0 C-16 -22 10 -22 16 -9 L28 -8 Q38 -16 39 -3 Q38 8 26 8 L4 10 Q-14 18 -16 0 Z"), coat, -20,
          18);
    brush.path("M31 2 C44 14 26 28 42 36 M26 3 C20 22 6 18 2 34").stroke(paleGold, 1.4);
    eye(brush, {7, -7}, stance, 0xffd838);
}

// In a frame of a few pixels, which the game shows at twice its size, only a large head tells a dragon from a worm. It
// sits in the middle: in a battle's corners the rest of the frame lies under its name or beyond the screen.
void littleDragon(Brush& brush, const Picture& picture, const Colour& coat) {
    const double wave = waveOf(picture);
    const Colour mane = coat.mixed(gold, 0.8).lighter(0.2), belly = paleGold.lighter(0.3);
    // The drawing is 35 high and its x = 15.5 comes to the middle; in a frame of that height its
    // units are pixels. No stance is used here: the wave alone moves tail and head.
    brush.move(brush.width / 2, 0).scale(brush.height / 35).move(-15.5, 1);
    {
        const Brush::Scope tail(brush);
        brush.move(10, 29).turn(0.12 * wave);
        brush.path("M4 1 C-4 3 -6.5 -1 -6 -5").stroke(ink, 6.4).stroke(coat.darker(0.15), 3.8);
        brush.path("M-8 -4 Q-9.5 -7 -7 -10 Q-3 -8 -4 -4 Z").stroke(ink, 2.2).fill(mane);
    }
    brush.path("M11 31.5 C8.5 25 11 19 14 15 L23 15 C25 21 25 27 23 31.5 Z").stroke(ink, 2.6).fill(coat);
    brush.path("M18 31.5 Q20 24 18.5 16 L23 16 C24.8 21 24.8 27 23 31.5 Z").fill(belly);
    brush.path("M19.5 21 L24 21 M19.6 25 L24.2 25").stroke(coat.darker(0.3), 0.9);
    brush.oval(16.5, 30.6, 4.5, 1.9).stroke(ink, 2).fill(coat.lighter(0.15));
    brush.move(0, 1.4 + 0.5 * wave);
    brush.star(10, 12.5, 8, 5.2, 8).stroke(ink, 2.4).fill(mane);
    brush.path("M12.5 6 Q8.5 5 5.5 0.8 M8.2 4 L3.5 4.6 M17 5 Q14 3.5 12.5 0.6").stroke(ink, 4).stroke(paleGold, 1.9);
    brush.path("M8 11.5 C7.5 3 20 2 21.5 7.5 L26 7.8 Q30.2 9 29.6 12.8 Q28.6 16 24 16 L14 17.5 Q8.5 16.5 8 11.5 Z");
    brush.stroke(ink, 2.6).fill(Paint::down(3, 17, {coat.lighter(0.4), coat}));
    brush.path("M19 13.8 Q24 14.4 28.2 12.8").stroke(ink, 1.1);
    brush.circle(26.6, 10.4, 0.8).fill(ink);
    brush.circle(17, 9.4, 3).fill(white).circle(17.9, 9.6, 1.9).fill(ink).circle(18.5, 8.8, 0.7).fill(white);
}

// A thundercloud that glares.
void storm(Brush& brush, const Picture&, const Stance& stance, const Colour& coat) {
    for (const double x : {-46, 30, -8}) {
        const Brush::Scope scope(brush);
        // Read from the right: the emblem's square of 100 is shifted so that its point (50, 6)
        // becomes the origin, and the bolt swings and stretches from there. The clouds are laid
        // over its upper end.
        brush.move(x, -74).turn(-0.5 * stance.strike).scale(0.66, 0.8 + 0.04 * stance.wind).move(-50, -6);
        paintEmblem(brush, "lightning", 0xffe060);
    }
    brush.move(0, -88 + 2 * stance.breath);
    luckyCloud(brush, {-30, -16}, 120, coat.darker(0.45));
    luckyCloud(brush, {34, -18}, 116, coat.darker(0.3));
    luckyCloud(brush, {4, 2}, 160, coat);
    for (const double x : {10, 44}) {
        const Brush::Scope scope(brush);
        // A negative width mirrors the second eye, so that both slant down towards the middle and
        // scowl.
        brush.move(x, -4).scale(x < 30 ? 2 : -2, 2);
        eye(brush, {0, 0}, stance, 0xffe060);
    }
}

// A tree that walks on its roots.
void treant(Brush& brush, const Picture&, const Stance& stance, const Colour& leaves) {
    constexpr Colour bark = 0x7a5a40;
    const auto bough = [&](double side, double lift) {
        // A lift moves the hand twice as far as the elbow. At a strike of 1 the right bough gets
        // 30, so in still air its hand goes from -42 to -102; a negative strike lowers it.
        const Spot elbow{side * 56, -66 - lift}, hand{side * 73, -42 - 2 * lift};
        for (const double twig : {-9, 0, 9}) limb(brush, {hand, {hand.x + side * 10 + twig, hand.y + 14}}, 3.5, bark);
        limb(brush, {{side * 16, -76}, elbow, hand}, 11, bark);
    };
    bough(-1, 4 * stance.wind);
    bough(1, 30 * stance.strike - 4 * stance.wind);
    for (const double x : {-30, -12, 10, 32})
        limb(brush, {{x * 0.5, -24}, {x, -9}, {x * 1.5 + 6 * stance.stride, -2}}, 9, bark.darker(0.2));
    flesh(brush.path("M-24 -10 Q-15 -40 -27 -96 L27 -96 Q17 -40 26 -10 Q0 2 -24 -10 Z"), bark, -100, 0);
    brush.path("M-15 -84 Q-9 -50 -16 -18 M-3 -40 Q0 -28 -4 -12 M20 -86 Q11 -50 16 -20").stroke(bark.darker(0.45), 2);
    for (const auto& [x, y] :
         {Spot{-50, -106}, {50, -106}, {-28, -128}, {30, -128}, {0, -138}, {-24, -108}, {24, -108}})
        flesh(brush.star(x + stance.wind, y, 33, 28, 13), leaves.lighter((-y - 100) / 200), y - 34, y + 34);
    for (const double x : {-9, 13}) {
        const Brush::Scope scope(brush);
        brush.move(x, -62).scale(x < 0 ? 1.7 : -1.7, 1.7);
        eye(brush, {0, 0}, stance, 0xffd838);
    }
    brush.path("M-11 -44 L-4 -40 L2 -45 L8 -40 L15 -44 Q2 -26 -11 -44 Z").fill(ink);
}

// One entry serves painting, isCreature and portraits alike. The key is the picture's kind, and
// creatures() registers paintCreature under these names only, so that the look-up by kind in there
// finds its entry.
const std::map<std::string, Creature> kinds = {{"beast", {beast, {48, -88}}}, {"horse", {horse, {56, -110}}},
                                               {"bird", {bird, {46, -108}}},  {"dragon", {dragon, {52, -106}}},
                                               {"storm", {storm, {26, -92}}}, {"treant", {treant, {2, -66}}}};

void paintCreature(Brush& brush, const Picture& picture) {
    constexpr double leastHeight = 60;
    const Stance stance = stanceOf(picture);
    const Colour coat = anyTintOf(picture);
    // Before standOnGround, because the little one sets its own scale from the untouched brush.
    if (picture.kind == "dragon" && brush.height < leastHeight) return littleDragon(brush, picture, coat);
    standOnGround(brush, 210, 170);
    {
        const Brush::Scope scope(brush);
        // The step forward counts only while there is no strike at all; otherwise the lunge, 8 at
        // a strike of 1, replaces it. A full fall halves the height down towards the ground, since
        // the feet are at 0.
        brush.move(8 * stance.strike + stance.forward * (stance.strike == 0), 0).turn(stance.lean * 0.3);
        brush.scale(1, 1 - 0.5 * stance.fallen);
        kinds.at(picture.kind).paint(brush, picture, stance, coat);
    }
    paintBlow(brush, picture, stance, coat);
}

// What is stood on lies just below the rider's feet.
void paintCloud(Brush& brush, const Picture& picture) {
    const double width = std::min(brush.width * 0.8, brush.height * 1.8), y = brush.height * (deckLine + 0.12);
    // The middle cloud comes last and lies on top. With side + 0.5 the left one bobs by -0.5 of
    // the wave, the middle one by 0.5 and the right one by 1.5, so that they don't move as one
    // block.
    for (const double side : {-1, 1, 0})
        luckyCloud(
            brush,
            {brush.width / 2 + side * width * (0.27 + 0.02 * waveOf(picture)), y + waveOf(picture) * (side + 0.5)},
            width * (side ? 0.6 : 1), tintOf(picture, white).lighter(0.4));
}

void paintBlade(Brush& brush, const Picture& picture) {
    const Colour tint = tintOf(picture, 0x68d0f0);
    const Spot middle{brush.width / 2, brush.height * deckLine + 5 + waveOf(picture)};
    softLight(brush, middle, brush.width / 2, brush.height * 0.36, tint.faded(0.7 + 0.2 * waveOf(picture)));
    // Read from the right: the sword's square is centred, turned by 45 degrees and only then
    // flattened, its height to 135 / 240 or 0.56 of the scale of its width, so that it lies as if
    // seen at a slant.
    brush.move(middle.x, middle.y).scale(brush.width / 135, brush.width / 240).turn(pi / 4).move(-50, -50);
    paintEmblem(brush, "sword", tint);
}
}  // namespace

bool isCreature(const Picture& portrait) {
    return namedIn(kinds, portrait);
}

void paintCreatureFace(Brush& brush, const Picture& portrait, Spot middle, double scale) {
    // The portrait has to be one that isCreature accepts, as the result of namedIn is used without
    // a check. The brush stays moved and scaled afterwards.
    const Creature& creature = *namedIn(kinds, portrait);
    brush.move(middle.x, middle.y).scale(scale).move(-creature.face.x, -creature.face.y);
    creature.paint(brush, portrait, {}, anyTintOf(portrait));
}

Painters creatures() {
    Painters all = {{"cloud", paintCloud}, {"blade", paintBlade}};
    for (const auto& [kind, creature] : kinds) all[kind] = paintCreature;
    return all;
}
