#include "UI/Panels.h"

#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/Values.h"
#include "engine/nodes/Director.h"

namespace Zelvan {

namespace {
constexpr char backdropSheet[] = "z21_ui_bg.et", backdrop[] = "界面背景.png";
}  // namespace

Object* detail::asObject(ZVContentPlaneBase* panel) {
    return panel;
}

ZVContentPlaneBase* findPanel(int type) {
    const ZVUIController* controller = openController();
    return controller ? controller->getOpenUIDialog(type) : nullptr;
}

ZVContentPlaneBase* windowAround(const Node* part) {
    const ZVUIController* controller = openController();
    return controller ? controller->panelAround(part) : nullptr;
}

ZVContentPlaneBase* pushPanel(int type, ZV_DLG_INFO* info) {
    ZVUIController* controller = ZVUIController::_instance();
    const int before = controller->getPanelCount();
    controller->pushOpen(type, info);
    return controller->getPanelCount() > before ? controller->getCurrentControl() : nullptr;
}

void closePanel() {
    if (ZVUIController* controller = openController()) controller->close(false, 0);
}

void closePanel(int type) {
    if (ZVUIController* controller = openController()) controller->closeWithUIType(type, 0);
}

void closePanelAround(const Node* part) {
    ZVUIController* controller = openController();
    if (!controller) return;
    if (ZVContentPlaneBase* panel = controller->panelAround(part)) controller->doClose(panel, false, 0);
}

void closeAllPanels() {
    if (ZVUIController* controller = openController()) controller->close(true, 0);
}

void openWithBackdrop(int type, Object* data) {
    ZVUIController::_instance()->openWithDLGST(type, ZV_DLG_INFO::getInfo(0, backdropSheet, backdrop, 0, data));
}

void openRolePanel(int type, Dictionary* data) {
    ZV_DLG_INFO* info = ZV_DLG_INFO::getInfo(0, backdropSheet, backdrop, 0, data);
    ZVUIController::_instance()->openWithDLGST(type, info, true);
    const int role = numOf(data, "player_role_id");
    if (auto* panel = openPanel<RolePanel>(type); panel && role) panel->showRole(role);
}

void scalePanel(Node* panel) {
    if (panel) panel->setScale(uiScale());
}

float lineScale() {
    return isPhone() ? 0.94f * uiScale() : 0.47f;
}

void coverWindow(ZVUIBase* panel) {
    if (!panel) return;
    const Size window = Director::getWindowSize(), face = panel->getSize();
    const float scale = panel->getScale() != 0 ? panel->getScale() : 1;
    panel->setTouchArea({-(window.width - face.width) / 2 / scale, -(window.height - face.height) / 2 / scale,
                         window.width / scale, window.height / scale});
    panel->setAnchorPoint({0.5f, 0.5f});
    panel->setPosition(window.width / 2, window.height / 2);
}

void moveWindow(ZVUIBase* panel, const Point& to) {
    const Rect area = panel->getTouchArea();
    const Point way = panel->toLocal(to) - panel->toLocal(panel->getPosition());
    panel->setTouchArea({area.origin - way, area.size});
    panel->setPosition(to);
}

}  // namespace Zelvan
