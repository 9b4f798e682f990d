#include "features/fate/souls/SoulRules.h"

#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "game/SoulText.h"
#include "game/ZVCommonFunctions.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int stonesByQuality[] = {0, 1, 3, 9};
constexpr int bestPricedQuality = 3;
constexpr int freeRerolls = 3, coinsPerReroll = 10000, ingotsPerReroll = 10;
constexpr int catalogue[] = {2, 5, 8, 47, 62, 77};

constexpr struct Weapon {
    int job;
    const char* word;
    bool hasSheetForSixth;
} weapons[] = {{1, "拳套", true}, {2, "剑", false}, {3, "弓", false}, {5, "长兵", true}, {6, "法杖", true}};

const char* groupOf(const Weapon& weapon, int position) {
    if (position < 4) return "0_3";
    if (!weapon.hasSheetForSixth) return "4_6";
    return position == 6 ? "6" : "4_5";
}
}  // namespace

Dictionary* kindOfSoul(Dictionary* soul) {
    return SoulText::getSoulItemInfo(numOf(soul, "soul_id"));
}

int soulQuality(Dictionary* kind) {
    return numOf(kind, "soul_quality_id");
}

Color3 soulColour(Dictionary* kind) {
    return ZVCommonFunctions::soulNameColorByQuality(soulQuality(kind));
}

std::string soulSheet(Dictionary* kind) {
    if (!kind) return "";
    const std::string origin = textOf(kind, "origin_name");
    return "soul_" + (origin.empty() ? textOf(kind, "name") : origin);
}

bool hasLine(Dictionary* soul, int line) {
    return numOf(soul, formatText("location_%d_attribute_id", line)) > 0;
}

int stonesForSale(int quality) {
    return itemAt(stonesByQuality, quality);
}

void LineLocks::toggle(int line) {
    const bool wasLocked = has(line);
    const auto place = std::ranges::find(lines, wasLocked ? line : 0);
    if (place != lines.end()) *place = wasLocked ? 0 : line;
}

std::string RerollPrice::text() const {
    if (freeLeft > 0) return formatText("今日还可免费洗炼%d次", freeLeft);
    if (ingots > 0) return formatText("本次洗炼消耗%d元宝, %d铜钱", ingots, coins);
    return formatText("本次洗炼消耗%d灵石, %d铜钱", stones, coins);
}

RerollPrice rerollPrice(int quality, int locks, int times, int rerollsToday, int stonesHeld) {
    if (rerollsToday < freeRerolls) return {.freeLeft = freeRerolls - std::max(rerollsToday, 0)};
    const int factor = (1 + locks) * times;
    const int stones = stonesByQuality[std::clamp(quality, 0, bestPricedQuality)] * factor;
    if (stonesHeld < stones) return {.ingots = ingotsPerReroll * factor, .coins = coinsPerReroll * factor};
    return {.stones = stones, .coins = coinsPerReroll * factor};
}

std::vector<int> soulsOnOffer(int towerKey) {
    std::vector<int> offers;
    for (int number = 1; const int soulId : catalogue)
        if (number++ < towerKey && SoulText::getSoulItemInfo(soulId)) offers.push_back(soulId);
    return offers;
}

WeaponPicture weaponPicture(int job, int position) {
    const Weapon* weapon = std::ranges::find(weapons, job, &Weapon::job);
    if (weapon == std::end(weapons)) return {};
    return {formatText("ui_soul_%s_%s", weapon->word, groupOf(*weapon, position)),
            formatText("%s_%d.png", weapon->word, position)};
}

}  // namespace Zelvan
