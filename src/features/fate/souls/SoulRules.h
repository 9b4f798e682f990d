// What souls cost and bring, and how their pictures are named. A soul is the server's "player_soul", its kind a row of
// the soul table (game/SoulText.h).
#pragma once

#include "core/Names.h"
#include "engine/geometry/Color3.h"

#include <array>
#include <string>
#include <vector>

namespace engine {
class Dictionary;
}

namespace Zelvan {

inline constexpr int soulPackCells = 16, weaponSockets = 6;

Dictionary* kindOfSoul(Dictionary* soul);  // null for one that the table lacks
int soulQuality(Dictionary* kind);
Color3 soulColour(Dictionary* kind);
std::string soulSheet(Dictionary* kind);   // "" without a kind
bool hasLine(Dictionary* soul, int line);  // 1 to 3
int stonesForSale(int quality);

// The lines that keep their values in a reroll, in the order in which the server is told; 0: a free place.
struct LineLocks {
    std::array<int, 2> lines{};

    bool has(int line) const { return lines[0] == line || lines[1] == line; }
    int count() const { return (lines[0] != 0) + (lines[1] != 0); }
    void toggle(int line);
};

struct RerollPrice {
    int freeLeft = 0;            // while there are some, the rest is 0
    int stones = 0, ingots = 0;  // ingots only when the stones don't suffice
    int coins = 0;

    std::string text() const;
};
RerollPrice rerollPrice(int quality, int locks, int times, int rerollsToday, int stonesHeld);

// What the exchange for stones has on offer: soul ids.
std::vector<int> soulsOnOffer(int towerKey);

// One layer of a weapon's picture: position 0 is the bare weapon, 1 to 6 what a filled socket adds. Empty names for
// a job without such pictures.
struct WeaponPicture {
    std::string sheet, frame;
};
WeaponPicture weaponPicture(int job, int position);

}  // namespace Zelvan
