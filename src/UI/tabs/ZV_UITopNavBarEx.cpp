#include "UI/tabs/ZV_UITopNavBarEx.h"

#include "UI/tabs/ZV_UITopNavCellEx.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"

namespace Zelvan {

ZV_UITopNavBarEx::ZV_UITopNavBarEx() {
    ZV_UITopNavBarEx::config();
}

void ZV_UITopNavBarEx::config() {
    ZV_UITopNavBar::config();
    setConstants({{"nav_x", 238}, {"nav_s", 20}});
}

void ZV_UITopNavBarEx::addNavCell(const std::string& iconSheet, const std::string& iconFrame,
                                  const std::string& description, const std::string& value, int tag) {
    ZV_UITopNavCellEx* cell = ZV_UITopNavCellEx::object();
    cell->setIcon(iconSheet, iconFrame);
    cell->setDesc(description);
    if (!value.empty()) cell->setValue(value, true);
    cell->setTag(tag);
    addNavCell(cell);
}

void ZV_UITopNavBarEx::addFigureCell(const std::string& iconSheet, const std::string& iconFrame,
                                     const std::string& description, const char* figure) {
    addNavCell(iconSheet, iconFrame, description, "", noTag);
    auto* cell = static_cast<ZV_UITopNavCellEx*>(getCells().back().get());
    watch(figure, cell, [cell](long long value) { cell->setValue(std::to_string(value), true); });
}

void ZV_UITopNavBarEx::addMoneyCells() {
    addFigureCell("ui_common", "铜钱.png", "铜钱", key::player_coins);
    addFigureCell("ui_common", "元宝.png", "元宝", key::player_ingot);
}

ZV_UITopNavCellEx* ZV_UITopNavBarEx::cellByTag(int tag) const {
    for (const auto& cell : getCells())
        if (cell->getTag() == tag) return dynamic_cast<ZV_UITopNavCellEx*>(cell.get());
    return nullptr;
}

void ZV_UITopNavBarEx::setDescByTag(int tag, const std::string& text) {
    if (ZV_UITopNavCellEx* cell = cellByTag(tag)) cell->setDesc(text);
}

void ZV_UITopNavBarEx::setValueByTag(int tag, const std::string& text, bool isShort) {
    if (ZV_UITopNavCellEx* cell = cellByTag(tag)) cell->setValue(text, isShort);
}

}  // namespace Zelvan
