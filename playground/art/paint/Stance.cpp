/*
 * Turns a picture's pose and step into a Stance, and holds helpers that draw a figure's parts and
 * its blows. stanceOf sets breath, wind and one arm first; then the pose's function overwrites
 * what it needs, and hit, squat and fall are laid on top, so the order counts. A pose that matches
 * no name keeps the resting values. paintBlow reads the strike that attack has set.
 */
#include "playground/art/paint/Stance.h"

#include "playground/art/Poses.h"
#include "playground/art/paint/Style.h"

namespace {
void walk(Stance& stance, const Picture& picture) {
    const double swing = waveOf(picture), lift = std::cos(2 * pi * timeOf(picture));
    // One of the two maxima is 0 at a time, so the legs take turns to bend: the near one while
    // lift is positive, the far one while it is negative.
    stance.nearLeg = {0.6 * swing, 0.6 * swing - 0.9 * std::max(lift, 0.0) - 0.1};
    stance.farLeg = {-0.6 * swing, -0.6 * swing - 0.9 * std::max(-lift, 0.0) - 0.1};
    stance.nearArm = {-0.2 - 0.55 * swing, 0.6 - 0.55 * swing};
    stance.farArm = {0.2 + 0.6 * swing, 1 + 0.6 * swing};
    stance.weapon = 1.35 - 0.2 * swing;
    stance.lean = 0.1;
    stance.wind = 2.5 + lift;
    stance.stride = swing;
}

void guard(Stance& stance, double wave) {
    stance.nearLeg = {-0.25, -0.55 - 0.06 * wave};
    stance.farLeg = {0.65 + 0.08 * wave, 0.05};
    stance.nearArm = {0.35, 1.5 + 0.08 * wave};
    stance.farArm = {0.9, 2};
    stance.weapon = 2.05 + 0.05 * wave;
    stance.lean = 0.06;
}

void attack(Stance& stance, const Picture& picture) {
    constexpr double strikes[] = {-0.3, -0.8, -1, 0.3, 1, 0.9, 0.55, 0.2};
    // The time must stay below 1 to keep within the table. 0.5 * 8 picks entry 4, the full blow,
    // after three entries of drawing back.
    const double strike = strikes[std::size_t(timeOf(picture) * std::size(strikes))];
    const double drawn = std::max(-strike, 0.0), struck = std::max(strike, 0.0);
    // Gives the legs, and the far arm unless there is a bow. What follows replaces the rest, and
    // the weapon needs the lean set before it.
    guard(stance, struck * 4);
    stance.strike = strike;
    stance.lean = 0.2 * strike;
    stance.forward = -8 * std::abs(strike);  // room for the weapon
    stance.wind = 3 * strike;
    const bool isThrust = picture.has("spear") || picture.has("bow");
    stance.nearArm =
        isThrust ? Limb{0.35 + 1.2 * strike, 1.6} : Limb{0.35 - 2.6 * drawn + 1.1 * struck, 1.5 + 2 * drawn};
    if (picture.has("bow")) {
        stance.farArm = {1.5, 1.55};
        stance.nearArm = {0.9 - 1.8 * drawn, 1.7};
    }
    stance.weapon = isThrust ? 1.6 + stance.lean : 2.05 + 1.9 * drawn - 0.6 * struck;
}

void sit(Stance& stance, bool rides) {
    stance.nearLeg = rides ? Limb{0.95, -0.1} : Limb{-1.35, 1.45};
    stance.farLeg = rides ? Limb{1.05, 0.2} : Limb{1.35, -1.45};
    stance.nearArm = {0, 1.2};
    stance.farArm = {0.3, rides ? 1.4 : -1.1};
    stance.forward = rides ? -9 : 0;
    stance.areEyesShut = !rides;
}
}  // namespace

Stance stanceOf(const Picture& picture) {
    // Reaches 1 at the last step: with 4 steps it is 0.25, 0.5, 0.75 and 1.
    const double wave = waveOf(picture), done = (picture.step + 1.0) / picture.steps;
    Stance stance;
    stance.breath = 1.3 * wave;
    stance.wind = std::cos(2 * pi * timeOf(picture));
    stance.nearArm.upper += 0.04 * wave;
    const std::string& pose = picture.pose;
    if (pose == "walk") walk(stance, picture);
    if (pose == "guard" || pose == "hit") guard(stance, wave);
    if (pose == "attack") attack(stance, picture);
    if (pose == "sit" || pose == "ride") sit(stance, pose == "ride");
    if (pose == "hit") {
        // With 3 steps this gives 0.71, 1 and 0.71, so even the first step shows the shock.
        const double shock = std::sin(pi * (picture.step + 1.0) / (picture.steps + 1));
        stance.lean = -0.32 * shock;
        stance.forward = -12 * shock;
        stance.wind = -3 * shock;
    }
    if (pose == "squat") {
        stance.nearLeg = {0.5 * done, -1.5 * done};
        stance.farLeg = {1.45 * done, -0.1 * done};
        stance.lean = 0.3 * done;
        stance.weapon += 0.5 * done;
    }
    if (pose == "fall") stance.fallen = done * done;
    stance.areEyesShut |= pose == "hit" || pose == "fall";
    return stance;
}

// An angle of 0 points down and pi / 2 to the right, as y grows downwards.
Spot endOf(Spot start, double angle, double length) {
    return {start.x + length * std::sin(angle), start.y + length * std::cos(angle)};
}

void standOnGround(Brush& brush, double width, double height) {
    brush.move(brush.width / 2, brush.height * groundLine).scale(std::min(brush.width / width, brush.height / height));
}

void limb(Brush& brush, const std::vector<Spot>& joints, double width, const Colour& colour) {
    brush.line(joints).stroke(ink, width + 2.6).stroke(colour, width);
}

void flesh(Brush& brush, const Colour& colour, double top, double bottom) {
    // Works on the shape already on the brush. The fill comes second and covers the inner half of
    // the stroke.
    brush.stroke(ink, 2.6).fill(Paint::down(top, bottom, {colour.lighter(0.22), colour, colour.darker(0.25)}));
}

void paintBlow(Brush& brush, const Picture& picture, const Stance& stance, const Colour& tint) {
    if (picture.pose == "hit" && picture.step < 2) brush.wash(Colour(0xff5030).faded(0.35));
    if (stance.strike < 0.8) return;
    // Rises from 0 at a strike of 0.8 to 0.9 at 1, so the trail fades with the blow.
    const Colour trail = tint.lighter(0.7).faded(stance.strike * 4.5 - 3.6);
    if (picture.has("bow")) return softLight(brush, {78, -78}, 22, 4, trail);
    brush.path("M30 -160 C104 -140 108 -66 66 -30 C90 -76 80 -128 30 -160 Z");
    brush.fill(Paint::down(-160, -30, {trail.faded(0.1), trail, trail}));
}
