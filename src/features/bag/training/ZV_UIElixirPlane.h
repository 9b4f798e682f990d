// Elixirs, in the role bag: how many of each grade the role has taken, and one more from the bag or for ingots.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "features/bag/training/ElixirRules.h"

#include <array>
#include <map>
#include <vector>

namespace Zelvan {

class ZVButton;
class ZVProgressBar;
class ZV_UIRoleBag;

class ZV_UIElixirPlane : public ZVContentPlaneBase {
public:
    void askFor(int playerRoleId);
    void countTaken(int itemId, int playerRoleId);

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    struct Record {
        int itemId, type, grade, times, number, gridId, ingot;
    };
    struct Tab {
        ZVButton *normal, *selected;
    };
    struct Row {
        ZVUIBase* icon;
        Label* name;
        ZVProgressBar* progress;
        ZVButton* plus;
    };

    void addTabs();
    Row addRow(int index, Node* page);
    void clearRow(const Row& row);
    void setRecord(const Record& elixir);
    void showRecords();

    void onTouchSetTabSel(int tab);
    void onTouchUse(int itemId);
    void useFromBag(const Record& elixir, ZV_UIRoleBag* bag);
    void askToBuy(const Record& elixir);

    void async_handle_records(Dictionary* reply);
    void async_handle_direct_use(Dictionary* reply);

    int playerRoleId_ = 0, tab_ = 0;
    std::map<int, Record> elixirs_;  // by item id
    bool tabChosen_ = false;         // for that role, since the player has opened this

    std::vector<Tab> tabs_;                   // children
    std::array<Row, elixir::grades> rows_{};  // in the scroll
};

}  // namespace Zelvan
