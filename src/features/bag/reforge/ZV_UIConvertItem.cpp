#include "features/bag/reforge/ZV_UIConvertItem.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "engine/text/Label.h"
#include "features/bag/reforge/ZVUIListBase.h"
#include "features/bag/reforge/ZV_UIChangeAttackItem.h"

namespace Zelvan {

namespace {
ZVUIListBase::Row rowFor(SourceAttackItemInfo* weapon) {
    const std::string &role = weapon->getRoleName(), &job = weapon->getJobName();
    return {{role.empty() ? "背包" : role, job.empty() ? weapon->getFirstJob() : job, weapon->getItemName(),
             weapon->getItemLevel()},
            weapon};
}

void choose(AttackItemInfo* weapon) {
    if (auto* window = openPanel<ZV_UIChangeAttackItem>(panel::changeAttackItem))
        window->onSourceItemChanged(static_cast<SourceAttackItemInfo*>(weapon));
}
}  // namespace

void ZV_UIConvertItem::updateSourceAttackItems(const std::vector<Ref<SourceAttackItemInfo>>& sources) {
    std::vector<ZVUIListBase::Row> rows;
    for (const auto& source : sources) rows.push_back(rowFor(source.get()));
    list()->updateListItems({{"角色", 50}, {"职业", 32}, {"武器名称", 52}, {"装备等级", 0}}, rows, choose);
    if (!nothing_)
        nothing_ = place(label("没有可转换的装备物品", 20, ZVUIListBase::titleColour), center, list()->getWidth() / 2,
                         list()->getHeight() / 2, list());
    nothing_->setVisible(rows.empty());
}

}  // namespace Zelvan
