#include "features/story/quests/ZV_UIQuestNavBar.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "core/Values.h"
#include "engine/text/Label.h"
#include "features/story/quests/ZV_UIQuestContent.h"

namespace Zelvan {

namespace {
enum { acceptedTouched = 30, acceptableTouched = 31 };
constexpr Color3 dimmed(150, 110, 60);

void tellLog(ZV_UIQuestContent::Tab tab) {
    ZVUIController::_instance()->asyncProcessDispatch(panel::quest, record({{"type", box(int(tab))}}),
                                                      ZV_UIQuestContent::tabChosen);
}
}  // namespace

void ZV_UIQuestNavBar::loadUIFace() {
    ZV_UITopNavBarEx::loadUIFace();
    setLeftButton("ui_quest", "导航_任务.png");
    setCloseButton("ui_common", "关闭.png");
    accepted_ = addTab("已接任务", acceptedTouched);
    acceptable_ = addTab("可接任务", acceptableTouched);
    showChosen(accepted_);
}

void ZV_UIQuestNavBar::showChosen(ZVButton* chosen) {
    selectOnly({accepted_, acceptable_}, chosen);
    for (ZVButton* tab : {accepted_, acceptable_}) {
        tab->getString()->setColor(tab == chosen ? white : dimmed);
        tab->setEnableTouch(tab != chosen);
    }
}

void ZV_UIQuestNavBar::ZVOnTouch(Object* data, int tag) {
    ZV_UITopNavBarEx::ZVOnTouch(data, tag);
    if (tag == acceptedTouched) event_received();
    if (tag == acceptableTouched) event_canreceive();
}

void ZV_UIQuestNavBar::onTouchClose(void*) {
    closeAllPanels();
}

void ZV_UIQuestNavBar::event_received() {
    showChosen(accepted_);
    tellLog(ZV_UIQuestContent::acceptedTab);
}

void ZV_UIQuestNavBar::event_canreceive() {
    showChosen(acceptable_);
    tellLog(ZV_UIQuestContent::acceptableTab);
}

}  // namespace Zelvan
