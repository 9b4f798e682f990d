// One role's six worn pieces in the upgrade window. One of them is chosen, and stays so as long as he wears it.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <vector>

namespace Zelvan {

class ZVButton;
class ZV_UITextSprite;

class ZV_UIUpgradeEquipPage : public ZVContentPlaneBase {
public:
    static constexpr int pieceChosen = 109;  // the window gets the piece's record under this tag

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    struct Slot {
        ZVButton* button;  // child, with the next three on it
        ZVUIBase* icon;
        ZV_UITextSprite *name, *level;
        Ref<Dictionary> piece;  // null: empty
    };

    void addSlot();
    void emptySlots();
    void set_upgrade_item_info(Dictionary* piece);
    void hilight_first_cell();
    void event_cell(int index);
    void async_handle_role_eq(Dictionary* reply);

    std::vector<Slot> slots_;
    int selected_ = -1;
    ZVUIBase* marker_ = nullptr;  // child
};

}  // namespace Zelvan
