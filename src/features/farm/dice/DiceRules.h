// The dice festival's rules: the combinations that a first roll may show, and the realm levels that unlock them.
#pragma once

#include "game/dice/DiceFaces.h"

#include <optional>

namespace Zelvan {

struct DiceCombination {
    const char *name, *icon, *rule;
    int coins;
    bool (*isShownBy)(const DiceFaces& faces);
};
extern const std::array<DiceCombination, 8> diceCombinations;  // each realm level unlocks the next

const DiceCombination* check_first_roll_award(const DiceFaces& faces, int level);  // the best, or null
DiceFaces sortedFaces(DiceFaces faces);                                            // the fours, then the others rising

struct RealmLevel {
    int level, requiredExp;
};
// The first of the table's levels that asks for at least so much, else its last.
std::optional<RealmLevel> realmLevelOf(Dictionary* levels, long long exp);

}  // namespace Zelvan
