// A won fight in a dungeon: the experience of each role, and what the monsters dropped.
#pragma once

#include "battle/results/FightResultWindow.h"

namespace Zelvan {

class ZV_UIMissionSuccessWindows : public FightResultWindow {
public:
    void config() override;
    void loadUIFace() override;

    void addRoleCell(const std::string& name, int exp, int skill);
    void addGoodsCell(int itemId, int copies);  // nothing for an unknown item
    void showPlaceholder();                     // in place of the goods

private:
    ZVUIBase* goodsRow_ = nullptr;  // children
    Label* placeholder_ = nullptr;
    int roles_ = 0, goods_ = 0;
};

}  // namespace Zelvan
