// One of the two servers that fight the realm's boss: its players, its share of the damage, a mark when it leads.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UINumber;
class ZV_UITextSprite;

class Scene_FairyLandBoss_FightTeam : public ZVContentPlaneBase {
public:
    Scene_FairyLandBoss_FightTeam();
    static Scene_FairyLandBoss_FightTeam* object();

    void refresh_current_info(Dictionary* server);
    void show_lead(bool leads) { leadMark_->setVisible(leads); }

    void config() override;
    void initControls() override;

private:
    // Children; the share, in tenths of a per cent, stands on a plate.
    ZV_UITextSprite* info_ = nullptr;
    ZVUIBase* leadMark_ = nullptr;
    ZV_UINumber* share_ = nullptr;
};

}  // namespace Zelvan
