#include "features/faction/members/ZV_UIFactionMemberList.h"

#include "features/faction/FactionPanels.h"
#include "features/faction/common/FactionFaces.h"
#include "features/faction/common/FactionRules.h"
#include "features/faction/members/ZV_UIFactionMemberListPage.h"
#include "features/faction/window/ZV_UIFaction.h"
#include "protocol/Module_Faction.h"

namespace Zelvan {

namespace {
bool isOwnFactionShown() {
    const ZV_UIFaction* window = factionWindow();
    return window && window->getContent() && window->getContent()->getUIType() == panel::factionMine;
}
}  // namespace

ZV_UIFactionMemberList::ZV_UIFactionMemberList() {
    config();
    setContentSize({getFloatConfig("width"), getFloatConfig("height")});
}

void ZV_UIFactionMemberList::config() {
    setConstants({{"width", 543}, {"flip_w", 543}, {"member_x", 82}, {"level_x", 162}, {"job_x", 222}});
    setConstants({{"rank_x", 306}, {"total_contribution_x", 400}, {"login_time_x", 474}});
    if (isOwnFactionShown()) return config_big_style();
    config_small_style();
}

void ZV_UIFactionMemberList::config_big_style() {
    style_ = MemberStyle::big;
    setConstants({{"height", 468}, {"flip_h", 385}, {"flip_y", 18}});
    setHeadingHeight(428);
}

void ZV_UIFactionMemberList::config_small_style() {
    style_ = MemberStyle::small;
    setConstants({{"height", 422}, {"flip_h", 352}, {"flip_y", 1}});
    setHeadingHeight(378);
}

void ZV_UIFactionMemberList::setHeadingHeight(float y) {
    for (const char* name : {"member_y", "level_y", "job_y", "rank_y", "total_contribution_y", "login_time_y"})
        setConstants({{name, y}});
}

void ZV_UIFactionMemberList::loadUIFace() {
    addHeadings(this, headingInk,
                {{"成员列表", "member"},
                 {"等级", "level"},
                 {"职务", "job"},
                 {"竞技排名", "rank"},
                 {"总贡献", "total_contribution"},
                 {"登录", "login_time"}});
    addPages(panel::factionMemberListPage, membersPerPage(style_));
}

void ZV_UIFactionMemberList::appearDidFinish() {
    requestFactionMembers(ownFactionId());
}

void ZV_UIFactionMemberList::preparePage(FactionRowPage* page) {
    static_cast<ZV_UIFactionMemberListPage*>(page)->setStyle(style_);
}

void ZV_UIFactionMemberList::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::faction::member_list_faction) async_handle_member_list(reply);
}

void ZV_UIFactionMemberList::async_handle_member_list(Dictionary* reply) {
    setEntries(sortedEntries(dictOf(reply, "member_list"), sort_member_list));
}

}  // namespace Zelvan
