#include "features/world_faction_war/ZV_UIWorldFactionWarSignup.h"

#include "UI/Hints.h"
#include "UI/Panels.h"
#include "core/Text.h"
#include "features/world_faction_war/TournamentLooks.h"
#include "features/world_faction_war/TournamentState.h"
#include "features/world_faction_war/TournamentTypes.h"
#include "game/contest/RaceRecords.h"
#include "protocol/Module_Server_faction_war.h"
#include "protocol/Module_World_faction_war.h"

namespace Zelvan {

namespace {
using Dates = std::map<int, std::string>;

enum SelectionStep { preparing = 11, signUp, signUpClosed, knockout };
constexpr int applied = 32, notQualified = 3;
constexpr float headingSize = 26.67f;
constexpr char gift[] =
    "<c:Y>雄霸天下黄金礼包</c>\n打开礼包可获得<c:P>40000声望，</c>\n"
    "<c:G>4000万铜钱，</c><c:G>灵石100，</c>\n概率获得<c:P>七品丹药制作卷。</c>";

constexpr std::pair<int, const char*> tournamentEvents[] = {{tournamentStep::preparing, "进入淘汰赛准备时间\n"},
                                                            {tournamentStep::semiFinal, "举行【半决赛】\n"},
                                                            {tournamentStep::thirdPlace, "举行【三四名争夺赛】\n"},
                                                            {tournamentStep::final, "举行【决赛】\n"}};

// In both, a step without a date has no line.
std::vector<std::string> selectionLines(const Dates& dates) {
    std::vector<std::string> lines = {"本服有70级以上的玩家则开放报名\n", "玩家等级达到70级，可报名参加本服选拔赛\n"};
    if (dates.contains(signUp) && dates.contains(signUpClosed)) {
        lines.push_back(formatText("%s-%s，开放报名\n", dates.at(signUp).c_str(), dates.at(signUpClosed).c_str()));
        lines.push_back(formatText("%s，报名截止\n", dates.at(signUpClosed).c_str()));
    }
    if (dates.contains(knockout)) {
        lines.push_back(formatText("%s，本服淘汰赛\n", dates.at(knockout).c_str()));
        lines.push_back("淘汰赛负三盘则出局，每10分钟1轮\n");
    }
    lines.push_back("决出的32强玩家将组成一队参加跨服赛");
    return lines;
}

std::vector<std::string> tournamentLines(const Dates& dates) {
    std::vector<std::string> lines;
    for (const auto& [step, event] : tournamentEvents)
        if (dates.contains(step)) lines.push_back(dates.at(step) + event);
    return lines;
}
}  // namespace

void ZV_UIWorldFactionWarSignup::config() {
    SignupWindow::config();
    setConstants({{"bg_y", 35}, {"text_x", 375}, {"desc_y", 530}, {"desc_s", 8}, {"desc_award_s", 8}, {"apply_y", 95}});
}

void ZV_UIWorldFactionWarSignup::loadUIFace() {
    buildFace({tournamentSheet, "雄霸天下_雄霸天下.png"}, {"ui_world_faction_war_signup_bg", "雄霸天下_报名底.png"});
    scalePanel(this);
}

void ZV_UIWorldFactionWarSignup::askForSelection() {
    Module_Server_faction_war::_instance()->sendGet_race_step();
}

void ZV_UIWorldFactionWarSignup::event_apply() {
    Module_Server_faction_war::_instance()->sendApply();
}

void ZV_UIWorldFactionWarSignup::event_link(Node* link) {
    showTextTip(link, {TipDir_Down, TipDir_Right}, gift);
}

void ZV_UIWorldFactionWarSignup::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::server_faction_war::get_race_step) async_handle_server_faction_war_get_race_step(reply);
    if (tag == reply::world_faction_war::get_race_step) async_handle_world_faction_war_get_race_step(reply);
    if (tag == reply::server_faction_war::apply) async_handle_apply(reply);
}

void ZV_UIWorldFactionWarSignup::async_handle_server_faction_war_get_race_step(Dictionary* reply) {
    const int step = raceStepOf(reply);
    showApplyButton(step == signUp && !isSignedUp(reply));
    if (step < preparing || step > signUpClosed) {
        Module_World_faction_war::_instance()->sendGet_race_step();
        return;
    }
    showStatusAt(step, isSignedUp(reply));
    showRules("雄霸天下选拔赛规则\n", headingSize, selectionLines(datesByStep(reply)));
    showAward(false);
}

void ZV_UIWorldFactionWarSignup::showStatusAt(int step, bool signedUp) {
    if (step == signUp && signedUp) set_status("(您已报名雄霸天下选拔赛)", green);
    if (step == signUpClosed)
        set_status(formatText("(报名已截止，您%s雄霸天下选拔赛)", signedUp ? "已报名" : "未报名"),
                   signedUp ? green : red);
}

void ZV_UIWorldFactionWarSignup::async_handle_world_faction_war_get_race_step(Dictionary* reply) {
    if (numOf(valueAt(reply, "player_faction_step/step")) != notQualified) set_status("(您已获得跨服赛资格)", green);
    showRules("雄霸天下跨服赛规则\n", headingSize, tournamentLines(datesByStep(reply)));
    showAward(true);
}

void ZV_UIWorldFactionWarSignup::async_handle_apply(Dictionary* reply) {
    if (showResult(reply, {{33, "不能重复报名"}, {34, "等级不够"}, {35, "不在报名阶段"}}) != applied) return;
    showApplyButton(false);
    askForSelection();
}

}  // namespace Zelvan
