#include "features/activities/board/ZV_UIActivityFactionContent.h"

#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/panels/ZVUIController.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "features/activities/Entrances.h"
#include "protocol/Module_Faction.h"

namespace Zelvan {

namespace {
enum Row { godRow, warRow, sealingRow, feastRow, luckyStarRow };
enum WarStatus { signUpFirst = 1, signUpLast = 2, warRunning = 3, warOver = 4 };
constexpr int feastCalled = 30, tooFewIngots = 33, feastTimer = 1;

struct Activity {
    Row row;
    int level;  // of the faction
    const char *title, *text, *icon, *button;
};
constexpr Activity activities[] = {
    {godRow, 0, "祭神", "每日祭神上香可获得声望和祝福", "祭神.png", "上香"},
    {warRow, 2, "帮派战", "每周日帮派战，可以获得大量声望和铜钱", "帮派战.png", "打开"},
    {sealingRow, 3, "七星封魔", "每日参与封魔能获得声望奖励", "七星封魔.png", "参加"},
    {feastRow, 5, "仙宴会", "帮内成员可获得大量体力和声望", "仙宴会.png", "打开"},
    {luckyStarRow, 5, "帮派吉星高照", "每周可获得一次吉星高照排名奖励", "吉星高照.png", "参加"},
};

bool allows(int level, int row) {
    return row == godRow || level >= itemAt(activities, row).level;
}

void event_faction_roll_cake() {
    ZVUIController::_instance()->open(panel::factionRollCake, 0, "", "");
}

void block_send_call_eat() {
    Module_Faction::_instance()->sendCall_eat();
}

}  // namespace

ZV_UIActivityFactionContent::ZV_UIActivityFactionContent()
    : warStatus_(worldNum(key::factionwar_notify_status_status)) {}

ZV_UIActivityFactionContent* ZV_UIActivityFactionContent::object() {
    return autoreleased(new ZV_UIActivityFactionContent);
}

void ZV_UIActivityFactionContent::loadUIFace() {
    ZV_UIActivityBaseContent::loadUIFace();
    for (const Activity& activity : activities) {
        add_cell(activity.title, activity.text, activity.icon, activity.row, this);
        set_cell_btn_text(activity.row, activity.button);
    }
    set_cell_btn_visible(warRow, false);
    set_cell_btn_visible(feastRow, false);
}

void ZV_UIActivityFactionContent::appearDidFinish() {
    Module_Faction::_instance()->sendFaction_god_info();
    Module_Faction::_instance()->sendIs_can_join_activity();
    Module_Faction::_instance()->sendGet_faction_level();
}

void ZV_UIActivityFactionContent::ZVOnTouch(Object* data, int) {
    const int row = numOf(data);
    if (updating_) return showHint("帮派信息更新中，请稍后...");
    if (!allows(level_, row)) return showHint("帮派等级不够");
    switch (row) {
        case godRow: return openFactionGod();
        case warRow: return event_faction_war();
        case sealingRow: return event_faction_evil();
        case feastRow: return event_faction_dinner();
        case luckyStarRow: return event_faction_roll_cake();
    }
}

void ZV_UIActivityFactionContent::event_faction_war() const {
    if (warStatus_ == signUpFirst || warStatus_ == signUpLast) pushPanel(panel::factionWarSignup);
    if (warStatus_ == warRunning || warStatus_ == warOver)
        ZVUIController::_instance()->openInSceneEmpty(panel::factionWarView);
}

void ZV_UIActivityFactionContent::event_faction_evil() const {
    if (awaits(this, reply::faction::is_can_join_activity)) return;
    if (joinedToday_) return showHint("新加入帮派的成员，需要等到隔天才能参加七星封魔");
    pushPanel(panel::factionSealSatan);
}

void ZV_UIActivityFactionContent::event_faction_dinner() const {
    if (awaits(this, reply::faction::is_can_join_activity)) return;
    if (joinedToday_) return showHint("新加入帮派的成员，需要等到隔天才能参加仙宴");
    if (hasFeasted_) return showHint("今日已参加过仙宴");
    if (feastSeconds_ != 0) return openFactionFeast();
    if (feastsLeft_ == 0) return showHint("今日已结束");
    askSpend("是否花费900元宝召唤仙宴?", "faction_call_eat", block_send_call_eat);
}

void ZV_UIActivityFactionContent::asyncProcessData(Dictionary* reply, int tag) {
    switch (tag) {
        case reply::faction::faction_god_info_activityBoard: return async_handle_faction_god_info(reply);
        case reply::faction::seal_satan_info: return async_handle_seal_satan_info(reply);
        case reply::faction::is_can_join_activity: return async_handle_is_can_join_activity(reply);
        case reply::faction::get_faction_level: return async_handle_get_faction_level(reply);
        case reply::faction::call_eat: return async_handle_call_eat(reply);
        case reply::faction::call_eat_info: return async_handle_call_eat_info(reply);
    }
}

void ZV_UIActivityFactionContent::async_handle_get_faction_level(Dictionary* reply) {
    level_ = numOf(reply, "faction_level");
    updating_ = false;
    for (const Activity& activity : activities)
        if (!allows(level_, activity.row)) set_cell_btn_disable(activity.row);

    if (allows(level_, sealingRow)) Module_Faction::_instance()->sendSeal_satan_info();
    if (allows(level_, feastRow))
        Module_Faction::_instance()->sendCall_eat_info();
    else
        set_cell_btn_visible(feastRow, true);
    set_cell_btn_visible(warRow, true);
    set_cell_btn_particle(warRow, warStatus_ == warRunning && allows(level_, warRow));
}

void ZV_UIActivityFactionContent::async_handle_faction_god_info(Dictionary* reply) {
    const auto left = numOf<long long>(reply, "total_count") - numOf(reply, "incense_count");
    set_cell_description(godRow, formatText("每日祭神上香可获得声望和祝福(剩余上香次数%d次)", int(left)));
}

void ZV_UIActivityFactionContent::async_handle_seal_satan_info(Dictionary* reply) {
    set_cell_description(sealingRow, formatText("每日参与封魔能获得声望奖励(参与人数%d/%d)",
                                                numOf(reply, "join_member_count"), numOf(reply, "max_join_count")));
}

void ZV_UIActivityFactionContent::async_handle_is_can_join_activity(Dictionary* reply) {
    joinedToday_ = boolOf(reply, "result");
}

void ZV_UIActivityFactionContent::async_handle_call_eat(Dictionary* reply) {
    const int result = showResult(reply, {{tooFewIngots, "元宝不足"}, {63, "今天已经召唤"}, {64, "已经召唤"}});
    if (result != feastCalled) return;
    Module_Faction::_instance()->sendCall_eat_info();
    askOk("恭喜您获得1000声望", openFactionFeast);
}

void ZV_UIActivityFactionContent::async_handle_call_eat_info(Dictionary* reply) {
    hasFeasted_ = numOf(reply, "is_join") == 0;
    feastsLeft_ = numOf(reply, "rem_count");
    feastSeconds_ = numOf(reply, "rem_time");
    showFeast();
}

void ZV_UIActivityFactionContent::showFeast() {
    const bool mayCall = !hasFeasted_ && feastSeconds_ == 0 && feastsLeft_ != 0;
    set_cell_btn_text(feastRow, mayCall ? "召唤" : "打开");
    set_cell_btn_visible(feastRow, true);
    set_cell_btn_particle(feastRow, feastSeconds_ != 0);
    const auto end = [this] {
        feastSeconds_ = 0;
        showFeast();
    };
    if (feastSeconds_ != 0) afterRealTime(this, feastSeconds_, end, feastTimer);
}

}  // namespace Zelvan
