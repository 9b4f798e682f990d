#include "features/faction/search/ZV_UIFactionView.h"

#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "core/Text.h"
#include "features/faction/FactionPanels.h"
#include "features/faction/common/FactionFaces.h"
#include "features/faction/common/FactionRules.h"
#include "features/faction/members/ZV_UIFactionMemberList.h"
#include "features/faction/window/ZV_UIFaction.h"
#include "protocol/Module_Faction.h"
#include "protocol/Requests.h"

#include <algorithm>

namespace Zelvan {

namespace {
enum { joinTouched = 30, withdrawTouched = 31, cancelTouched = 32 };
}  // namespace

void ZV_UIFactionView::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 100}, {"member_x", 354}, {"member_y", 115}});
    setConstants({{"name_s", 10}, {"name_x", 66}, {"name_y", 516}});
    setConstants({{"desc_s", 10}, {"desc_w", 280}, {"desc_x", 66}, {"desc_y", 320}});
    setConstants({{"join_x", 380}, {"join_y", 60}, {"request_x", 380}, {"request_y", 60}});
    setConstants({{"cancel_x", 544}, {"cancel_y", 60}});
}

void ZV_UIFactionView::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle("ui_faction", "帮派信息_标题.png");
    placeMidway(picture("ui_faction_view_bg", "帮派信息_背景.png"), bottomCenter, "bg_y", this, layer::background);
    members_ = placeAt(autoreleased(new ZV_UIFactionMemberList), bottomLeft, "member", this);
    members_->loadUIFace();

    const float width = getFloatConfig("desc_w");
    facts_ = factSheet({"帮派名称　", "\n帮　　主　", "\n帮会等级　", "\n帮派排名　", "\n会员人数　"}, headingInk,
                       width, getFloatConfig("name_s"));
    description_ = factSheet({"帮派介绍:\n"}, headingInk, width, getFloatConfig("desc_s"));
    placeAt(facts_, topLeft, "name", this);
    placeAt(description_, topLeft, "desc", this);

    join_ = placeAt(bigButton("申请加入", this, joinTouched), center, "join", this);
    withdraw_ = placeAt(bigButton("撤销申请", this, withdrawTouched), center, "request", this);
    join_->setVisible(false);
    withdraw_->setVisible(false);
    placeAt(bigButton("取消", this, cancelTouched), center, "cancel", this);
    scalePanel(this);
}

void ZV_UIFactionView::set_faction_info(Dictionary* row) {
    Dictionary* faction = dictOf(row, "list_faction_info");
    factionId_ = numOf(faction, "faction_id");
    askForMembers();
    showRequest(numOf(faction, "faction_request_id"));
    showFacts(facts_, {textOf(faction, "faction_name"), textOf(faction, "faction_master"),
                       textOf(faction, "faction_level"), textOf(row, "custom_rank"),
                       formatText("%d/%d", numOf(faction, "member_number"), numOf(faction, "max_member"))});
    showFacts(description_, {textOf(faction, "faction_desc")});
    const float endOfFacts = facts_->getY() - facts_->getContentSize().height;  // a long name takes two lines
    description_->setY(std::min(getFloatConfig("desc_y"), endOfFacts - getFloatConfig("desc_s")));
}

void ZV_UIFactionView::askForMembers() {
    requestFactionMembers(factionId_);
}

void ZV_UIFactionView::showRequest(int requestId) {
    requestId_ = requestId;
    join_->setVisible(requestId == 0);
    withdraw_->setVisible(requestId != 0);
}

// Another faction's details may be open by then.
void ZV_UIFactionView::changeRequest(int requestId) {
    Object* faction = memberOf(asked(), "faction_id");
    if (numOf(faction) == factionId_) showRequest(requestId);
    postToFactionWindow(record({{"faction_id", faction}, {"faction_request_id", box(requestId)}}),
                        ZV_UIFaction::requestStatusChanged);
}

void ZV_UIFactionView::ZVOnTouch(Object* data, int tag) {
    if (tag == joinTouched) return event_join();
    if (tag == withdrawTouched) return event_request();
    if (tag == cancelTouched) return event_cancel();
    ZVWindows::ZVOnTouch(data, tag);
}

void ZV_UIFactionView::event_join() {
    Module_Faction::_instance()->sendFaction_request(box(factionId_));
}

void ZV_UIFactionView::event_request() {
    if (Module_Faction::_instance()->sendCancel_request(box(requestId_)))
        noteWithRequest("faction_id", box(factionId_));
}

void ZV_UIFactionView::event_cancel() {
    closePanel(panel::factionView);
}

void ZV_UIFactionView::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::faction::faction_request) return async_handle_faction_request(reply);
    if (tag == reply::faction::cancel_request) return async_handle_cancel_request(reply);
    if (isAbout("faction_id", factionId_)) members_->asyncProcessData(reply, tag);
}

void ZV_UIFactionView::async_handle_faction_request(Dictionary* reply) {
    const int result = showResult(reply, {{factionDone, "提交申请成功，请等待帮主审核", successIcon},
                                          {5, "已经加入帮派"},
                                          {10, "帮派不存在"},
                                          {14, "帮派申请中"},
                                          {15, "帮派申请中"}});
    if (result == factionDone) changeRequest(numOf(valueAt(reply, "faction_requeset/0/faction_request/request_id")));
}

void ZV_UIFactionView::async_handle_cancel_request(Dictionary* reply) {
    if (showResult(reply, {{factionDone, "撤销申请成功", successIcon}, {16, "申请不存在"}}) == factionDone)
        changeRequest(0);
}

}  // namespace Zelvan
