/*
 * Settles how a person looks and paints the head, in coordinates that start near the middle of the
 * face with y growing downwards. The Looks constructor turns a picture's words, settings and seed
 * into plain values, and the painting functions only read them. paintHairBehind lays down what
 * belongs behind the head, so it has to run before paintHead, whose face covers its middle.
 * paintHead starts with the same face for everyone, then either adds a special head for pig,
 * monkey, monk and buddha or goes on to whiskers, fringe and headgear.
 */
#include "playground/art/paint/Head.h"

#include "playground/art/paint/Style.h"

namespace {
constexpr Colour straw = 0xd8b468;
const std::map<std::string, Colour> hairTints = {{"black", 0x2a2434},  {"brown", 0x9c6a3c}, {"red", 0xa03424},
                                                 {"purple", 0x6c4c9c}, {"grey", 0x8c8c94},  {"white", 0xececf0}};

// Values 0 to 2 have no name: they're the styles drawn by chance and index the three fringes in
// fringeOf. The named ones start at 3 so that hairdo < loose tells the two groups apart.
enum Hairdo { loose = 3, bob, braids, loops, wild, bald };
enum Headgear { ornament, scarf, hat };
enum Whiskers { shaven, moustache, beard };

// The kind counts first, then the picture's words, then chance between man and woman.
Looks::Folk folkOf(const Picture& picture, Chance& chance) {
    static const std::map<std::string, Looks::Folk> folks = {
        {"man", Looks::man},       {"woman", Looks::woman}, {"elder", Looks::elder},
        {"ogre", Looks::ogre},     {"ghost", Looks::ghost}, {"pig", Looks::pig},
        {"monkey", Looks::monkey}, {"monk", Looks::monk},   {"buddha", Looks::buddha}};
    // Drawn before the lookups even if it goes unused, so that chance stands at the same point for
    // the later draws in Looks whether or not the folk is named.
    const Looks::Folk any = chance.below(2) ? Looks::man : Looks::woman;
    if (folks.contains(picture.kind)) return folks.at(picture.kind);
    const Looks::Folk* named = namedIn(folks, picture);
    return named ? *named : any;
}

// Draws one eye in its own frame, where positive x points away from the nose. A side of -1 mirrors
// it for the left eye.
void paintEye(Brush& brush, const Looks& looks, double x, double side, bool isShut) {
    const Brush::Scope scope(brush);
    brush.move(x, 5).scale(side, 1);
    const bool isFierce = looks.folk == Looks::ogre, isWoman = looks.folk == Looks::woman;
    brush.path(isWoman ? "M-3 -9.5 Q1 -11.5 5 -9.5" : isFierce ? "M-5 -3 L6 -10" : "M-4 -7 L5.5 -9.5");
    brush.stroke(looks.hair.darker(0.2), isWoman ? 1 : 2.2);
    // Aged eyes are the same open or shut, so this comes before the test of isShut and also wins
    // for an aged elder.
    if (looks.isAged) {
        brush.path("M-5 2 Q0 -4 5.5 1 M8 -1 L11 -3 M8 2 L11 3").stroke(ink, 1.6);
        return;
    }
    if (isShut || looks.folk == Looks::elder || looks.folk == Looks::buddha) {
        brush.path("M-4 0 Q0 3 5 -0.5").stroke(ink, 1.6);
        return;
    }
    const double tall = isWoman ? 5 : 3.8;
    brush.oval(0.3, 0.3, 4.6, tall - 0.4).fill(isFierce ? Colour(0xffe060) : white);
    // Multiplying by side cancels the mirroring, so both irises shift 0.8 to the right and the
    // eyes look the same way: the left ends at -5 + 0.8 = -4.2, the right at 15 + 0.8 = 15.8. The
    // glint does the same with -0.3.
    brush.oval(side * 0.8, 0.2, isFierce ? 1.6 : 3.2, tall - 0.3).fill(Paint::down(-3, 5, {ink, looks.eyes}));
    brush.circle(-side * 0.3, -1.4, 1.2).fill(white);
    brush.path(isWoman ? "M-4.4 -1.5 Q0 -7 5.8 -3" : "M-4.4 -1.8 Q0 -4.6 5.2 -3").stroke(ink, 1.7);
}

// The base for every folk. The features centre on x = 5, midway between the eyes at -5 and 15, so
// the head seems turned a little to the right.
void paintFace(Brush& brush, const Looks& looks, const Stance& stance) {
    brush.path("M-24 -8 C-24 -32 25 -32 25 -6 C26 12 17 24 5 25 C-10 25 -24 14 -24 -8 Z");
    brush.stroke(ink, 2.4).fill(
        Paint::around({6, 4}, 34, {looks.complexion.lighter(0.2), looks.complexion, looks.complexion.darker(0.14)}));
    paintEye(brush, looks, -5, -1, stance.areEyesShut);
    paintEye(brush, looks, 15, 1, stance.areEyesShut);
    if (looks.folk == Looks::woman)
        for (const double x : {-10, 19}) softLight(brush, {x, 13}, 6, 3.5, Colour(0xf07878).faded(0.55));
    brush.path("M6.5 10 L7.3 12").stroke(looks.complexion.darker(0.35), 1);
    if (looks.folk == Looks::ogre) {
        brush.path("M-5 16 Q6 13 16 16 Q6 24 -5 16 Z").fill(lacquer).stroke(ink, 1);
        brush.path("M-4 18 L-5 10 L1 18 Z M15 18 L17 10 L10 18 Z").fill(white).stroke(ink, 0.8);
    } else {
        brush.path("M2.5 17 Q5.5 19.2 8.5 16.8").stroke(looks.folk == Looks::woman ? cinnabar : lacquer, 1.3);
    }
    // The elder's beard belongs to the face, so it's there even when looks.whiskers is shaven.
    if (looks.folk == Looks::elder)
        flesh(brush.path("M-6 21 Q5 18 15 21 Q14 40 4 52 Q-6 38 -6 21 Z M6 13 Q-6 13 -10 26 Q0 18 6 16 Q12 18 20 25 "
                         "Q17 13 6 13 Z"),
              looks.hair, 10, 70);
}

// Picks the path of the hair over the forehead. Bald is tested first and wins for everyone; elder
// and ogre have one fringe for every other hairdo.
const char* fringeOf(const Looks& looks) {
    constexpr const char* fringes[] = {
        "M-24 16 C-42 -40 40 -46 27 4 Q24 -10 8 -19 Q0 -6 -16 -3 Q-17 8 -24 16 Z",
        "M-24 12 C-42 -42 42 -44 27 4 L22 -9 L17 -4 L12 -13 L5 -3 L0 -13 L-9 -4 L-12 -9 Q-17 2 -24 12 Z",
        "M-23 20 C-44 -40 42 -48 26 12 Q25 -6 19 -14 Q12 -4 -2 -2 Q2 -7 2 -11 Q-6 -3 -16 -2 Q-16 10 -23 20 Z"};
    if (looks.hairdo == bald) return "";
    if (looks.folk == Looks::elder || looks.folk == Looks::ogre)
        return "M-24 10 C-42 -40 40 -44 26 -2 Q22 -20 4 -18 Q-16 -20 -24 10 Z";
    if (looks.hairdo == bob) return "M-24 16 C-42 -40 40 -46 27 12 L24 -5 Q2 -12 -18 -4 Z";
    if (looks.hairdo == wild) return fringes[1];
    // Loose, braids and loops share the last path. The test also keeps the named values, 3 and up,
    // from indexing past the three fringes.
    return looks.hairdo < loose ? fringes[looks.hairdo]
                                : "M-25 22 C-44 -42 44 -44 27 18 Q28 -6 7 -25 Q-2 -8 -18 -4 Q-20 10 -25 22 Z";
}

// What stands out beside or above the head.
const char* knotsOf(const Looks& looks) {
    if (looks.folk == Looks::ghost) return "";
    if (looks.folk != Looks::woman || looks.hairdo == 2) return "O-4 -36 8";
    if (looks.hairdo == 0) return "O-6 -33 12 O10 -33 8";
    if (looks.hairdo == 1) return "O-21 -26 11 O19 -27 10";
    return looks.hairdo == bob ? "M-27 -10 Q-37 12 -30 27 L24 26 Q34 10 26 -10 Z" : "";
}

// Only styles drawn by chance have a tail. Style 2 gives a woman a tail and, through isLong, long
// hair too.
bool hasTail(const Looks& looks) {
    return looks.folk == Looks::woman ? looks.hairdo == 2 : looks.folk == Looks::man && looks.hairdo == 1;
}

bool isLong(const Looks& looks) {
    if (looks.folk == Looks::man) return looks.hairdo == 0 || looks.hairdo == loose;
    if (looks.folk == Looks::elder) return looks.hairdo == loose;
    return looks.hairdo != bob && looks.hairdo != braids;
}

void paintWhiskers(Brush& brush, const Looks& looks) {
    if (looks.whiskers == beard)
        flesh(brush.path("M-25 -2 C-27 30 -10 40 6 39 C22 37 28 20 26 -4 Q25 13 17 21 Q6 24 -4 21 Q-20 15 -25 -2 Z"),
              looks.hair, 0, 44);
    if (looks.whiskers == moustache) flesh(brush.path("M1 23 L10 22 L6 34 Z"), looks.hair, 20, 36);
    if (looks.whiskers != shaven) brush.path("M5 13 Q-3 13 -8 20 M7 13 Q13 13 18 19").stroke(looks.hair, 3);
}

// Hat and scarf return first, so they replace the ogre's horns, the ghost's cap and all ornaments,
// the gold crown of tier 4 included.
void paintHeadgear(Brush& brush, const Looks& looks) {
    if (looks.headgear == hat) {
        flesh(brush.path("M-46 -10 Q-30 -26 -3 -46 L5 -46 Q34 -28 48 -12 Q0 -24 -46 -10 Z"), straw, -46, -8);
        brush.path("M-2 -45 L-22 -16 M1 -45 L0 -18 M4 -45 L24 -17").stroke(straw.darker(0.35), 1.3);
        return;
    }
    if (looks.headgear == scarf) {
        flesh(brush.path("M-26 -16 L-42 -10 L-36 0 L-26 -10 Z M-26 -16 L-36 -26 L-40 -16 Z"), looks.sash, -26, 0);
        flesh(brush.path("M-27 -9 C-32 -46 36 -46 28 -10 Q2 -24 -27 -9 Z"), looks.sash, -40, -6);
        return;
    }
    if (looks.folk == Looks::ogre)
        return flesh(brush.path("M-20 -20 Q-34 -30 -28 -48 Q-22 -34 -10 -28 Z M22 -19 Q36 -30 30 -48 Q24 -34 12 -28 Z"),
                     paper, -48, -16);
    if (looks.folk == Looks::ghost) {
        flesh(brush.path("M-24 -18 L-14 -52 L14 -52 L25 -18 Q0 -26 -24 -18 Z"), looks.robe.darker(0.45), -52, -18);
        brush.box(0, -36, 11, 32)
            .fill(Colour(0xf0d050))
            .stroke(ink, 0.8)
            .path("M5 -32 L3 -25 L8 -20 L3 -15 L6 -8")
            .stroke(cinnabar, 1.3);
        return;
    }
    if (looks.hairdo == bald || looks.hairdo == wild) return;
    if (looks.folk == Looks::woman) {
        brush.star(-19, -20, 6, 4.2, 5).stroke(ink, 1.6).fill(looks.robe.lighter(0.45)).circle(-19, -20, 2).fill(gold);
    } else if (looks.hairdo == 1 && looks.folk == Looks::man) {
        brush.path("M-26 -10 Q0 -21 26 -12").stroke(ink, 6.4).stroke(looks.sash, 4.4);
    } else {
        // The clasp spans x from -11 to 4 to sit on the topknot that knotsOf centres at x = -4, so
        // the two have to move together.
        flesh(brush.box(-11, -38, 15, 9, 2), gold, -38, -29);
        brush.path("M-18 -33 L11 -34").stroke(paleGold, 1.6);
    }
    if (looks.tier >= 4)
        flesh(brush.path("M-6 -22 L-10 -32 L-1 -28 L4 -39 L9 -28 L18 -31 L14 -21 Q4 -25 -6 -22 Z"), gold, -39, -21);
}

void paintPigsHead(Brush& brush, const Looks& looks) {
    flesh(brush.path("M-12 -26 C-50 -40 -54 -6 -36 12 Q-26 -6 -14 -12 Z M14 -26 C46 -42 54 -10 40 8 Q30 -8 18 -12 Z"),
          looks.complexion.darker(0.08), -40, 20);
    flesh(brush.path("M-23 -12 C-22 -42 24 -44 25 -13 Q2 -22 -23 -12 Z"), looks.hair, -36, -10);
    brush.path("M-23 -13 Q2 -23 25 -14").stroke(ink, 5.6).stroke(gold, 3.6);
    // The snout covers the nose and mouth that paintFace drew: it spans x from -4.5 to 18.5 and y
    // from 7.5 to 22.5, and the mouth lies near (5.5, 18).
    flesh(brush.oval(7, 15, 11.5, 7.5), looks.complexion.mixed(cinnabar, 0.2), 6, 24);
    brush.oval(3.5, 15, 1.6, 2.8).fill(lacquer).oval(10.5, 15, 1.6, 2.8).fill(lacquer);
}

void paintMonkeysHead(Brush& brush, const Looks& looks) {
    flesh(brush.oval(6, 16, 12, 8), looks.complexion.lighter(0.45), 8, 30);
    brush.path("M-3 17 Q7 24 15 16").stroke(lacquer, 1.6).path("O4 11.5 0.9 O9 11.5 0.9").fill(lacquer);
    // One outline runs round the face and leaves the eyes clear. The ears come from
    // paintHairBehind.
    flesh(
        brush.path("M-15 25 L-24 26 L-22 20 L-32 18 L-28 11 C-40 -18 -26 -38 2 -38 C32 -38 44 -16 31 10 L34 17 L25 19 "
                   "L26 25 L18 24 Q28 8 25 0 C20 -14 8 -12 5 -1 C1 -13 -15 -14 -19 -1 Q-22 12 -15 25 Z"),
        looks.hair, -38, 26);
    brush.path("M-29 -14 Q2 -28 31 -15").stroke(ink, 6).stroke(gold, 4);
}

void paintMonksHead(Brush& brush, const Looks& looks) {
    flesh(brush.path("M-25 -9 L-31 -31 Q-22 -34 -18 -26 Q-18 -42 -9 -42 Q-3 -38 -3 -30 Q0 -46 4 -48 Q9 -44 10 -30 Q12 "
                     "-40 18 -41 Q26 -38 22 -26 Q27 -34 34 -30 L26 -9 Q2 -20 -25 -9 Z"),
          looks.robe, -48, -8);
    brush.path("M-26 -10 Q2 -21 27 -10").stroke(ink, 6).stroke(gold, 4);
    brush.path("O-21 -22 2.6 O-10 -29 3 O4 -32 3.4 O16 -29 3 O26 -22 2.6").stroke(ink, 1).fill(gold);
}

void paintBuddhasHead(Brush& brush, const Looks& looks) {
    flesh(brush.path("M-25 -2 L-21 -4 L-20 22 Q-29 28 -29 12 Z M24 -2 L27 -4 Q34 10 28 24 Q22 22 23 12 Z"),
          looks.complexion, -4, 28);
    flesh(brush.path("O1 -33 12"), looks.hair, -46, -20);
    flesh(brush.path("M-25 0 C-34 -40 36 -42 27 0 Q22 -14 2 -16 Q-18 -14 -25 0 Z"), looks.hair, -34, 2);
    brush.path("O-19 -13 3 O-12 -20 3 O-3 -24 3 O7 -24 3 O16 -19 3 O22 -11 3 O-3 -36 3 O6 -36 3");
    brush.stroke(white.faded(0.3), 1.2);
    // x = 5 is midway between the eyes.
    brush.circle(5, -6, 1.8).fill(cinnabar);
}
}  // namespace

// Everything by chance comes from one generator seeded by the picture, so a draw added or moved
// changes the looks that existing seeds give. The assignments after the draws are overrides, where
// the later one wins.
Looks::Looks(const Picture& picture) {
    constexpr Colour hairs[] = {0x2a2434, 0x2a2434, 0x4c2e24, 0x24304c, 0x5c2430, 0x3c3050};
    constexpr Colour sashes[] = {cinnabar, gold, 0x2c3858, jade};
    constexpr Colour irises[] = {0xb06830, 0x4888c8, 0x48a078, 0x9868c0};
    Chance chance(picture.seed);
    folk = folkOf(picture, chance);
    tier = std::atoi(picture.setting("tier").c_str());
    // Odd tiers get a darker robe: tier 3 gives 3 % 2 * 0.2 = 0.2, tier 4 gives 0.
    robe = anyTintOf(picture).darker(tier % 2 * 0.2);
    trim = tier >= 2 ? gold.lighter(0.2) : Colour(0xf6f0e0);
    sash = chance.among(sashes);
    hair = chance.among(hairs);
    eyes = chance.among(irises);
    hairdo = chance.below(3);
    static const std::map<std::string, int> hairdos = {{"loose", loose}, {"bob", bob},   {"braids", braids},
                                                       {"loops", loops}, {"wild", wild}, {"bald", bald}};
    if (const int* named = namedIn(hairdos, picture)) hairdo = *named;
    headgear = picture.has("hat") ? hat : picture.has("scarf") ? scarf : ornament;
    whiskers = picture.has("beard") ? beard : picture.has("moustache") ? moustache : shaven;
    build = folk == woman ? 0.9 : chance.between(1, 1.22);
    complexion = folk == woman ? skin.lighter(0.25) : skin.mixed(wood, chance.between(0, 0.15));
    // There's no break, so the last match in this list wins, whatever the order of the picture's
    // words: sword and fan give fan.
    for (const char* name : {"sword", "spear", "bow", "staff", "fan", "hammer", "rod", "rake"})
        if (picture.has(name)) weapon = name;
    if (folk == elder) hair = 0xe4e4e8;
    // After the elder's pale grey, so a hair setting can change it, but before ruddy, pig, monkey
    // and buddha, which set the hair regardless.
    if (const auto tint = hairTints.find(picture.setting("hair")); tint != hairTints.end()) hair = tint->second;
    isAged = picture.has("aged");
    // Multiplies the build, so it only shows where nothing later sets it: a stout woman has 0.9 *
    // 1.25 = 1.125, but a stout pig stays at 1.5.
    if (picture.has("stout")) build *= 1.25;
    if (picture.has("ruddy")) hair = 0x2a2434, complexion = 0xc06a50;
    if (folk == ghost) complexion = 0xcfe4e8;
    if (folk == pig) hair = 0x2a2434, complexion = 0xf6b0a4, build = 1.5;
    if (folk == monkey) hair = 0xb4702c, complexion = 0xfcc8a0, build = 0.95;
    if (folk == buddha) hair = 0x2c4478, complexion = 0xf4c860;
    if (folk != ogre) return;
    // The skin takes the robe's tint, so it has to be set before the next line replaces the robe.
    complexion = robe.lighter(0.12);
    robe = wood.darker(0.25);
    trim = gold;
    build = 1.55;
    if (weapon.empty()) weapon = "hammer";
}

void paintHairBehind(Brush& brush, const Looks& looks, const Stance& stance) {
    const Brush::Scope scope(brush);
    if (looks.folk == Looks::monkey) return flesh(brush.path("O-33 0 11 O34 0 10"), looks.complexion, -8, 12);
    // Compares by position in Looks::Folk, so the place of a new folk in that enum decides whether
    // it gets hair here.
    if (looks.folk > Looks::ghost || looks.hairdo == bald) return;  // the others bring their whole heads along
    if (looks.folk == Looks::ogre) return flesh(brush.star(-2, -6, 37, 27, 11), looks.hair, -40, 30);
    if (looks.hairdo == wild)
        return flesh(brush.path("M-26 14 L-38 4 L-31 -2 L-43 -14 L-32 -18 L-38 -34 L-23 -31 L-20 -44 L-8 -35 L4 -45 L9 "
                                "-34 L24 -39 L23 -27 L37 -25 L29 -13 L36 -2 L26 8 Z"),
                     looks.hair, -44, 14);
    // A scarf leaves just one bun showing behind, with no loops, knots, tail or long hair.
    if (looks.folk == Looks::woman && looks.headgear == scarf)
        return flesh(brush.circle(-26, 12, 10), looks.hair, 2, 22);
    if (looks.hairdo == loops) brush.path("O-14 -35 8 O15 -35 8").stroke(ink, 9).stroke(looks.hair, 6.4);
    flesh(brush.path(knotsOf(looks)), looks.hair, -46, -10);
    // Turned only now, so that loops and knots stay still and just tail and long hair swing in the
    // wind. The scope at the top undoes it.
    brush.turn(stance.wind * 0.045);
    if (hasTail(looks))
        flesh(brush.path("M-6 -36 C-34 -52 -48 -20 -40 4 Q-38 20 -46 32 C-24 24 -22 -4 -14 -26 Z"), looks.hair, -46,
              40);
    if (isLong(looks))
        flesh(brush.path("M-26 -10 Q-30 24 -36 52 Q-24 50 -20 44 Q-6 54 16 42 Q28 24 25 -10 Z"), looks.hair, -40, 60);
}

void paintHead(Brush& brush, const Looks& looks, const Stance& stance) {
    paintFace(brush, looks, stance);
    // A hat or beard on a pig, monkey, monk or buddha isn't painted, because these four return
    // before those steps.
    if (looks.folk == Looks::pig) return paintPigsHead(brush, looks);
    if (looks.folk == Looks::monkey) return paintMonkeysHead(brush, looks);
    if (looks.folk == Looks::monk) return paintMonksHead(brush, looks);
    if (looks.folk == Looks::buddha) return paintBuddhasHead(brush, looks);
    paintWhiskers(brush, looks);
    flesh(brush.path(fringeOf(looks)), looks.hair, -34, 16);
    if (looks.hairdo == braids)
        flesh(brush.path("O-25 16 7 O-28 27 6.4 O-30 37 5.8 O-31 46 4.6 O27 14 6.4 O29 25 6 O29 35 5.4 O29 43 4.2"),
              looks.hair, 8, 50);
    brush.path("M-17 -17 Q-9 -25 2 -25").stroke(white.faded(0.25), 2.6);
    paintHeadgear(brush, looks);
}
