#include "features/story/quests/ZV_UIQuest.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/panels/FullScreen.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "features/story/quests/ZV_UIQuestContent.h"
#include "features/story/quests/ZV_UIQuestNavBar.h"
#include "protocol/Module_Quest.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
constexpr int givenUp = 1;
}  // namespace

ZV_UIQuest::ZV_UIQuest() {
    const Size screen = getVirtualContentSize();
    setContentSize(screen);
    setAnchorPoint(bottomLeft);
    bar_ = place(autoreleased(new ZV_UIQuestNavBar), topLeft, 0, screen.height, this);
    content_ = place(autoreleased(new ZV_UIQuestContent), topCenter, screen.width / 2,
                     screen.height - bar_->getHeight(), this);
}

void ZV_UIQuest::loadUIFace() {
    bar_->loadUIFace();
    content_->loadUIFace();
    shrinkToScreen(content_);
    scalePanel(this);
}

void ZV_UIQuest::appearDidFinish() {
    Module_Quest::_instance()->sendTown_quest_show();
}

// The town's marks and its tracker follow what was given up here.
IntervalAction* ZV_UIQuest::disappearAnimate(UIAnimateTag_ tag) {
    if (!worldValue(key::autoQuest)) Module_Quest::_instance()->sendTown_quest_show();
    return ZVContentPlaneBase::disappearAnimate(tag);
}

void ZV_UIQuest::asyncProcessDispatch(int, Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::quest::giveup_quest) return async_handle_giveup_quest(reply);
    content_->asyncProcessData(reply, tag);
}

void ZV_UIQuest::async_handle_giveup_quest(Dictionary* reply) {
    if (numOf(reply, "result") == givenUp) content_->handle_giveup_quest(numOf(asked(), "quest_id"));
}

}  // namespace Zelvan
