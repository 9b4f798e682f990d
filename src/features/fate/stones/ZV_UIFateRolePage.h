// One role in the fate window, amid the ring of his eight slots.
#pragma once

#include "features/fate/stones/FateCellPanel.h"

namespace Zelvan {

class ZV_UIFateRolePage : public FateCellPanel {
public:
    ZV_UIFateRolePage();

    void setRole(int playerRoleId);  // once
    void setFateList(Dictionary* list, int canWearNumber);

    void config() override;
    void loadUIFace() override;
    void ZVOnDbTouch(Object* data, int tag) override;

private:
    void buildRoleCells();

    Node* figure_ = nullptr;  // child
};

}  // namespace Zelvan
