#include "features/faction/members/ZV_UIFactionMemberListCell.h"

#include "UI/Hints.h"
#include "UI/text/FitColumn.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/WorldKeys.h"
#include "features/faction/common/FactionFaces.h"
#include "features/faction/common/FactionRules.h"
#include "features/faction/window/ZV_UIFaction.h"
#include "game/ZVCommonFunctions.h"
#include "game/chat/PlayerMenu.h"
#include "protocol/Module_Faction.h"
#include "protocol/Module_Friend.h"

namespace Zelvan {

namespace {
constexpr Color3 ashen(166, 166, 166);
constexpr float nameWidth = 126;

// What the player may do with a member; empty where he may not. They hold values only: the list may be new by then.
using Deed = std::function<void()>;

bool isPlayer(Dictionary* member) {
    return numOf(member, "player_id") == worldNum(key::main_player_id);
}

Deed block_friend(Dictionary* member) {
    if (isPlayer(member)) return {};
    return [name = textOf(member, "player_name")] { Module_Friend::_instance()->sendAdd_friend(box(name)); };
}

Deed block_promote(Dictionary* member) {
    if (!isOwnFactionMaster() || numOf(member, "job_id") != factionMember) return {};
    return [id = numOf(member, "member_id")] { Module_Faction::_instance()->sendAppoint_job(box(id)); };
}

Deed block_demotion(Dictionary* member) {
    if (!isOwnFactionMaster() || numOf(member, "job_id") != factionViceMaster) return {};
    return [job = numOf(member, "faction_job")] { Module_Faction::_instance()->sendDismiss_job(box(job)); };
}

void block_kickout_confirm(const std::string& name, int memberId) {
    askOk(formatText("确定踢出 %s?", escapeMarkup(name).c_str()),
          [memberId] { Module_Faction::_instance()->sendKickout_member(box(memberId)); });
}

Deed block_kickout(Dictionary* member) {
    if (!isOwnFactionMaster() || isPlayer(member)) return {};
    return [name = textOf(member, "player_name"), id = numOf(member, "member_id")] { block_kickout_confirm(name, id); };
}
}  // namespace

ZV_UIFactionMemberListCell::ZV_UIFactionMemberListCell(MemberStyle style) : style_(style) {
    config();
    takeConfiguredSize();
    initControls();
}

void ZV_UIFactionMemberListCell::config() {
    setConstants({{"width", 543}, {"height", style_ == MemberStyle::big ? 77.f : 44.f}, {"tip_x", 142}});
    setConstants({{"name_x", 82}, {"level_x", 162}, {"job_x", 222}, {"rank_x", 306}});
    setConstants({{"contrib_all_x", 400}, {"login_time_x", 474}});
}

void ZV_UIFactionMemberListCell::initControls() {
    if (style_ == MemberStyle::big) placeInMiddle(blankButton(getContentSize(), this, 0), this);
    highlight_ = placeInMiddle(picture("ui_faction", "帮派_成员列表高亮.png"), this);
    show_highlight(false);
    name_ = addColumn("name_x");
    level_ = addColumn("level_x");
    job_ = addColumn("job_x");
    rank_ = addColumn("rank_x");
    contribution_ = addColumn("contrib_all_x");
    login_ = addColumn("login_time_x");
}

void ZV_UIFactionMemberListCell::fill(Dictionary* entry) {
    Dictionary* member = dictOf(entry, "faction_member");
    name_->setString(textOf(member, "player_name"));
    fitColumn(name_, nameWidth);
    level_->setString(textOf(member, "player_level"));
    job_->setString(factionJobName(numOf(member, "job_id")));
    rank_->setString(textOf(member, "sportranking"));
    contribution_->setString(ZVCommonFunctions::shorten_number_text(numOf(member, "contribution")));
    login_->setString(ageText(numOf(member, "last_login_time")));
    for (Label* column : {name_, level_, job_, rank_, contribution_, login_})
        column->setColor(boolOf(member, "is_online") ? ashen : yellow);
}

void ZV_UIFactionMemberListCell::show_highlight(bool isShown) {
    highlight_->setVisible(isShown);
}

void ZV_UIFactionMemberListCell::ZVOnTouch(Object*, int) {
    if (hideOthers_) hideOthers_();
    event_button();
}

void ZV_UIFactionMemberListCell::event_button() {
    Dictionary* member = dictOf(getEntry(), "faction_member");
    std::vector<PlayerMenuEntry> entries = {{"加为关注", block_friend(member)},
                                            {"提升职位", block_promote(member)},
                                            {"降低职位", block_demotion(member)},
                                            {"踢出帮派", block_kickout(member)}};
    std::erase_if(entries, [](const PlayerMenuEntry& entry) { return !entry.act; });
    if (entries.empty()) return;
    show_highlight(true);
    playerMenu(toWorld({getFloatConfig("tip_x"), getContentSize().height}), entries,
               ifAlive(this, [this] { show_highlight(false); }));
}

}  // namespace Zelvan
