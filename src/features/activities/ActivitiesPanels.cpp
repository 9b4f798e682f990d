#include "features/activities/ActivitiesPanels.h"

#include "UI/Registry.h"
#include "features/activities/board/ZV_UIActivityBoard.h"
#include "features/activities/strip/ZV_UIActivityArea.h"
#include "scene/hud/UILayer_Main.h"
#include "features/activities/assistant/ZV_UIAssistant.h"
#include "features/activities/assistant/ZV_UIAssistantPage.h"
#include "game/DailyAwards.h"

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
    DailyAwards::provide(&assistantAwards);
    UILayer_Main::registerActivityStrip([]() -> ActivityStrip* { return ZV_UIActivityArea::object(); });
}

}  // namespace Zelvan
