// The player's fights in the melee: the coming one, then those that are over, the newest first.
#pragma once

#include "core/Names.h"

#include <string>
#include <vector>

namespace engine {
class Object;
}

namespace Zelvan {

struct MeleeScore {
    int bestStreak = 0, wins = 0, losses = 0;
};
MeleeScore meleeScoreOf(Object* fields);

struct MeleeFight {
    enum Status { over, ready, begun };

    int status = over;
    int roleId = 0, foeRoleId = 0;
    std::string foeName{};
    int fame = 0, coins = 0;
    bool isWon = false;
    int reportId = 0;   // 0 until it is fought
    int startTime = 0;  // of the server
};
using MeleeFights = std::vector<MeleeFight>;

MeleeFights fightsOnJoining(Object* list);
// The news are a fight that is over, which takes the place of the first, and perhaps the next one. False, and nothing
// changes, when they are anything else.
bool takeMeleeNews(MeleeFights& fights, Object* news);

long long secondsUntil(const MeleeFight& fight, long long now);
std::string meleeCountdownText(long long seconds);

}  // namespace Zelvan
