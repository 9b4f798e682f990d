// A fate stone as the server's record and the tables (FateTables) describe it, and the rules of merging two.
#pragma once

#include "core/Names.h"
#include "engine/objects/Dictionary.h"

#include <string>
#include <vector>

namespace Zelvan {

struct FateStone {
    // Experience stones are only ever absorbed. Heaven stones at the top level absorb two kinds to wake attributes.
    enum Quality { experienceQuality = 6, heavenQuality = 8 };
    static constexpr int kilometerFire = 52;  // an experience stone for stones above level 5

    FateStone() = default;
    explicit FateStone(Dictionary* record);

    static int plainKind(int fateId) { return fateId > 1000 ? fateId / 1000 : fateId; }
    // Of a stone that the player doesn't own yet.
    static Dictionary* sampleRecord(int fateId, int level);

    int id = 0, kind = 0, level = 0, experience = 0;
    std::vector<int> activated;  // kinds
    int quality = 0, money = 0;
    unsigned colour = 0;
    std::string name;
};

// Of two stones, `a` is the one that was dragged onto the other.
bool absorbs(const FateStone& a, const FateStone& b);
bool isFateReachTop(const FateStone& a, const FateStone& b);
std::string mergeRefusal(const FateStone& a, const FateStone& b);  // "" when they may merge

long long experienceGiven(const FateStone& absorbed);
std::string mergeQuestion(const FateStone& absorbing, const FateStone& absorbed, int newLevel);

}  // namespace Zelvan
