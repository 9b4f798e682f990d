#include "features/faction_war/contest/ZV_UIServerWarSignup.h"

#include "UI/Hints.h"
#include "UI/Panels.h"
#include "core/Text.h"
#include "game/RaceSteps.h"
#include "game/contest/RaceRecords.h"
#include "protocol/Module_Server_war.h"

namespace Zelvan {

using namespace RaceSteps;

namespace {
constexpr int applied = 32;
constexpr float giftTipWidth = 400;
constexpr char inServerGift[] =
    "<c:Y>澜星赛争霸赛黄金礼包</c>\n打开礼包可获得<c:P>20000声望，</c>\n"
    "<c:G>1000万铜钱,500仙令,300武魂</c><c:Y>，毛笔坐骑。</c>";
constexpr char crossServerGift[] =
    "<c:Y>澜星赛跨服赛黄金礼包</c>\n打开礼包可获得<c:P>70000声望，</c>\n"
    "<c:G>8000万铜钱,1000仙令,500武魂,300境界点</c><c:Y>，雪狼坐骑。</c>";

// A phase without a date has no line.
std::vector<std::string> ruleLines(bool inServer, const std::map<int, std::string>& dates) {
    const auto date = [&](int step) { return dates.contains(step) ? dates.at(step).c_str() : nullptr; };
    std::vector<std::string> lines;
    if (inServer) {
        lines.push_back("报名需要等级达到70级\n");
        if (date(signUp) && date(signUpClosed))
            lines.push_back(formatText("报名时间%s至%s\n", date(signUp), date(signUpClosed)));
    } else {
        lines.push_back("争霸赛进入天榜和地榜的参赛者可参加跨服赛\n");
        if (date(preparing)) lines.push_back(formatText("%s进入淘汰赛准备时间\n", date(preparing)));
        lines.push_back("淘汰赛准备时间开始10分钟内不要进行调整操作\n");
    }
    if (date(heavenKnockout)) {
        lines.push_back(formatText("%s进行【天榜淘汰赛】\n", date(heavenKnockout)));
        lines.push_back("【天榜淘汰赛】结束后进行【地榜淘汰赛】\n");
    }
    for (int stage = 0; stage < stages; ++stage)
        if (const int step = step_by_race_index(stage); date(step))
            lines.push_back(formatText("%s举行【%s】\n", date(step), name_by_race_step(step).c_str()));
    if (inServer) lines.push_back("进入天榜和地榜的参赛者将获得澜星赛跨服赛资格");
    return lines;
}

void askForRaceStep() {
    Module_Server_war::_instance()->sendGet_race_step();
}
}  // namespace

void ZV_UIServerWarSignup::config() {
    SignupWindow::config();
    setConstants({{"bg_y", 35}, {"text_x", 365}, {"desc_y", 520}, {"desc_award_s", 8}, {"apply_y", 99}});
}

void ZV_UIServerWarSignup::loadUIFace() {
    buildFace({"ui_serverwar", "澜星赛_澜星赛.png"}, {"ui_serverwar_signup_bg", "澜星赛_报名底.png"});
    scalePanel(this);
}

void ZV_UIServerWarSignup::appearDidFinish() {
    askForRaceStep();
}

void ZV_UIServerWarSignup::event_apply() {
    Module_Server_war::_instance()->sendApply();
}

void ZV_UIServerWarSignup::event_link(Node* link) {
    showTextTip(link, {TipDir_Down, TipDir_Right}, inServer_ ? inServerGift : crossServerGift, giftTipWidth);
}

void ZV_UIServerWarSignup::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::server_war::get_race_step) async_handle_get_race_step(reply);
    if (tag == reply::server_war::apply) async_handle_apply(reply);
}

void ZV_UIServerWarSignup::async_handle_get_race_step(Dictionary* reply) {
    const int type = numOf(valueAt(reply, "race_type/type"));
    inServer_ = type != crossServer;
    showStatusOf(reply, name_by_race_type(type));
    showRules(inServer_ ? "争霸赛规则\n" : "跨服赛规则\n", 21, ruleLines(inServer_, datesByStep(reply)));
    showAward(true);
}

// What an earlier reply has shown stays when this one has nothing to say.
void ZV_UIServerWarSignup::showStatusOf(Dictionary* reply, const std::string& contest) {
    const bool signedUp = isSignedUp(reply);
    showApplyButton(raceStepOf(reply) == signUp && !signedUp);
    const int round = numOf(reply, "war_round"), remaining = numOf(reply, "player_number");
    switch (raceStepOf(reply)) {
        case signUp:
            if (signedUp) set_status(formatText("(您已报名澜星赛%s)", contest.c_str()), green);
            return;
        case signUpClosed:
            return set_status(formatText("(报名已截止，您%s澜星赛%s)", signedUp ? "已报名" : "未报名", contest.c_str()),
                              signedUp ? green : red);
        case heavenKnockout:
            return set_status(formatText("(当前天榜淘汰赛进行到第%d轮，剩余%d人)", round, remaining), red);
        case earthKnockout:
            return set_status(formatText("(当前地榜淘汰赛进行到第%d轮，剩余%d人)", round, remaining), red);
        case knockoutDone:
            if (!signedUp) return set_status("(地榜淘汰赛已结束)", green);
            if (numOf(valueAt(reply, "player_step/step")) == step_by_race_index(1))
                return set_status("(您已晋级)", green);
            return set_status("(您已被淘汰)", red);
    }
}

void ZV_UIServerWarSignup::async_handle_apply(Dictionary* reply) {
    if (showResult(reply, {{33, "不能重复报名"}, {34, "等级不够"}, {35, "不在报名阶段 "}}) != applied) return;
    showApplyButton(false);
    askForRaceStep();
}

}  // namespace Zelvan
