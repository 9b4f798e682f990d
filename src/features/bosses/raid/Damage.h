// Who has hurt a boss how much, and how that reads.
#pragma once

#include "core/Names.h"

#include <string>
#include <vector>

namespace engine {
class Dictionary;
}

namespace Zelvan {

struct Damage {
    std::string nickname, serverName;
    long long hurt = 0;
    bool isOwn = false;
};
using Ranking = std::vector<Damage>;  // one entry a player, the greatest damage first

// The records of other players add up; of the player's own only the first counts.
Ranking worldRanking(Dictionary* reply);
Ranking realmRanking(Dictionary* reply);
int ownRank(const Ranking& ranking);  // from 1; 0 when he has done no damage

// "1万(1.23%)", with the share of the boss's health. The world boss's is never shown below one per cent.
std::string worldDamageText(long long hurt, long long maxHealth);
std::string realmDamageText(long long hurt, long long maxHealth);
double percentOf(long long hurt, long long maxHealth);  // 0 without a maximum
std::string realmNameOf(const Damage& damage);          // "二区-听雨"

int clampedInt(double value);

}  // namespace Zelvan
