#include "features/bag/reforge/WeaponPicker.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "features/bag/reforge/ZVUIListBase.h"

#include <algorithm>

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
    const float aside = std::min(offset.x * uiScale(), getX() - getWidth() / 2);  // a tablet has less room
    moveWindow(this, {getX() + float(side_) * aside, offset.y * uiScale()});
    return appear;
}

}  // namespace Zelvan
