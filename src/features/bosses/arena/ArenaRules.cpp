#include "features/bosses/arena/ArenaRules.h"

#include "core/Text.h"

namespace Zelvan {

namespace {
constexpr int minute = 60, day = 86400, tenThousand = 10000;
}

int neededCDIngot(int secondsLeft) {
    return secondsLeft <= 0 ? 0 : int((secondsLeft + 1LL) / minute + 1);
}

std::string arenaAwardText(int ranking, int coins, int fame, bool isPending) {
    const std::string copper = coins <= tenThousand ? std::to_string(coins) : formatText("%d万", coins / tenThousand);
    const char* suffix = isPending ? " 领取时间" : "";
    if (fame == 0) return formatText("您的排名%d:奖励%s铜钱%s", ranking, copper.c_str(), suffix);
    return formatText("您的排名%d:奖励%s铜钱,%d声望%s", ranking, copper.c_str(), fame, suffix);
}

std::string arenaAwardDay(long long secondsLeft) {
    if (secondsLeft >= 2 * day) return "后天";
    return secondsLeft >= day ? "明天" : "";
}

}  // namespace Zelvan
