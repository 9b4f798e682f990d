#include "features/faction/requests/ZV_UIFactionVerify.h"

#include "UI/Hints.h"
#include "features/faction/common/FactionFaces.h"
#include "features/faction/common/FactionRules.h"
#include "features/faction/requests/ZV_UIFactionVerifyPage.h"
#include "features/faction/window/ZV_UIFaction.h"
#include "protocol/Module_Faction.h"

namespace Zelvan {

namespace {
constexpr int ignoreTouched = 41;
}  // namespace

ZV_UIFactionVerify::ZV_UIFactionVerify() {
    config();
    setContentSize({getFloatConfig("width"), getFloatConfig("height")});
}

void ZV_UIFactionVerify::config() {
    setConstants({{"width", 543}, {"height", 468}, {"flip_w", 543}, {"flip_h", 385}, {"flip_y", 1}});
    setConstants({{"list_x", 58}, {"level_x", 158}, {"rank_x", 244}, {"req_time_x", 346}, {"ignore_x", 466}});
    setConstants({{"list_y", 428}, {"level_y", 428}, {"rank_y", 428}, {"req_time_y", 428}, {"ignore_y", 428}});
}

void ZV_UIFactionVerify::loadUIFace() {
    addHeadings(this, headingInk,
                {{"申请列表", "list"}, {"等级", "level"}, {"竞技排名", "rank"}, {"申请时间", "req_time"}});
    placeAt(picture("ui_faction", "帮派_链接底.png"), center, "ignore", this);  // the blue can't be read on the dark
    placeAt(wordsButton("忽略所有申请", {0, 0, 255}, 2, this, ignoreTouched), center, "ignore", this);
    addPages(panel::factionVerifyPage, ZV_UIFactionVerifyPage::rows);
}

void ZV_UIFactionVerify::appearDidFinish() {
    if (const int faction = ownFactionId()) Module_Faction::_instance()->sendRequest_list(box(faction));
}

void ZV_UIFactionVerify::ZVOnTouch(Object*, int) {
    if (const int faction = ownFactionId()) Module_Faction::_instance()->sendClean_faction_request(box(faction));
}

bool ZV_UIFactionVerify::isWaiting(int requestId) {
    return accepted_.has(requestId) || denied_.has(requestId);
}

void ZV_UIFactionVerify::accept(int requestId) {
    if (isWaiting(requestId)) return;
    accepted_.add(Module_Faction::_instance()->sendAccept_request(box(requestId)), requestId);
}

void ZV_UIFactionVerify::deny(int requestId) {
    if (isWaiting(requestId)) return;
    denied_.add(Module_Faction::_instance()->sendDeny_request(box(requestId)), requestId);
}

void ZV_UIFactionVerify::remove_item(int requestId) {
    removeEntry(
        [requestId](Dictionary* entry) { return numOf(valueAt(entry, "faction_request/request_id")) == requestId; });
}

void ZV_UIFactionVerify::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::faction::request_list) async_handle_request_list(reply);
    if (tag == reply::faction::accept_request) async_handle_accept_request(reply);
    if (tag == reply::faction::deny_request) async_handle_deny_request(reply);
    if (tag == reply::faction::clean_faction_request) async_handle_clean_faction_request(reply);
}

void ZV_UIFactionVerify::async_handle_request_list(Dictionary* reply) {
    setEntries(entriesOf(dictOf(reply, "request_list")));
}

void ZV_UIFactionVerify::async_handle_accept_request(Dictionary* reply) {
    const std::optional<int> request = accepted_.take();
    if (!request) return;
    const int result = showResult(reply, {{5, "已经加入别的帮派"},
                                          {12, "参加帮派战中"},
                                          {16, "申请不存在"},
                                          {17, "帮派不存在"},
                                          {18, "没有管理权限"},
                                          {19, "帮派人数上限"}});
    if (result == factionDone) remove_item(*request);
}

void ZV_UIFactionVerify::async_handle_deny_request(Dictionary* reply) {
    const std::optional<int> request = denied_.take();
    if (!request) return;
    if (showResult(reply, {{16, "帮派不存在"}, {20, "没有管理权限"}}) == factionDone) remove_item(*request);
}

void ZV_UIFactionVerify::async_handle_clean_faction_request(Dictionary* reply) {
    if (showResult(reply, {{17, "帮派不存在"}, {18, "没有管理权限"}}) == factionDone) setEntries({});
}

}  // namespace Zelvan
