// Who walks on two legs, whole or as a portrait.
#include "playground/art/Poses.h"
#include "playground/art/paint/Creatures.h"
#include "playground/art/paint/Emblems.h"
#include "playground/art/paint/Head.h"
#include "playground/art/paint/Kinds.h"
#include "playground/art/paint/Style.h"

namespace {
// A straight leg reaches 2 * 25 down and the sole adds 5, so the hips stand 55 above the ground.
// The middle of the face is trunk and neck, 62, above the hips.
constexpr double legPart = 25, armPart = 17, sole = 5, trunk = 40, neck = 22;
constexpr Colour boots = 0x342c38;

// Where a weapon's emblem is held, how large it is, and where it points.
struct Grip {
    // In the emblem's own coordinates. Angles start at straight down and grow through the right to
    // straight up at pi, so 0.75 pi points up to the right.
    Spot at;
    double scale, angle = 0.75 * pi;
};
const std::map<std::string, Grip> grips = {{"sword", {{21, 79}, 0.56}}, {"spear", {{35, 65}, 0.88}},
                                           {"staff", {{30, 70}, 0.8}},  {"hammer", {{26, 76}, 0.6}},
                                           {"rod", {{36, 64}, 0.9}},    {"rake", {{30, 70}, 0.85}},
                                           {"bow", {{62, 38}, 0.66}},   {"fan", {{50, 84}, 0.46, pi}}};

bool isPole(const std::string& weapon) {
    return weapon == "staff" || weapon == "spear" || weapon == "rod" || weapon == "rake";
}

// An upright part counts in full, a slanted one by its cosine: both at 0 give 50, a thigh at pi /
// 2 leaves 25.
double heightOf(const Limb& leg) {
    return legPart * (std::cos(leg.upper) + std::cos(leg.lower));
}

// The body is drawn around its hips.
class Person {
public:
    Person(Brush& brush, const Picture& picture)
        : brush_(brush),
          looks_(picture),
          stance_(stanceOf(picture)),
          isArmed_(picture.pose != "sit" && picture.pose != "ride" && picture.kind != "portrait"),
          isAtRest_(picture.pose.empty() || picture.pose == "stand") {}

    // Taken from the leg that reaches lower, so that its foot touches the ground while the other
    // is lifted. Skirt and cape measure themselves by this too.
    double heightOfHips() const {
        const double floating = looks_.folk == Looks::ghost ? 6 + 2 * stance_.breath : 0;
        return std::max(heightOf(stance_.nearLeg), heightOf(stance_.farLeg)) + sole + floating;
    }
    const Stance& stance() const { return stance_; }
    const Colour& robe() const { return looks_.robe; }

    // From back to front, since later strokes cover earlier ones. The upper body comes in two
    // turns because legs and skirt must lie between the far arm and the chest; both turns need the
    // same lean and breath to match.
    void paint() {
        upperBody([&] {
            atHead([&] { paintHairBehind(brush_, looks_, stance_); });
            if (looks_.tier >= 3) cape();
            arm(stance_.farArm, 12, false);
        });
        if (looks_.folk != Looks::ghost) {
            leg(stance_.farLeg, 6, 0.2);
            leg(stance_.nearLeg, -6, 0);
        }
        skirt();
        upperBody([&] {
            chest();
            atHead([&] { paintHead(brush_, looks_, stance_); });
            arm(stance_.nearArm, -13, true);
        });
    }

private:
    template <class Draw>
    void upperBody(Draw draw) {
        const Brush::Scope scope(brush_);
        brush_.turn(stance_.lean).scale(1, 1 + stance_.breath / 70);
        draw();
    }

    template <class Draw>
    void atHead(Draw draw) {
        const Brush::Scope scope(brush_);
        // Takes back 30 percent of the lean, so the head stays more upright than the trunk: a lean
        // of 0.5 leaves it at 0.35.
        brush_.move(1, -trunk - neck).turn(-stance_.lean * 0.3);
        draw();
    }

    // Thigh and shin are chained from the hip by their angles. The boot is drawn around the foot
    // and follows only 85 percent of the shin's angle, which keeps the sole flatter.
    void leg(const Limb& bent, double x, double shade) {
        const Spot hip{x * looks_.build, 0}, knee = endOf(hip, bent.upper, legPart),
                                             foot = endOf(knee, bent.lower, legPart);
        const Colour cloth = looks_.folk == Looks::ogre ? looks_.complexion : looks_.robe.lighter(0.7);
        limb(brush_, {hip, knee, foot}, 11 * looks_.build, cloth.darker(0.1 + shade));
        const Brush::Scope scope(brush_);
        brush_.move(foot.x, foot.y).turn(-bent.lower * 0.85).scale(looks_.build, 1);
        flesh(brush_.path("M-6 -14 L6 -14 L6 -3 Q14 -2 13 5 L-6 5 Z"), boots.darker(shade), -14, 8);
        brush_.path("M-6 -13 L6 -13").stroke(looks_.trim.darker(shade), 2);
    }

    // The hem follows the legs: the one further back pulls the left edge, the one further forward
    // the right. With a build of 1, straight legs and no wind, the edges lie at -20 and 19.
    void skirt() {
        const bool isLong = looks_.hasLongRobe();
        // Stays 3 above the ground when the hips sink: at a hip height of 40, a long robe shrinks
        // from 45 to 37.
        const double length = std::min(isLong ? 45.0 : 27.0, heightOfHips() - 3), waist = 13 * looks_.build;
        const auto [back, front] = std::minmax(stance_.nearLeg.upper, stance_.farLeg.upper);
        const double left = -waist - 7 + 17 * std::sin(back) - stance_.wind, right = waist + 6 + 17 * std::sin(front);
        const auto panel = [&](double from, double to, double down) -> Brush& {
            return brush_.polygon({{-waist, -6},
                                   {waist, -6},
                                   {to * 0.86, down * 0.5},
                                   {to, down - 2},
                                   {to / 2, down + 1},
                                   {from / 2, down + 1},
                                   {from, down - 2},
                                   {from * 0.86, down * 0.5}});
        };
        if (looks_.folk == Looks::ghost) {
            panel(left - 6, right - 10, 52)
                .fill(Paint::down(0, 52, {looks_.robe, looks_.robe.faded(0.8), looks_.robe.faded(0)}));
            return;
        }
        // The lighter underskirt goes first and shows below the robe, which ends at 62 percent:
        // 27.9 of 45.
        if (isLong) flesh(panel(left, right, length), looks_.robe.lighter(0.6), 0, length);
        const double hem = isLong ? length * 0.62 : length;
        flesh(panel(left, right, hem), looks_.robe, -16, hem + 8);
        brush_.line({{left + 1, hem - 3}, {left / 2, hem - 0.5}, {right / 2, hem - 0.5}, {right - 1, hem - 3}})
            .stroke(looks_.trim, 2.6);
        // The loose end of the sash blows left with the wind. It passes the hem by 2 on a short
        // robe and by 7 on a long one of 45.
        const double tip = 3 - stance_.wind * 1.2, drop = std::min(hem + 7, length + 2);
        flesh(brush_.polygon({{-1, -4}, {8, -4}, {tip + 7, drop - 4}, {tip + 1, drop}, {tip - 4, drop - 4}}),
              looks_.sash, 0, drop);
    }

    void cape() {
        const Brush::Scope scope(brush_);
        // Drawn for 95 from shoulders to ground, which is 55 + 40 on straight legs; lower hips
        // shorten it, so that it stays off the ground.
        brush_.move(0, -trunk).turn(0.05 + stance_.wind * 0.06).scale(looks_.build, (heightOfHips() + trunk) / 95);
        flesh(brush_.path("M-14 0 Q-30 30 -36 76 Q-12 86 16 76 L12 0 Z"),
              looks_.tier == 5 ? gold : cinnabar.darker(0.2), 0, 90);
    }

    void chest() {
        const Brush::Scope scope(brush_);
        const bool isBare = looks_.folk == Looks::ogre;
        brush_.scale(looks_.build, 1);
        flesh(brush_.path("M-8 -42 L8 -42 Q17 -39 16 -28 L12 -2 L-12 -2 L-16 -28 Q-17 -39 -8 -42 Z"),
              isBare ? looks_.complexion : looks_.robe, -44, 4);
        if (isBare) {
            brush_.path("M-9 -24 Q-2 -19 3 -26 Q8 -19 13 -25").stroke(ink.faded(0.5), 1.2);
        } else {
            brush_.path("M-6 -41 L3 -29 L9 -41 Z").fill(looks_.complexion.darker(0.08));
            brush_.path("M-7 -41 L2 -28 M10 -41 Q4 -26 -6 -12").stroke(ink.faded(0.6), 5).stroke(looks_.trim, 3.6);
        }
        flesh(brush_.box(-13.5, -11, 27, 9, 2), looks_.sash, -11, -2);
        flesh(brush_.oval(3, -6.5, 3.6 / looks_.build, 3.6), gold, -10, -3);
    }

    // The cuff sits 12 along the forearm and the hand 18, so the hand shows beyond the sleeve. The
    // weapon is painted between the two, so that the hand closes over it.
    void arm(const Limb& bent, double x, bool isNear) {
        const Spot shoulder{x * looks_.build, -trunk + 7}, elbow = endOf(shoulder, bent.upper, armPart);
        const Spot cuff = endOf(elbow, bent.lower, armPart - 5), hand = endOf(elbow, bent.lower, armPart + 1);
        const Colour sleeve = (looks_.folk == Looks::ogre ? looks_.complexion : looks_.robe).darker(isNear ? 0 : 0.22);
        limb(brush_, {shoulder, elbow, cuff}, 10.5 * looks_.build, sleeve);
        // Of the two calls, just one draws the weapon. A sword goes to the near hand; a bow, or a
        // pole at rest, makes the right side true and so goes to the far one.
        if (isArmed_ && !looks_.weapon.empty() && isNear != (isPoleAtRest() || looks_.weapon == "bow")) weapon(hand);
        const double width = 5 * looks_.build;
        limb(brush_, {endOf(cuff, bent.lower + pi / 2, width), endOf(cuff, bent.lower - pi / 2, width)}, 3.4,
             looks_.trim);
        flesh(brush_.circle(hand.x, hand.y, 4.4 * looks_.build), looks_.complexion, hand.y - 6, hand.y + 12);
        if (looks_.tier >= 2 || looks_.folk == Looks::ogre)
            flesh(brush_.oval(shoulder.x * 1.15, shoulder.y - 1, 9, 6.5), looks_.tier >= 4 ? gold : steel,
                  shoulder.y - 8, shoulder.y + 6);
    }

    // Then it stands upright in the far hand, clear of the face.
    bool isPoleAtRest() const { return isPole(looks_.weapon) && isAtRest_; }

    void weapon(Spot hand) {
        const Grip& grip = grips.at(looks_.weapon);
        const double angle = isPoleAtRest() ? 2.98 : stance_.weapon;
        const Brush::Scope scope(brush_);
        // Works from the last step back: the grip moves to the origin, is scaled and turned there,
        // and lands on the hand. A sword points 0.75 pi in its emblem, so a wanted angle of 0.75
        // pi needs no turn.
        brush_.move(hand.x, hand.y).turn(grip.angle - angle).scale(grip.scale).move(-grip.at.x, -grip.at.y);
        paintEmblem(brush_, looks_.weapon, looks_.sash);
    }

    Brush& brush_;
    Looks looks_;
    Stance stance_;
    bool isArmed_, isAtRest_;
};

void paintWhole(Brush& brush, const Picture& picture) {
    Person person(brush, picture);
    const Stance& stance = person.stance();
    standOnGround(brush, picture.pose.empty() ? 130 : 200 * widthShareOf(picture), 200);
    {
        const Brush::Scope scope(brush);
        const double hips = picture.pose == "ride" ? 52 : person.heightOfHips();
        // Blends two poses: with `fallen` at 0 the hips keep their full height, at 1 they lie 26
        // above the ground and the body is turned back by 1.5, nearly a right angle.
        brush.move(stance.forward + 22 * stance.fallen, -hips + (hips - 26) * stance.fallen).turn(-1.5 * stance.fallen);
        person.paint();
    }
    paintBlow(brush, picture, stance, person.robe());
}

// From here on (0, 0) is the hips of a person whose face lies that far down and is that large.
void lookAtFace(Brush& brush, double down, double scale) {
    // The last move undoes the rise from hips to face, so that the scale works around the face and
    // not around the hips.
    brush.move(brush.width / 2, brush.height * down).scale(scale).move(0, trunk + neck);
}

void paintLikeness(Brush& brush, const Picture& picture, double down, double scale) {
    const Brush::Scope scope(brush);
    if (isCreature(picture)) return paintCreatureFace(brush, picture, {brush.width / 2, brush.height * down}, scale);
    lookAtFace(brush, down, scale);
    Person(brush, picture).paint();
}

void paintPortrait(Brush& brush, const Picture& picture) {
    const Colour tint = anyTintOf(picture);
    const double side = shortSide(brush), corner = picture.has("round") ? side : side / 9;
    {
        const Brush::Scope scope(brush);
        brush.inside(2, corner)
            .fill(
                Paint::around(middleOf(brush), side * 0.75, {tint.lighter(0.55), tint.darker(0.15), tint.darker(0.65)}))
            .clip();
        // At this scale a face with a radius of 26 spans 52 of 88, about three fifths of the
        // shorter side.
        paintLikeness(brush, picture, 0.5, side / 88);
    }
    brush.inside(2, corner).stroke(ink, 3.5).stroke(gilding(0, brush.height), 1.8);
    writeBelow(brush, picture);
}

// Head and shoulders rise from a round frame, which cuts off the rest.
void paintMedallion(Brush& brush, const Picture& picture, double scale) {
    const double radius = brush.width / 2 - 3, rim = radius * 0.09, inner = radius - rim;
    const Spot middle{brush.width / 2, brush.height - radius - 3};
    const auto frame = [&] {
        brush.circle(middle.x, middle.y, radius - rim / 2).stroke(ink, rim + 4);
        brush.stroke(gilding(middle.y - radius, middle.y + radius), rim);
    };
    brush.circle(middle.x, middle.y, inner);
    brush.fill(Paint::around({middle.x, middle.y - radius / 3}, radius * 1.2, {0xa4c8d4, 0x3c6c8c, 0x14283c}));
    frame();
    // Painted twice under two clips: first inside the circle, for the shoulders, then above its
    // middle, where the head may rise past the rim.
    for (const bool isAbove : {false, true}) {
        const Brush::Scope scope(brush);
        (isAbove ? brush.box(0, 0, brush.width, middle.y) : brush.circle(middle.x, middle.y, inner)).clip();
        paintLikeness(brush, picture, 54 * scale / brush.height, scale);
    }
    // Repaints just the lower half of the rim, which thus lies over the body, while the upper half
    // stays behind the head.
    brush.box(0, middle.y, brush.width, radius + 3).clip();
    frame();
}

void paintBust(Brush& brush, const Picture& picture) {
    // Laid out for 110 by 128, with the face 54 below the top. A brush of 220 by 200 gets the
    // smaller of 2 and 1.56, so the height still fits.
    const double scale = std::min(brush.width / 110, brush.height / 128);
    if (picture.has("medallion")) return paintMedallion(brush, picture, scale);
    if (picture.has("left")) brush.move(brush.width, 0).scale(-1, 1);
    paintLikeness(brush, picture, 54 * scale / brush.height, scale);
    // Full down to 78 percent of the height and gone at 96, so that the cut through the body has
    // no hard edge. The writing comes after, or it would fade too.
    brush.fade(Paint::down(brush.height * 0.78, brush.height * 0.96, {white, white.faded(0)}));
    writeBelow(brush, picture);
}
}  // namespace

Painters people() {
    return {{"man", paintWhole},    {"woman", paintWhole},       {"elder", paintWhole},  {"ogre", paintWhole},
            {"ghost", paintWhole},  {"pig", paintWhole},         {"monkey", paintWhole}, {"monk", paintWhole},
            {"buddha", paintWhole}, {"portrait", paintPortrait}, {"bust", paintBust}};
}
