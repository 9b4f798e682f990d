#include "features/farm/garden/GardenRules.h"

#include "core/Text.h"

#include <algorithm>

namespace Zelvan {

int cooldownPrice(int seconds) {
    constexpr int quarterHour = 15, pricePerQuarter = 5;
    const int minutes = std::max(seconds, 0) / 60;
    return (minutes + quarterHour - 1) / quarterHour * pricePerQuarter;
}

long long copperBagWorth(int playerLevel) {
    return playerLevel * 2000LL + 5000;
}

// Plots are improved in their order, so the first of the lowest level is found from the end.
LandUpgrade nextUpgrade(const std::vector<int>& levels, bool allOpen) {
    if (levels.empty()) return {};
    std::size_t index = levels.size() - 1;
    while (index > 0 && levels[index - 1] <= levels[index]) --index;
    if (levels[index] <= yellowLand) return {redLand, int(index)};
    if (levels[index] == redLand && allOpen) return {blackLand, int(index)};
    return {};
}

double landFactor(int level) {
    return level == redLand ? 1.2 : level == blackLand ? 1.4 : 1.0;
}

long long batchHarvest(long long perPlant, const std::vector<float>& factors) {
    long long sum = 0;
    for (const float factor : factors) sum = static_cast<long long>(float(sum) + float(perPlant) * factor);
    return sum;
}

const char* landBonusText(int level) {
    return level == redLand ? "(+20%)" : level == blackLand ? "(+40%)" : "";
}

std::string gainText(int pills, int bags) {
    return (pills > 0 ? formatText("经验丹 +%d", pills) : "") + (bags > 0 ? formatText(" 铜钱袋 +%d", bags) : "");
}

std::array<int, 3> pillPortions(int pills) {
    return {1, (pills + 2) / 3, pills};
}

}  // namespace Zelvan
