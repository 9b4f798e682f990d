// Which of his weapons the player wants to reforge.
#pragma once

#include "features/bag/reforge/SourceAttackItemInfo.h"
#include "features/bag/reforge/WeaponPicker.h"

namespace Zelvan {

class ZV_UIConvertItem : public WeaponPicker {
public:
    ZV_UIConvertItem() : WeaponPicker("转换物品.png", right) {}

    void updateSourceAttackItems(const std::vector<Ref<SourceAttackItemInfo>>& sources);

private:
    Label* nothing_ = nullptr;  // in the list
};

}  // namespace Zelvan
