#include "features/story/missions/Provisions.h"

#include "UI/Hints.h"
#include "core/Values.h"
#include "core/WorldKeys.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int fewGrids = 3, tooFewIngots = 51;
}

int stamina() {
    const long long sum = 0LL + worldNum(key::player_power) + worldNum(key::player_extra_power);
    return int(std::clamp<long long>(sum, 0, std::numeric_limits<int>::max()));
}

bool tellsOffer(Dictionary* buyPowerReply) {
    return numOf(buyPowerReply, "result") != tooFewIngots;
}

void askIfBagFull(const std::string& question, std::function<void()> go) {
    Object* freeGrids = worldValue(key::player_pack_empty_num);
    if (freeGrids && numOf(freeGrids) <= fewGrids) return askOk(question, std::move(go));
    go();
}

void askBeforeSweep(std::function<void()> go) {
    askIfBagFull("背包所剩空间不多，是否开始扫荡？", std::move(go));
}

}  // namespace Zelvan
