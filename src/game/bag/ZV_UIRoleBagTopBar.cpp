#include "game/bag/ZV_UIRoleBagTopBar.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "core/FunctionIds.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "game/bag/RoleBag.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int tabTouched = 10, always = 0;

constexpr struct TabRow {
    int index, function, panelType;
    const char *frame, *pressedFrame;
} tabs[] = {
    {ZV_UIRoleBagTopBar::roleTab, always, panel::roleBag, "人物按钮.png", "人物按钮按下.png"},
    {ZV_UIRoleBagTopBar::upgradeTab, function::upgrade, panel::upgradePlane, "强化按钮.png", "强化按钮按下.png"},
    {ZV_UIRoleBagTopBar::fateTab, function::fate, panel::fateBag, "命格按钮.png", "命格按钮按下.png"},
    {ZV_UIRoleBagTopBar::soulTab, function::sealSoul, panel::soulPlane, "封灵按钮.png", "封灵按钮按下.png"},
};
}  // namespace

ZV_UIRoleBagTopBar* ZV_UIRoleBagTopBar::object() {
    return autoreleased(new ZV_UIRoleBagTopBar);
}

void ZV_UIRoleBagTopBar::loadUIFace() {
    setLeftButton("ui_common", "返回.png");
    setCloseButton("ui_common", "关闭.png");
    for (const TabRow& tab : tabs) {
        if (tab.function != always && !isFunctionOpen(tab.function)) continue;
        const bool isCurrent = tab.index == current_;
        ZVButton* button = pictureButton("ui_common", isCurrent ? tab.pressedFrame : tab.frame, tab.pressedFrame, this,
                                         tabTouched, box(tab.index));
        button->setEnableTouch(!isCurrent);
        addNavCell(button);
    }
}

void ZV_UIRoleBagTopBar::ZVOnTouch(Object* data, int tag) {
    if (tag == tabTouched) return onTouchBtn(numOf(data));
    ZV_UITopNavBar::ZVOnTouch(data, tag);
}

void ZV_UIRoleBagTopBar::onTouchBtn(int tab) {
    const TabRow* row = std::ranges::find(tabs, tab, &TabRow::index);
    if (row == std::end(tabs)) return;
    auto* owner = dynamic_cast<RolePanel*>(getParent());
    openRolePanel(row->panelType, owner ? record({{"player_role_id", box(owner->shownRole())}}) : nullptr);
}

void ZV_UIRoleBagTopBar::onTouchLeft(void*) {
    if (auto* bag = openPanel<RoleBag>(panel::roleBag)) bag->onTouchLeft();
}

void ZV_UIRoleBagTopBar::onTouchClose(void*) {
    closeAllPanels();
    if (ZVUIController* controller = openController()) controller->purgeAllCachedUI();
}

}  // namespace Zelvan
