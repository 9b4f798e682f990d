#include "features/faction/requests/ZV_UIFactionVerify.h"

#include "features/faction/FactionPanels.h"
#include "features/faction/common/FactionFaces.h"
#include "features/faction/common/FactionRules.h"
#include "features/faction/requests/ZV_UIFactionVerifyPage.h"
#include "features/faction/window/ZV_UIFaction.h"
#include "protocol/Module_Faction.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
constexpr int ignoreTouched = 41;
constexpr int gone = 16;  // the server knows no such request
}  // namespace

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

void ZV_UIFactionVerify::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    using namespace reply::faction;
    if (tag == request_list) return setEntries(entriesOf(dictOf(reply, "request_list")));
    const int result = numOf(reply, "result");
    const bool isAnswer = tag == accept_request || tag == deny_request;
    if (isAnswer && (result == factionDone || result == gone)) remove_item(numOf(asked(), "request_id"));
    if (tag == clean_faction_request && result == factionDone) setEntries({});
}

void ZV_UIFactionVerify::remove_item(int requestId) {
    removeEntry(
        [requestId](Dictionary* entry) { return numOf(valueAt(entry, "faction_request/request_id")) == requestId; });
}

}  // namespace Zelvan
