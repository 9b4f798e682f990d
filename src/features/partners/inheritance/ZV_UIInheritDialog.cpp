#include "features/partners/inheritance/ZV_UIInheritDialog.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "core/Screen.h"
#include "features/partners/inheritance/ZV_UIDialogScrollContent.h"
#include "features/partners/inheritance/ZV_UIInheritContentTemplate.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_inherit_dialog";
constexpr float planeDrop = 24, headerHeight = 80;
}  // namespace

ZV_UIInheritDialog::ZV_UIInheritDialog() {
    setCloseOnOutsideTouch(true);
}

void ZV_UIInheritDialog::config() {
    ZVWindows::config();
    setConstants({{"dialog_x", 260}, {"dialog_y", 320}});
}

void ZV_UIInheritDialog::loadUIFace() {
    using List = ZV_UIDialogScrollContent;
    setBackground(sheet, "弹出框.png");
    setTitle("ui_inherit", "被传承角色.png");
    const Size face = getContentSize();
    ZVUIBase* plane = place(picture(sheet, "弹出框底.png"), center, face.width / 2, face.height / 2 - planeDrop, this);
    list_ = place(autoreleased(new List), bottomLeft, 0, 0, plane);
    for (int column = 0; const char* heading : {"角色", "等级", "职业"})
        place(label(heading, 21, ZV_UIInheritContentTemplate::headingColour), center,
              List::columnWidth * (float(column++) + 0.5f), List::top + headerHeight / 2, plane);
    scalePanel(this);
}

// Over the giver's card, also where a wide screen leaves room beside the inheritance window.
IntervalAction* ZV_UIInheritDialog::appearAnimate(UIAnimateTag_ tag) {
    IntervalAction* appear = ZVWindows::appearAnimate(tag);
    const float room = std::max(getVirtualContentSize().width - designWidth, 0.0f) / 2;
    moveWindow(this, Point(getFloatConfig("dialog_x") + room, getFloatConfig("dialog_y")) * uiScale());
    return appear;
}

void ZV_UIInheritDialog::showRoles(Dictionary* roles, int giver) {
    list_->showRoles(roles, giver);
}

// Lists come here while it is open, but the inheritance window knows what each was asked for.
void ZV_UIInheritDialog::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (ZVContentPlaneBase* inheritance = findPanel(panel::inherit)) inheritance->asyncProcessData(reply, tag);
}

}  // namespace Zelvan
