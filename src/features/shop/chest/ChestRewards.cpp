#include "features/shop/chest/ChestRewards.h"

#include "core/Values.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int iconsOfAnAward = 5, mostIconsOfAnAward = 50;
constexpr std::size_t mostIcons = 250;
constexpr float small = 0.8f, large = 1;
}  // namespace

std::string chestFrame(int kind, bool isOpen) {
    constexpr const char* names[] = {"chest_copper", "chest_silver", "chest_gold"};
    const char* name = itemAt(names, kind - copperChest);
    return name ? std::string(name) + (isOpen ? "_open.png" : ".png") : "";
}

std::vector<ComingChest> comingChests(int day) {
    switch (day) {
        case 0: return {{copperChest, large}, {silverChest, small}};
        case 1: return {{silverChest, small}, {silverChest, large}};
        case 2: return {{silverChest, large}, {goldChest, small}};
        case 3: return {{goldChest, small}};
        default: return {};
    }
}

float todaysChestScale(int day) {
    return day == 1 || day == 3 ? large : small;
}

ChestRewards::ChestRewards(Dictionary* reply) {
    for (const Entry& entry : entriesOf(dictOf(reply, "sign_award_info"))) {
        Dictionary* award = dictOf(entry.value, "award_info");
        const int type = numOf(award, "type"), count = numOf(award, "count");
        if (type < 0 || type >= types || count < 1) continue;
        totals[std::size_t(type)] += count;
        const int icons = type == xianLing ? std::min(count, mostIconsOfAnAward) : iconsOfAnAward;
        flyingIcons.resize(std::min(flyingIcons.size() + std::size_t(icons), mostIcons), type);
    }
}

}  // namespace Zelvan
