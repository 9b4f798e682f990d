#include "features/partners/formation/ZV_UIDeployNavBar.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "core/Values.h"
#include "protocol/Module_Research.h"
#include "protocol/Module_Super_deploy.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_deploy";
enum Cell { levelCell, firstAttackCell, upgradeCell };
constexpr int upgradeTouched = 2001;

// The realm's window stands on the map of the regions, which has waited unseen beneath the formation.
void returnToNineRegions() {
    ZVUIController* controller = openController();
    if (!controller) return;
    if (ZVContentPlaneBase* map = findPanel(panel::nineRegions)) map->setVisible(true);
    controller->removeControllerBackground();
    closePanel(panel::deploy);
    pushPanel(panel::nineRegionsDetail);
}
}  // namespace

void ZV_UIDeployNavBar::loadUIFace() {
    ZV_UITopNavBarEx::loadUIFace();
    setLeftButton(sheet, "导航_布阵.png");
    setCloseButton("ui_common", "关闭.png");
    addNavCell(sheet, "导航_布阵图标_等级.png", "阵法等级", "", levelCell);
    addNavCell(sheet, "导航_布阵图标_先攻.png", "先攻值", "", firstAttackCell);

    upgrade_ = pictureButton("ui_fateshop", "命格兑换_按钮.png", "命格兑换_按钮_高亮.png", this, upgradeTouched);
    upgrade_->setString("升级", 21);
    addNavCell(upgrade_);
    showNavCell(upgradeCell, false);
}

void ZV_UIDeployNavBar::ZVOnTouch(Object* data, int tag) {
    if (tag == upgradeTouched) return onTouchUpgrade();
    ZV_UITopNavBarEx::ZVOnTouch(data, tag);
}

void ZV_UIDeployNavBar::onTouchUpgrade() {
    if (researchId_ == 0) return showHint("未获取到升级数据");
    Module_Research::_instance()->sendResearch_upgrade(box(researchId_));
}

void ZV_UIDeployNavBar::onTouchClose(void*) {
    if (returnsTo_ == 0) return closeAllPanels();
    if (returnsTo_ == panel::nineRegionsDetail) return returnToNineRegions();
    openWithBackdrop(returnsTo_);
}

void ZV_UIDeployNavBar::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag != reply::super_deploy::deploy_research_and_first_attack) return;
    researchId_ = numOf(reply, "research_id");
    showNavCell(upgradeCell, researchId_ != 0);
    setValueByTag(levelCell, textOf(reply, "research_level"), true);
    setValueByTag(firstAttackCell, textOf(reply, "first_attack"), false);
}

}  // namespace Zelvan
