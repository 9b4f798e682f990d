#include "features/partners/formation/ZV_UIDeploy.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/panels/FullScreen.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/Values.h"
#include "features/partners/formation/ZV_UIDeployContent.h"
#include "features/partners/formation/ZV_UIDeployNavBar.h"
#include "game/Openers.h"
#include "protocol/Module_Research.h"
#include "protocol/Module_Super_deploy.h"
#include "scene/guide/ZVGuide.h"

namespace Zelvan {

ZV_UIDeploy::ZV_UIDeploy() : bar_(autoreleased(new ZV_UIDeployNavBar)), content_(autoreleased(new ZV_UIDeployContent)) {
    const Size screen = getVirtualContentSize();
    setAnchorPoint(bottomLeft);
    setContentSize(screen);
    addChild(bar_);
    place(content_, topCenter, screen.width / 2, screen.height - bar_->getHeight(), this);
}

void ZV_UIDeploy::setDialogInfo(ZV_DLG_INFO* info) {
    bar_->setClassToOpenWhenClosed(numOf(info->getAppendData(), formationReturnsTo));
}

void ZV_UIDeploy::loadUIFace() {
    bar_->loadUIFace();
    content_->loadUIFace();
    shrinkToScreen(content_);
    scalePanel(this);
}

void ZV_UIDeploy::appearDidFinish() {
    ZVGuide::_instance()->openDeployDialog();
    askServer();
}

void ZV_UIDeploy::askServer() {
    Module_Super_deploy::_instance()->sendDeploy_research_and_first_attack();
    content_->requestList();
}

void ZV_UIDeploy::onExit() {
    ZVContentPlaneBase::onExit();
    ZVGuide::_instance()->closeDeployDialog();
}

void ZV_UIDeploy::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::research::research_upgrade_deploy) return async_handle_research_upgrade(reply);
    bar_->asyncProcessData(reply, tag);
    content_->asyncProcessData(reply, tag);
}

void ZV_UIDeploy::async_handle_research_upgrade(Dictionary* reply) {
    const int result = showResult(reply, {{0, "升级成功", successIcon},
                                          {1, "升级失败"},
                                          {2, "已经满级", successIcon},
                                          {3, "冷却时间未到"},
                                          {4, "阅历不够"},
                                          {5, "不能高于玩家等级"},
                                          {6, "玩家等级高于升级需求等级"}});
    if (result == 0) Module_Super_deploy::_instance()->sendDeploy_research_and_first_attack();
}

}  // namespace Zelvan
