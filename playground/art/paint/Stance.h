// How a figure holds itself in one frame. It faces right, in a frame of 200 with its feet at (0, 0).
#pragma once

#include "playground/art/PictureList.h"
#include "playground/art/paint/Brush.h"

// Angles are 0 straight down and grow forward.
struct Limb {
    double upper, lower;
};

struct Stance {
    Limb nearLeg{-0.14, -0.14}, farLeg{0.16, 0.05}, nearArm{-0.25, 0.5}, farArm{0.3, 0.6};
    double weapon = 1.15;  // where it points
    double lean = 0, forward = 0, breath = 0;
    double wind = 0;    // sways hair and hems
    double stride = 0;  // from -1 to 1 while walking
    double strike = 0;  // -1 drawn back, 1 struck
    double fallen = 0;  // 1: lies on the ground
    bool areEyesShut = false;
};

Stance stanceOf(const Picture& picture);
Spot endOf(Spot start, double angle, double length);

// From here on the feet are at (0, 0), and a figure of that size fills the picture.
void standOnGround(Brush& brush, double width, double height);
// A limb or tail with a dark edge.
void limb(Brush& brush, const std::vector<Spot>& joints, double width, const Colour& colour);
// Fills the current shape, lit from above, with a dark edge.
void flesh(Brush& brush, const Colour& colour, double top, double bottom);
// The red of a blow taken, and the trail of one dealt.
void paintBlow(Brush& brush, const Picture& picture, const Stance& stance, const Colour& tint);
