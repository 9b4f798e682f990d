// The rows of those who may inherit. A touch on one makes him the receiver in the inheritance window.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UIDialogScrollContent : public ZVContentPlaneBase {
public:
    static constexpr float width = 406, columnWidth = 136, top = 400;

    // All of a "player_role_list" but the giver. Only the first list counts: the rows stay still under the finger.
    void showRoles(Dictionary* roles, int giver);

    void ZVOnTouch(Object* data, int tag) override;

private:
    void updateCellInfoPanelName(Object* role, float y);

    bool filled_ = false;
};

}  // namespace Zelvan
