// Name, level and health of the realm's boss. He has two lives: a yellow bar, and under it a red one for his rage.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVProgressBar;

class Scene_FairyLandBoss_BossInfo : public ZVContentPlaneBase {
public:
    enum Tag { hurtPush = 466, stateReply = 467 };

    Scene_FairyLandBoss_BossInfo();
    static Scene_FairyLandBoss_BossInfo* object();

    long long health() const { return health_; }
    long long max_health() const { return totalHealth_; }  // of both lives

    void config() override;
    void initControls() override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void async_handle_boss_info(Dictionary* reply);
    void async_handle_boss_hurt(Dictionary* push);
    void refresh_current_health();
    void set_hurt(int change);

    long long health_ = 0, fullHealth_ = 0, totalHealth_ = 0;
    // Children.
    Label *name_ = nullptr, *healthText_ = nullptr, *percent_ = nullptr;
    ZVProgressBar *activeBar_ = nullptr, *reserveBar_ = nullptr;
};

}  // namespace Zelvan
