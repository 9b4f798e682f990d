// The arena's prices and wordings.
#pragma once

#include <string>

namespace Zelvan {

int neededCDIngot(int secondsLeft);  // ingots

std::string arenaAwardText(int ranking, int coins, int fame, bool isPending);
// "明天" or "后天"; empty within the last day, which is counted down.
std::string arenaAwardDay(long long secondsLeft);

}  // namespace Zelvan
