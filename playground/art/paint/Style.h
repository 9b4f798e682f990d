// What all painters share: tints, chance, gilding and captions.
#pragma once

#include "playground/art/PictureList.h"
#include "playground/art/paint/Brush.h"

#include <algorithm>
#include <cmath>
#include <random>

// The same seed gives the same numbers on every machine.
class Chance {
public:
    explicit Chance(const std::string& seed);
    double between(double low, double high) { return low + (high - low) * (numbers_() / 4294967296.0); }
    int below(std::size_t count) { return int(numbers_() % count); }
    template <class List>
    const auto& among(const List& list) {
        return *std::next(std::begin(list), below(std::size(list)));
    }

private:
    std::mt19937 numbers_;
};

Colour tintOf(const Picture& picture, const Colour& otherwise);
Colour anyTintOf(const Picture& picture);  // its own, else one by chance

// The entry of a table that one of the picture's words names, or null.
template <class Table>
const typename Table::mapped_type* namedIn(const Table& table, const Picture& picture) {
    for (const std::string& word : picture.words)
        if (const auto found = table.find(word); found != table.end()) return &found->second;
    return nullptr;
}

// The places of "via=X,Y,X,Y…", counted from the lower left as the game does.
std::vector<Spot> spotsVia(const Picture& picture);

double timeOf(const Picture& picture);  // from 0 to below 1 through an animation
double waveOf(const Picture& picture);  // once from 0 over 1 and -1 to 0
double shortSide(const Brush& brush);
Spot middleOf(const Brush& brush);

Paint gilding(double top, double bottom);
Paint shading(const Colour& colour, double top, double bottom);

// From here on the middle is at (0, 0), and a square of 100 fills that share of the picture.
void centre(Brush& brush, double share = 1);
void turnToSide(Brush& brush, const Picture& picture);  // what points right then points where the words say

void softLight(Brush& brush, Spot middle, double halfWidth, double halfHeight, const Colour& colour);
void twinkle(Brush& brush, Spot middle, double radius, const Colour& colour);
void luckyCloud(Brush& brush, Spot middle, double width, const Colour& colour);
void closeSign(Brush& brush, Spot middle, double radius, bool isLit);

// Light letters with a dark edge, as large as fit.
void write(Brush& brush, const std::string& words, Spot middle, double width, double height,
           const Colour& colour = paleGold);
void writeCaption(Brush& brush, const Picture& picture, const Colour& colour = paleGold);  // in the middle
void writeBelow(Brush& brush, const Picture& picture);
double heightBelow(const Brush& brush);  // of what that writes
