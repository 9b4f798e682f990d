#include "features/activities/ActivitiesPanels.h"

#include "UI/ContentTypes.h"
#include "UI/Registry.h"
#include "features/activities/achievements/ZV_UIAchievement.h"
#include "features/activities/achievements/ZV_UIAchievementPage.h"
#include "features/activities/assistant/ZV_UIAssistant.h"
#include "features/activities/assistant/ZV_UIAssistantPage.h"
#include "features/activities/board/ZV_UIActivityBoard.h"
#include "features/activities/lantern/ZV_UILanternFestival.h"
#include "features/activities/newyear/ZV_UINewYearRed.h"
#include "features/activities/newyear/ZV_UINewYearRedRule.h"
#include "features/activities/newyear/ZV_UINewYearVisit.h"
#include "features/activities/strip/ZV_UIActivityArea.h"
#include "game/DailyAwards.h"
#include "scene/hud/UILayer_Main.h"

namespace Zelvan {

namespace {
struct AssistantAwards : DailyAwards {
    void check_can_receive_award(int completed, Dictionary* reply) override {
        ZV_UIAssistant::check_can_receive_award(completed, reply);
    }
} assistantAwards;
}  // namespace

void registerActivitiesPanels() {
    registerPanel<ZV_UIActivityBoard>(panel::activityBoard);
    registerPanel<ZV_UIAssistant>(panel::assistant);
    registerPanel<ZV_UIAssistantPage>(panel::assistantPage);
    registerPanel<ZV_UILanternFestival>(panel::lanternFestival);
    registerPanel<ZV_UINewYearVisit>(panel::newYearVisit);
    registerPanel<ZV_UINewYearRed>(panel::newYearRed);
    registerPanel<ZV_UINewYearRedRule>(panel::newYearRedRule);
    registerPanel<ZV_UIAchievement>(panel::achievement);
    registerPanel<ZV_UIAchievementPage>(panel::achievementPage);
    DailyAwards::provide(&assistantAwards);
    ZV_UIActivityArea::registerEntrances();
    UILayer_Main::registerActivityStrip([]() -> ActivityStrip* { return ZV_UIActivityArea::object(); });
}

}  // namespace Zelvan
