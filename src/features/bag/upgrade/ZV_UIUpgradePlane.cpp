#include "features/bag/upgrade/ZV_UIUpgradePlane.h"

#include "UI/Build.h"
#include "UI/panels/FullScreen.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "features/bag/upgrade/ZV_UIUpgradePlaneMainContent.h"
#include "features/bag/upgrade/ZV_UIUpgradePlaneTopBar.h"
#include "game/bag/RoleList.h"
#include "scene/guide/ZVGuide.h"

namespace Zelvan {

namespace {
constexpr int marksTag = 903;  // the tutorial counts from the body
}  // namespace

ZV_UIUpgradePlane::ZV_UIUpgradePlane() : content_(autoreleased(new ZV_UIUpgradePlaneMainContent)) {
    const Size screen = getVirtualContentSize();
    setAnchorPoint(bottomLeft);
    setContentSize(screen);

    auto* bar = autoreleased(new ZV_UIUpgradePlaneTopBar);
    addContent(bar);
    content_->loadUIFace();
    content_->setTag(marksTag);
    content_->setScale(screen.width / faceBelowBar().width);  // on a tablet as the bag's body, to which a tab leads
    place(content_, topCenter, screen.width / 2, screen.height - bar->getHeight(), this);
    scalePanel(this);
}

int ZV_UIUpgradePlane::getCurrentPlayerRoleId() const {
    return content_->getCurrentPlayerRoleId();
}

void ZV_UIUpgradePlane::showRole(int playerRoleId) {
    content_->setCurrentPlayerRoleId(playerRoleId);
}

void ZV_UIUpgradePlane::setDialogInfo(ZV_DLG_INFO* info) {
    const int role = numOf(info->getAppendData(), "player_role_id");
    showRole(role != 0 ? role : worldNum(key::main_player_role_id));
}

void ZV_UIUpgradePlane::appearDidFinish() {
    ZVGuide::_instance()->openUpgradeEqDialog();
    askServer();
}

void ZV_UIUpgradePlane::askServer() {
    requestRoleList();
}

IntervalAction* ZV_UIUpgradePlane::disappearAnimate(UIAnimateTag_ tag) {
    ZVGuide::_instance()->closeUpgradeEqDialog();
    return ZVContentPlaneBase::disappearAnimate(tag);
}

void ZV_UIUpgradePlane::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    content_->asyncProcessData(reply, tag);
}

}  // namespace Zelvan
