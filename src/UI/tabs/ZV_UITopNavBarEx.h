// A top bar with values in its cells, such as how much money the player has.
#pragma once

#include "UI/tabs/ZV_UITopNavBar.h"

namespace Zelvan {

class ZV_UITopNavCellEx;

class ZV_UITopNavBarEx : public ZV_UITopNavBar {
public:
    ZV_UITopNavBarEx();

    using ZV_UITopNavBar::addNavCell;
    void addNavCell(const std::string& iconSheet, const std::string& iconFrame, const std::string& description,
                    const std::string& value, int tag);
    // It shows a figure of the player's as it changes: key::player_fame.
    void addFigureCell(const std::string& iconSheet, const std::string& iconFrame, const std::string& description,
                       const char* figure);
    void addMoneyCells();
    // Of the first cell with this tag. Short: 12万 for 123456.
    void setDescByTag(int tag, const std::string& text);
    void setValueByTag(int tag, const std::string& text, bool isShort);

    void config() override;

private:
    ZV_UITopNavCellEx* cellByTag(int tag) const;
};

}  // namespace Zelvan
