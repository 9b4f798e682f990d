#include "features/challenges/tower/ZV_UITowerTopBar.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "game/Openers.h"

namespace Zelvan {

namespace {
constexpr int deployTouched = 11;
}

void ZV_UITowerTopBar::loadUIFace() {
    setLeftButton("ui_towercommon", "文字_轮回塔.png");
    setCloseButton("z21_ui_role", "导航_关闭.png");
    addNavCell(pictureButton("ui_common", "布阵按钮.png", "布阵按钮按下.png", this, deployTouched));
}

void ZV_UITowerTopBar::ZVOnTouch(Object*, int tag) {
    if (tag == closeTouched) onTouchClose(nullptr);
    if (tag == deployTouched && closable_) openFormation(panel::tower);
}

void ZV_UITowerTopBar::onTouchClose(void*) {
    if (closable_) ZVUIController::_instance()->closeInSceneEmpty();
}

}  // namespace Zelvan
