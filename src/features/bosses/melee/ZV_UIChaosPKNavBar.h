// The melee's top bar: the player's best streak, his wins and his losses.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"
#include "features/bosses/melee/MeleeFights.h"

namespace Zelvan {

class ZV_UIChaosPKNavBar : public ZV_UITopNavBarEx {
public:
    // The counts only grow until the next melee: old fights tell theirs too.
    void async_handle_custom_navbar(const MeleeScore& score);
    void async_handle_custom_navclear();

    void loadUIFace() override;
    void onTouchClose(void*) override;

private:
    MeleeScore score_;
};

}  // namespace Zelvan
