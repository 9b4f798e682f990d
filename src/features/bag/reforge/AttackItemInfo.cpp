#include "features/bag/reforge/AttackItemInfo.h"

#include "UI/Build.h"
#include "core/Values.h"
#include "game/ItemRules.h"
#include "game/items/ZVGoodsConfig.h"
#include "game/tables/GameRows.h"

namespace Zelvan {

AttackItemInfo::AttackItemInfo(int itemId, int upgradeLevel)
    : itemId_(itemId), level_(ZVGoodsConfig::levelStringByLevel(upgradeLevel)) {}

std::string AttackItemInfo::getItemName() const {
    return itemName(itemId_);
}

int AttackItemInfo::getItemQuality() const {
    return numOf(itemRow(itemId_), "quality");
}

std::string AttackItemInfo::getFirstJob() const {
    return ZVGoodsConfig::jobNameById(itemAt(jobsOfItem(itemRow(itemId_)), 0));
}

Color3 getItemColor(int quality) {
    constexpr int purple = 4, gold = 5;
    if (quality == purple) return {255, 0, 255};
    return quality == gold ? Color3(200, 150, 100) : white;
}

}  // namespace Zelvan
