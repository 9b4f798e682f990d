#include "features/bag/reforge/WeaponPicker.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "features/bag/reforge/ZVUIListBase.h"

namespace Zelvan {

namespace {
constexpr Point offset(260, 320);  // from the middle of the screen's lower edge
}  // namespace

void WeaponPicker::loadUIFace() {
    setBackground("ui_changeattackitem_bg", "弹出框.png");
    setTitle("ui_changeattackitem_common", titleFrame_);

    list_ = autoreleased(new ZVUIListBase);
    list_->setBackground("ui_bg_921_546", "弹出框底.png");
    list_->loadUIFace();
    const float width = getContentSize().width;
    place(list_, bottomCenter, width / 2, (width - list_->getWidth()) / 2, this);
    scalePanel(this);
}

IntervalAction* WeaponPicker::appearAnimate(UIAnimateTag_ tag) {
    IntervalAction* appear = ZVWindows::appearAnimate(tag);
    moveWindow(this, {getX() + float(side_) * offset.x * uiScale(), offset.y * uiScale()});
    return appear;
}

}  // namespace Zelvan
