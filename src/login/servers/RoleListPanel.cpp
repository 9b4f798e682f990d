#include "login/servers/RoleListPanel.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/controls/ZVButton.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/ZVWorld.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/input/Touch.h"
#include "login/creation/ZVScene_PlayerSelection.h"
#include "login/servers/RoleCell.h"
#include "login/servers/RoleSwitch.h"
#include "login/servers/ServerChoice.h"
#include "login/servers/ServerPieces.h"
#include "scene/figures/ZVRoleSprite.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_select_role";
enum Touched { roleTouched = 1, deleteTouched = 2, newRoleTouched = 5 };
constexpr float rowHeight = 110, titleHeight = 100, topMargin = 32, bottomMargin = 10;
constexpr float slideSeconds = 0.5f;
constexpr Point newRoleFromCell(-104, -116);
// While a cell offers its deletion the list hears of touches before its buttons do.
constexpr int beforeButtons = touchBase::drag - touchBase::widget;

float topOfPlace(int place, float top) {
    return top - float(place / serverGrid::columns) * rowHeight;
}
}  // namespace

RoleListPanel::RoleListPanel() {
    RoleListPanel::config();
    setContentSize({serverGrid::width, 160});
    setEnableTouch(true);
}

void RoleListPanel::config() {
    setConstants({{"line_ref_width", 827}});
}

void RoleListPanel::updateWithServerDetail(Object* server) {
    stopDeleteMode();
    removeAllChildren();
    cells_.clear();
    if (auto* scene = dynamic_cast<ZVScene_PlayerSelection*>(world()->getSceneByKind(sceneNone)))
        scene->updateCurrentServerName(textOf(server, "server_name"));

    const float rowsHeight = float(serverGrid::rowsFor(roleCount(server) + 1)) * rowHeight;
    const float top = rowsHeight + bottomMargin + topMargin;
    setHeight(top + titleHeight);
    place(createTitleWithText("最近登陆服务器", getFloatConfig("line_ref_width"), titleHeight), topCenter,
          serverGrid::width / 2, top + titleHeight + 16, this);
    addFrame(rowsHeight);
    addRoles(arrayOf(server, "uuids"), top);
    addNewRoleButton(textOf(server, "server_id"), top);
}

// Its arrow points at the selected server, the first of the row above.
void RoleListPanel::addFrame(float rowsHeight) {
    const float middle = serverGrid::width / 2;
    auto* bottom = place(picture(sheet, "底框下.png"), bottomCenter, middle, 0, this, -1);
    auto* top = place(picture(sheet, "底框上.png"), bottomCenter, middle, rowsHeight, this, -1);
    auto* between = place(picture(sheet, "底框中.png"), bottomCenter, middle, bottom->getHeight(), this, -1);
    fitNode(between, between->getWidth(), rowsHeight - top->getHeight());
    place(picture(sheet, "箭头.png"), bottomCenter, serverGrid::columnMiddle(0), rowsHeight + top->getHeight() / 2,
          this, -2);
}

void RoleListPanel::addRoles(const Array* roles, float top) {
    if (!roles) return;
    for (Object* role : *roles) {
        if (textOf(role, "character_name").empty()) continue;
        const int next = int(cells_.size());
        if (RoleCell* cell = createRolePanel(role))
            cells_.push_back(place(cell, topCenter, serverGrid::columnMiddle(next), topOfPlace(next, top), this));
        else
            showHint("读取角色失败", 2);
    }
}

RoleCell* RoleListPanel::createRolePanel(Object* role) {
    RoleCell* cell =
        RoleCell::create(textOf(role, "character_name"), textOf(role, "uuid"), textOf(role, "character_level"),
                         ZVRoleSprite::roleIdOrigin(numOf(role, "character_face_id")), this, roleTouched);
    if (cell) addHighlight(cell->getFrame());
    return cell;
}

void RoleListPanel::addNewRoleButton(const std::string& serverId, float top) {
    ZVButton* button = RoleCell::newRoleButton("ui_common2", "新建角色", 36);
    button->bindOnTouchWithTarget(this, box(serverId), newRoleTouched);
    addHighlight(button);
    const int next = int(cells_.size());
    const float left = serverGrid::columnMiddle(next) - serverGrid::columnWidth / 2;
    newRole_ = place(button, bottomLeft, left + 42, topOfPlace(next, top) - rowHeight, this);
}

void RoleListPanel::ZVOnTouch(Object* data, int tag) {
    if (tag == roleTouched) onSwitchRole(textOf(data));
    if (tag == deleteTouched) doDeleteRole();
    if (tag == newRoleTouched) createRoleAtServer(textOf(data));
}

void RoleListPanel::onSwitchRole(const std::string& uuid) {
    if (!toDelete_) switchToRole(uuid);
}

void RoleListPanel::createRoleAtServer(const std::string& serverId) {
    if (!toDelete_) beginRoleAtServer(serverId);
}

// Deleting

void RoleListPanel::startDeleteMode(const std::string& uuid) {
    const auto cell = std::ranges::find(cells_, uuid, &RoleCell::getUuid);
    if (cell == cells_.end()) return;
    stopDeleteMode();
    toDelete_ = *cell;
    toDelete_->offerDeletion(this, deleteTouched);
    setTouchPriority(getTouchPriority() + beforeButtons);
}

void RoleListPanel::stopDeleteMode() {
    if (!toDelete_) return;
    std::exchange(toDelete_, nullptr)->withdrawDeletion();
    setTouchPriority(getTouchPriority() - beforeButtons);
}

bool RoleListPanel::touchBegan(Touch* touch) {
    if (!toDelete_) return ZVContentPlaneBase::touchBegan(touch);
    if (toDelete_->boundingBox().contains(toLocal(touch->location()))) return false;
    stopDeleteMode();
    return true;
}

void RoleListPanel::doDeleteRole() {
    const std::string name = escapeMarkup(toDelete_->getName());
    confirmDeletion(formatText("确认删除角色 %s？", name.c_str()), &RoleListPanel::askAgain);
}

void RoleListPanel::askAgain() {
    const std::string name = escapeMarkup(toDelete_->getName());
    confirmDeletion(formatText("再次提醒: 确认删除角色 %s？", name.c_str()), &RoleListPanel::deleteRole);
}

void RoleListPanel::confirmDeletion(const std::string& question, void (RoleListPanel::*next)()) {
    const auto goOn = [this, next] {
        if (toDelete_) (this->*next)();
    };
    askOk(question, ifAlive(this, goOn), ifAlive(this, [this] { stopDeleteMode(); }));
}

void RoleListPanel::deleteRole() {
    const Ref<RoleListPanel> held(this);  // the scene goes with the role in play
    RoleCell* cell = toDelete_;
    stopDeleteMode();
    if (hideRole(cell->getUuid())) closeGap(cell);
}

void RoleListPanel::closeGap(RoleCell* gone) {
    Point vacant = gone->getPosition();
    for (auto later = cells_.erase(std::ranges::find(cells_, gone)); later != cells_.end(); ++later)
        (*later)->run(MoveTo::create(slideSeconds, std::exchange(vacant, (*later)->getPosition())));
    newRole_->run(MoveTo::create(slideSeconds, vacant + newRoleFromCell));
    gone->removeFromParent();
}

}  // namespace Zelvan
