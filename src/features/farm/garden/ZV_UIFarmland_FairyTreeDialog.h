// Feeds the fairy garden's experience pills to a partner: one, a third of them, or all.
#pragma once

#include "features/farm/garden/PartnerDialog.h"

#include <array>

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIFarmland_FairyTreeDialog : public PartnerDialog {
public:
    void config() override;
    void setDialogInfo(ZV_DLG_INFO* info) override;  // its data: the number of pills
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void addPillButtons();
    void showPills(int pills);
    void refresh_btn_num();
    bool showNewLevel(int role, int level);
    void partnerShown(int playerRoleId) override;

    void event_use_exp(int pills);

    void async_handle_player_role_info(Dictionary* reply);
    void async_handle_herbsseed(Dictionary* reply);
    void async_handle_usefairytreeexp(Dictionary* reply);

    // Children.
    std::array<ZVButton*, 3> pillButtons_{};
    ZV_UITextSprite* description_ = nullptr;
    Label* noPills_ = nullptr;

    int pills_ = 0;
};

}  // namespace Zelvan
