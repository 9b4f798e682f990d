#include "features/bosses/melee/ZV_UIChaosPK.h"

#include "UI/Hints.h"
#include "UI/panels/FullScreen.h"
#include "UI/panels/ZVUIController.h"
#include "battle/Launch.h"
#include "core/Callbacks.h"
#include "core/Values.h"
#include "features/bosses/Replays.h"
#include "features/bosses/melee/ZV_UIChaosPKContent.h"
#include "features/bosses/melee/ZV_UIChaosPKNavBar.h"
#include "protocol/Module_Chaos_pk.h"
#include "protocol/Module_Player.h"

namespace Zelvan {

namespace {
constexpr int meleeModule = 47, reportAction = 4;
enum Refusal { notOpen = 4, notLoggedInDaily = 5 };
enum News { meleeBegins = 6, meleeIsOver = 7 };
enum Timer { joinTimer = 1, leaveTimer };
constexpr float joinDelaySeconds = 1;
constexpr float readingSeconds = 1.5f;  // a hint goes with its scene

void backToTown() {
    ZVUIController::_instance()->closeInSceneEmpty();
}
}  // namespace

void ZV_UIChaosPK::loadUIFace() {
    bar_ = autoreleased(new ZV_UIChaosPKNavBar);
    content_ = autoreleased(new ZV_UIChaosPKContent);
    fillScreen(this, bar_, content_);
    const float room = getContentSize().width;
    if (content_->getWidth() > room) content_->setScale(room / content_->getWidth());
}

void ZV_UIChaosPK::appearDidFinish() {
    Module_Player::_instance()->sendServer_time();  // for the countdowns
    join();
}

void ZV_UIChaosPK::join() {
    Module_Chaos_pk::_instance()->sendJoin_chaos_pk();
}

void ZV_UIChaosPK::replay(const MeleeFight& fight) {
    replayFame_ = fight.fame;
    replayCoins_ = fight.coins;
    fetchReplay(this, fight.reportId, meleeModule, reportAction);
}

void ZV_UIChaosPK::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    switch (tag) {
        case reply::chaos_pk::join_chaos_pk: return async_handle_join_chaos_pk(reply);
        case reply::chaos_pk::start_war: return async_handle_start_war(reply);
        case reply::chaos_pk::notify: return async_handle_notify(reply);
        case reply::chaos_pk::get_player_war_report: return handle_get_player_war_report(reply);
    }
}

void ZV_UIChaosPK::async_handle_join_chaos_pk(Dictionary* reply) {
    const int result = showResult(reply, {{notOpen, "功能未开放"}, {notLoggedInDaily, "没有连续登录"}});
    if (result == notOpen) return after(this, readingSeconds, backToTown, leaveTimer);
    if (result == notLoggedInDaily) return;
    bar_->async_handle_custom_navbar(meleeScoreOf(reply));
    content_->setFights(fightsOnJoining(dictOf(reply, "chaos_pk_list")));
}

void ZV_UIChaosPK::async_handle_start_war(Dictionary* push) {
    for (const Entry& fight : entriesOf(dictOf(push, "war_result")))
        bar_->async_handle_custom_navbar(meleeScoreOf(dictOf(fight.value, "class_player_chaos_pk_info")));
    content_->async_handle_start_war(push);
}

void ZV_UIChaosPK::async_handle_notify(Dictionary* push) {
    const int news = showResult(
        push, {{meleeBegins, "大乱斗开始", successIcon}, {meleeIsOver, "大乱斗已结束", successIcon}}, "notify_type");
    if (news == meleeBegins || news == meleeIsOver) content_->setFights({});
    if (news != meleeBegins) return;
    bar_->async_handle_custom_navclear();
    after(
        this, joinDelaySeconds, [this] { join(); }, joinTimer);
}

void ZV_UIChaosPK::handle_get_player_war_report(Dictionary* reply) const {
    Dictionary* report = battleReportOf(reply);
    if (!report) return showHint(noReportHint);
    const auto award = [this](ZV_FightStage* stage) { stage->set_result_chaos_pk(replayFame_, replayCoins_); };
    startBattle(report, {.replay = true, .result = award});
}

}  // namespace Zelvan
