// What the chosen weapon shall become.
#pragma once

#include "features/bag/reforge/SourceAttackItemInfo.h"
#include "features/bag/reforge/WeaponPicker.h"

namespace Zelvan {

class ZV_UIConvertableItem : public WeaponPicker {
public:
    ZV_UIConvertableItem() : WeaponPicker("可转物品.png", left) {}

    void updateTargetItems(const SourceAttackItemInfo::Targets& targets);
};

}  // namespace Zelvan
