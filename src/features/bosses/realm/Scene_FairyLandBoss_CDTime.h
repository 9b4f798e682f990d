// The minutes and seconds that are left to fight the realm's boss.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

class ZV_UINumber;

class Scene_FairyLandBoss_CDTime : public ZVUIBase {
public:
    Scene_FairyLandBoss_CDTime();
    static Scene_FairyLandBoss_CDTime* object();

    void setTime(int seconds);  // shown from the next tick on

    void config() override;
    void initControls() override;

private:
    void updateTime(float);

    ZV_UINumber *minutes_ = nullptr, *seconds_ = nullptr;  // children
    int left_ = 0;
    long long end_ = 0;
};

}  // namespace Zelvan
