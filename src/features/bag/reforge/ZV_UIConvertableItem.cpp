#include "features/bag/reforge/ZV_UIConvertableItem.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "features/bag/reforge/ZVUIListBase.h"
#include "features/bag/reforge/ZV_UIChangeAttackItem.h"

namespace Zelvan {

namespace {
void choose(AttackItemInfo* weapon) {
    if (auto* window = openPanel<ZV_UIChangeAttackItem>(panel::changeAttackItem)) window->onTargetItemChanged(weapon);
}
}  // namespace

void ZV_UIConvertableItem::updateTargetItems(const SourceAttackItemInfo::Targets& targets) {
    std::vector<ZVUIListBase::Row> rows;
    for (const auto& target : targets)
        rows.push_back({{target->getFirstJob(), target->getItemName(), target->getItemLevel()}, target});
    list()->updateListItems({{"职业", 50}, {"武器名称", 70}, {"装备等级", 80}}, rows, choose);
}

}  // namespace Zelvan
