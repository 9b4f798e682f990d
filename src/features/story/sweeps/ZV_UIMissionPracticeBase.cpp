#include "features/story/sweeps/ZV_UIMissionPracticeBase.h"

#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "features/story/sweeps/ZV_UIMissionPracticeBaseContent.h"
#include "features/story/sweeps/ZV_UIMissionPracticeBaseNavBar.h"
#include "game/bag/RoleList.h"
#include "protocol/Module_Player.h"
#include "protocol/Module_Quest.h"
#include "protocol/PlayerFigures.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene.h"

#include <utility>

namespace Zelvan {

ZV_UIMissionPracticeBase::ZV_UIMissionPracticeBase(ZV_UIMissionPracticeBaseContent* content)
    : StaminaPanel(ZV_UIMissionPracticeBaseNavBar::object(), content) {}

ZV_UIMissionPracticeBaseContent* ZV_UIMissionPracticeBase::getContent() const {
    return static_cast<ZV_UIMissionPracticeBaseContent*>(content_);
}

void ZV_UIMissionPracticeBase::appearDidFinish() {
    getContent()->showPlaceholder();
    askServer();
}

void ZV_UIMissionPracticeBase::askServer() {
    Module_Player::_instance()->sendGet_buy_power_data();
    Module_Player::_instance()->sendUpdate_player_data(box<unsigned char>(figure::power));
    requestRoleList();
}

IntervalAction* ZV_UIMissionPracticeBase::disappearAnimate(UIAnimateTag_) {
    return call(this, &ZV_UIMissionPracticeBase::closed);
}

// The log has told of the experience already; quests may have come along.
void ZV_UIMissionPracticeBase::closed() {
    stopServer();
    if (ZVScene* scene = currentScene()) scene->setMainRoleExp(0);
    Module_Quest::_instance()->sendTown_quest_show();
}

// Also when the panel goes with its scene: nobody would see the stamina being spent.
void ZV_UIMissionPracticeBase::onExit() {
    stopServer();
    StaminaPanel::onExit();
}

void ZV_UIMissionPracticeBase::stopServer() {
    if (!std::exchange(isStopped_, true)) getContent()->requestStop();
}

}  // namespace Zelvan
