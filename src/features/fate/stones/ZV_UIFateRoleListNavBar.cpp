#include "features/fate/stones/ZV_UIFateRoleListNavBar.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "core/Values.h"
#include "features/fate/FatePanels.h"
#include "protocol/Module_Fate.h"

namespace Zelvan {

namespace {
enum { exchangeTouched = 10, huntTouched };
constexpr int fragmentsCell = 0;
}  // namespace

void ZV_UIFateRoleListNavBar::loadUIFace() {
    setLeftButton("ui_fatebag", "导航_命格.png");
    addNavCell("ui_fatebag", "导航_命格碎片图标.png", "命格碎片", "", fragmentsCell);
    addButton("兑换", "ui_fateshop", "命格兑换_按钮.png", "命格兑换_按钮_高亮.png", exchangeTouched);
    addButton("前往猎命", "ui_fatebag", "导航_前往猎命按钮.png", "导航_前往猎命按钮_高亮.png", huntTouched);
    setCloseButton("z21_ui_role", "导航_关闭.png");
}

void ZV_UIFateRoleListNavBar::appearDidFinish() {
    Module_Fate::_instance()->sendGet_bag_list();  // it tells the number of fragments too
}

void ZV_UIFateRoleListNavBar::addButton(const char* caption, const char* sheet, const char* frame,
                                        const char* pressedFrame, int tag) {
    ZVButton* button = pictureButton(sheet, frame, pressedFrame, this, tag);
    button->setString(caption, 21);
    // On a narrow screen the close button's touch area reaches this far.
    button->changeTouchPriority(touchBase::button - 1);
    button->setSwallowsTouches(true);
    addNavCell(button);
}

void ZV_UIFateRoleListNavBar::ZVOnTouch(Object*, int tag) {
    if (tag == closeTouched) closeAllPanels();
    if (tag == exchangeTouched) event_open_exchange();
    if (tag == huntTouched) openWithBackdrop(panel::fateShop);
}

void ZV_UIFateRoleListNavBar::event_open_exchange() {
    pushPanel(panel::fateFragmentDialog);
}

void ZV_UIFateRoleListNavBar::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::fate::get_bag_list) setValueByTag(fragmentsCell, textOf(reply, "fate_scrap_number"), true);
}

}  // namespace Zelvan
