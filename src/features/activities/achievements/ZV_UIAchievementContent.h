// All achievements, in pages that turn upwards.
#pragma once

#include "UI/lists/PagedList.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "features/activities/achievements/Achievements.h"

namespace Zelvan {

class ZV_UIAchievementContent : public ZVContentPlaneBase {
public:
    ZV_UIAchievementContent();

    void show(std::vector<Achievement> achievements);

    void config() override;
    void loadUIFace() override;

private:
    void fillPage(ZVContentPlaneBase* page, int first, int count) const;

    std::vector<Achievement> achievements_;
    Ref<PagedList> pages_;
};

}  // namespace Zelvan
