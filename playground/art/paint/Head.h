// The looks of who walks on two legs, and the head that goes with them.
#pragma once

#include "playground/art/PictureList.h"
#include "playground/art/paint/Stance.h"

struct Looks {
    explicit Looks(const Picture& picture);

    enum Folk { man, woman, elder, ogre, ghost, pig, monkey, monk, buddha } folk;
    Colour robe, trim, sash, hair, complexion, eyes;
    int hairdo;  // the first three are left to chance, and each folk's own
    int headgear, whiskers;
    bool isAged;
    int tier;      // of the garment: the higher, the more splendid
    double build;  // 1: slender
    bool hasLongRobe() const { return folk != man && folk != ogre && folk != pig && folk != monkey; }
    std::string weapon;
};

// Both around (0, 0), for a face with a radius of 26.
void paintHairBehind(Brush& brush, const Looks& looks, const Stance& stance);
void paintHead(Brush& brush, const Looks& looks, const Stance& stance);
