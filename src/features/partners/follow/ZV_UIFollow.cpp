#include "features/partners/follow/ZV_UIFollow.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/ZVFlipPlane.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/objects/Array.h"
#include "features/partners/PageArrows.h"
#include "features/partners/PartnersPanels.h"
#include "features/partners/follow/ZV_UIFollowPage.h"
#include "game/bag/RoleList.h"
#include "protocol/Module_Role.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleSprite.h"

namespace Zelvan {

namespace {
enum Touched { arrowTouched = 10, confirmTouched = 20, cancelTouched = 30 };
constexpr int followerSet = 4;

bool isFollower(Object* role) {
    const ZVRoleSprite* player = mainRole();
    return role && player && player->getFollowerRole() == numOf(role, "role_id");
}
}  // namespace

ZV_UIFollow::ZV_UIFollow() {
    const auto* list = openPanel<RoleList>(panel::roleList);
    const Array* roles = list ? list->getRoleListData() : nullptr;  // the main role first
    for (int i = 1; roles && i < roles->count(); ++i) candidates_.emplace_back(roles->at(i));
}

void ZV_UIFollow::config() {
    ZVWindows::config();
    setConstants({{"flip_y", 178}, {"flip_w", 347}, {"flip_h", 130}, {"ok_y", 25}});
    setConstants({{"previous_x", 60}, {"previous_y", 178}, {"next_x", 60}, {"next_y", 178}});
}

void ZV_UIFollow::loadUIFace() {
    setTitle("ui_follow", "伙伴跟随_选择伙伴.png");
    setBackground("ui_follow", "伙伴跟随_底框.png");
    const float width = getContentSize().width;

    pages_ = place(ZVFlipPlane::object(), center, width / 2, getFloatConfig("flip_y"), this);
    pages_->setContentSize({getFloatConfig("flip_w"), getFloatConfig("flip_h")});
    pages_->bindFlipEvent(weakCall(this, &ZV_UIFollow::event_flip));
    pages_->setContentTemplate(panel::followPage, int(candidates_.size()));
    placeAt(pageArrow(-1, this, arrowTouched), center, "previous", this);
    place(pageArrow(+1, this, arrowTouched), center, width - getFloatConfig("next_x"), getFloatConfig("next_y"), this);
    confirm_ =
        place(bigButton("设置跟随", this, confirmTouched), bottomCenter, width / 2, getFloatConfig("ok_y"), this);
    cancel_ = place(bigButton("取消跟随", this, cancelTouched), bottomCenter, width / 2, getFloatConfig("ok_y"), this);

    for (int page = 0; page < pages_->getTotalFlipNum(); ++page) {
        fillPage(page);
        if (isFollower(candidate(page))) pages_->playFlip(page);
    }
    event_flip();
    scalePanel(this);
}

Object* ZV_UIFollow::candidate(int page) const {
    return itemAt(candidates_, page).get();
}

void ZV_UIFollow::fillPage(int page) {
    if (auto* shown = dynamic_cast<ZV_UIFollowPage*>(pages_->getTemplateByFlipNumber(page)))
        shown->set_info(candidate(page), isFollower(candidate(page)));
}

void ZV_UIFollow::ZVOnTouch(Object* data, int tag) {
    ZVWindows::ZVOnTouch(data, tag);
    if (tag == arrowTouched) event_previousAndNext(numOf(data));
    if (tag == confirmTouched) event_confirm();
    if (tag == cancelTouched) event_cancel();
}

void ZV_UIFollow::event_flip() {
    Object* role = candidate(pages_->getCurFlipNum());
    confirm_->setVisible(role && !isFollower(role));
    cancel_->setVisible(isFollower(role));
    fillPage(pages_->getCurFlipNum());
}

void ZV_UIFollow::event_previousAndNext(int step) {
    if (!turnPage(pages_, step)) showHint(step < 0 ? "已经是第一页" : "已经是最后一页", successIcon);
}

void ZV_UIFollow::event_confirm() {
    if (Object* role = candidate(pages_->getCurFlipNum()))
        Module_Role::_instance()->sendSet_follow_role(box(numOf(role, "player_role_id")));
}

void ZV_UIFollow::event_cancel() {
    Module_Role::_instance()->sendSet_follow_role(box(0));
}

void ZV_UIFollow::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::role::set_follow_role) async_handle_set_follow_role(reply);
}

// The figure in town changes when the town tells of it.
void ZV_UIFollow::async_handle_set_follow_role(Dictionary* reply) {
    const int result = showResult(reply, {{followerSet, "设置成功", successIcon},
                                          {5, "角色不存在"},
                                          {6, "不是玩家角色"},
                                          {7, "角色是下野的"},
                                          {8, "设置的角色是主角色"},
                                          {9, "设置的角色已经是跟随角色"}});
    if (result == followerSet) closePanelAround(this);
}

}  // namespace Zelvan
