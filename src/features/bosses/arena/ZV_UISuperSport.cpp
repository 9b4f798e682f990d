#include "features/bosses/arena/ZV_UISuperSport.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/panels/FullScreen.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "battle/Launch.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "features/bosses/BossesPanels.h"
#include "features/bosses/Replays.h"
#include "features/bosses/arena/ArenaAwardLine.h"
#include "features/bosses/arena/ArenaRules.h"
#include "features/bosses/arena/ArenaScale.h"
#include "features/bosses/arena/ZV_UISuperSportBottom.h"
#include "features/bosses/arena/ZV_UISuperSportReport.h"
#include "game/Openers.h"
#include "protocol/Module_Super_sport.h"
#include "protocol/Requests.h"
#include "scene/figures/ZVRoleSprite.h"

namespace Zelvan {

namespace {
constexpr int backgroundOrder = -3, portraitOrder = -2;
constexpr int arenaModule = 28, reportAction = 8;
constexpr std::size_t mostReports = 4;
constexpr char noneLeftHint[] = "今日挑战次数已用完";
enum Refusal { badLevel = 1, noChallengesLeft, coolingDown, outOfHours, tooFewIngots, noneToBuy };

Module_Super_sport* server() {
    return Module_Super_sport::_instance();
}

Dictionary* reportOf(Object* entry) {
    return dictOf(entry, "class_sport_report");
}

bool sortReportList(Object* a, Object* b) {
    return numOf(reportOf(a), "war_report_id") < numOf(reportOf(b), "war_report_id");
}
}  // namespace

ZV_UISuperSport::ZV_UISuperSport() {
    setAnchorPoint(bottomLeft);
    setContentSize(Director::getWindowSize());
}

void ZV_UISuperSport::config() {
    ZVContentPlaneBase::config();
    setConstants({{"close_x", -32}, {"close_y", 12}, {"award_x", 374}, {"award_y", 35}});
    setConstants({{"rank_y", 138}, {"fame_y", 104}, {"view_x", 126}, {"view_y", 50}});
    setConstants({{"role_x", 854}, {"role_y", 132}, {"role_x_inc", 142}});
    setConstants({{"report_x", 374}, {"report_y", 534}, {"report_y_inc", 70}});
    setConstants({{"cdtime_x", 320}, {"cdtime_y", 236}, {"clear_cd_x", 500}, {"clear_cd_y", 236}});
    setConstants({{"challenge_times_y", 236}, {"buy_challenge_times_x", 796}, {"buy_challenge_times_y", 236}});
    setConstants({{"deploy_btn_x", 908}, {"deploy_btn_y", 236}});
}

// Back from the formation there is no sign in the info.
void ZV_UISuperSport::setDialogInfo(ZV_DLG_INFO* info) {
    Object* given = info ? info->getAppendData() : nullptr;
    const std::string sign =
        ZVRoleSprite::roleSignOriginByRoleSign(given ? textOf(given) : worldText(key::player_role_sign));
    if (!sign.empty()) scalePanel(place(picture("super_sport", sign + ".png"), bottomLeft, 0, 0, this, portraitOrder));
}

void ZV_UISuperSport::loadUIFace() {
    build_basic();
    bottomBar_ = place(autoreleased(new ZV_UISuperSportBottom(this)), bottomLeft, 0, 0, this);
}

void ZV_UISuperSport::build_basic() {
    const Size face = getContentSize();
    const ArenaScale scale;
    fitNode(place(picture("ui_supersport_bg", "竞技场_背景.png"), bottomLeft, 0, 0, this, backgroundOrder), face.width,
            face.height);
    closeButton_ = place(crossButton(this, arenaCloseTouched), topRight, face.width - getFloatConfig("close_x"),
                         face.height - getFloatConfig("close_y"), this);
    scalePanel(closeButton_);
    growTouchArea(closeButton_);
    awardLine_ = place(autoreleased(new ArenaAwardLine), centerLeft, getFloatConfig("award_x") * scale.x,
                       face.height - getFloatConfig("award_y") * scale.y, this);
}

void ZV_UISuperSport::appearDidFinish() {
    server()->sendOpen_super_sport();
}

// Touches

void ZV_UISuperSport::ZVOnTouch(Object* data, int tag) {
    switch (tag) {
        case arenaCloseTouched: return ZVUIController::_instance()->closeInSceneEmpty();
        case challengerTouched: return event_start_challenge(numOf(data));
        case clearCooldownTouched: return event_clear_cd();
        case buyChallengeTouched: return event_buy_challenge();
        case heroListTouched: pushPanel(panel::superSportTop); return;
        case reportTouched: return event_view_war(numOf(data));
        case formationTouched: return event_deploy();
    }
}

void ZV_UISuperSport::event_start_challenge(int ranking) {
    if (challengesLeft_ <= 0) return showHint(noneLeftHint);
    const auto challenge = [ranking] { server()->sendStart_challenge(box(ranking)); };
    if (neededCDIngot(bottomBar_->getCooldown()) == 0) return challenge();
    askToClearCooldown([challenge] {
        server()->sendClear_cd_time();
        challenge();
        noteWithRequest("clears", box(true));
    });
}

void ZV_UISuperSport::event_clear_cd() {
    if (challengesLeft_ <= 0) return showHint(noneLeftHint);
    askToClearCooldown([] { server()->sendClear_cd_time(); });
}

void ZV_UISuperSport::askToClearCooldown(std::function<void()> ok) {
    const auto question = [this] {
        const int price = neededCDIngot(bottomBar_->getCooldown());
        return price == 0 ? "" : formatText("花费%d元宝清除cd?", price);
    };
    askSpend({this, question}, "clear_compete_time", std::move(ok));
}

void ZV_UISuperSport::event_buy_challenge() {
    if (awaits(this, reply::super_sport::open_super_sport)) return;
    askSpend({this, [this] { return formatText("花费%d元宝购买挑战次数?", buyPrice_); }}, "buy_compete_times",
             [] { server()->sendBuy_challenge_times(); });
}

void ZV_UISuperSport::event_view_war(int reportId) {
    fetchReplay(this, reportId, arenaModule, reportAction);
}

void ZV_UISuperSport::event_deploy() {
    openFormation(panel::superSport);
}

// Replies

void ZV_UISuperSport::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    namespace arena = reply::super_sport;
    switch (tag) {
        case arena::open_super_sport: return async_handle_open_super_sport(reply);
        case arena::get_challenge_list: return bottomBar_->refreshMultiRole(dictOf(reply, "challenge_list"));
        case arena::start_challenge: return async_handle_start_challenge(reply);
        case arena::clear_cd_time: return async_handle_clear_cd_time(reply);
        case arena::buy_challenge_times: return async_handle_buy_challenge_times(reply);
        case arena::notify_new_sport_war_report: return async_handle_notify_new_sport_war_report(reply);
        case arena::get_player_war_report: return enterFight(dictOf(reply, "war_result"), true);
    }
}

void ZV_UISuperSport::async_handle_open_super_sport(Dictionary* reply) {
    buyPrice_ = numOf(reply, "buy_price");
    awardLine_->show(numOf(reply, "ranking"),
                     {numOf(reply, "award_coin"), numOf(reply, "award_fame"), numOf(reply, "award_time")});
    bottomBar_->showStanding(numOf(reply, "ranking"), numOf(reply, "fame"));
    bottomBar_->startCooldown(numOf(reply, "cd_time"));
    setChallengesLeft(numOf(reply, "left_times"));
    refreshMultiReport(dictOf(reply, "sport_report"));
    bottomBar_->refreshMultiRole(dictOf(reply, "challenge_list"));
}

void ZV_UISuperSport::async_handle_start_challenge(Dictionary* reply) {
    // He has just read that he can't pay for that.
    if (numOf(reply, "result") == coolingDown && boolOf(asked(), "clears")) return;
    const int result = showResult(reply, {{badLevel, "等级无效"},
                                          {noChallengesLeft, noneLeftHint},
                                          {coolingDown, "请等待挑战时间恢复"},
                                          {outOfHours, "不在挑战时间"}});
    if (result >= badLevel && result <= outOfHours) return;
    setChallengesLeft(numOf(reply, "remain"));
    bottomBar_->startCooldown(numOf(reply, "cd_time"));
    enterFight(dictOf(valueAt(reply, "war_result/0/class_war_result")), false);
}

void ZV_UISuperSport::async_handle_clear_cd_time(Dictionary* reply) {
    if (showResult(reply, {{tooFewIngots, "元宝不足"}}) != tooFewIngots) bottomBar_->startCooldown(0);
}

void ZV_UISuperSport::async_handle_buy_challenge_times(Dictionary* reply) {
    const int result = showResult(reply, {{tooFewIngots, "元宝不足"}, {noneToBuy, "购买次数已满"}});
    if (result == tooFewIngots || result == noneToBuy) return;
    buyPrice_ = numOf(reply, "next_buy_price");
    setChallengesLeft(numOf(reply, "remain_challenge_times"));
}

void ZV_UISuperSport::async_handle_notify_new_sport_war_report(Dictionary* push) {
    const int ranking = numOf(push, "ranking");
    bottomBar_->showStanding(ranking, numOf(push, "fame"));
    refreshSingleReport(dictOf(push, "sport_report"));
    if (ranking == awardLine_->getRanking())
        server()->sendGet_challenge_list();
    else
        server()->sendOpen_super_sport();  // another place has another award
}

void ZV_UISuperSport::setChallengesLeft(int challenges) {
    challengesLeft_ = challenges;
    bottomBar_->showChallengesLeft(challenges);
}

void ZV_UISuperSport::refreshMultiReport(Dictionary* reports) {
    for (ZV_UISuperSportReport* cell : reports_) cell->removeFromParent();
    reports_.clear();
    const std::vector<Entry> sorted = sortedEntries(reports, sortReportList);
    for (std::size_t i = sorted.size() - std::min(sorted.size(), mostReports); i < sorted.size(); ++i)
        refreshSingleReport(reportOf(sorted[i].value));
}

void ZV_UISuperSport::refreshSingleReport(Dictionary* report) {
    const ArenaScale scale;
    auto* newest = place(ZV_UISuperSportReport::object(), centerLeft, getFloatConfig("report_x") * scale.x, 0, this);
    newest->setScale(scale.fitting);
    newest->setReport(report);
    newest->bindOnTouchWithTarget(this, newest->get("war_report_id"), reportTouched);
    newest->changeTouchPriority(touchBase::button - 1);  // before the close button, whose reach covers the first
    newest->setSwallowsTouches(true);
    reports_.push_front(newest);
    if (reports_.size() > mostReports) {
        reports_.back()->removeFromParent();
        reports_.pop_back();
    }

    float y = getFloatConfig("report_y");
    for (ZV_UISuperSportReport* cell : reports_) {
        cell->setY(y * scale.y);
        y -= getFloatConfig("report_y_inc");
    }
}

// Battles

void ZV_UISuperSport::enterFight(Dictionary* fight, bool isReplay) {
    Dictionary* report = battleReportOf(fight);
    if (!report) return showHint(noReportHint);

    // What lies on this panel would be out of date after the battle.
    closePanel(panel::tipWindows);
    closePanel(panel::superSportTop);
    const auto award = [=](ZV_FightStage* stage) {
        stage->set_result_supersport(numOf(fight, "award_fame"), numOf(fight, "award_coin"));
        stage->setIsReplay(isReplay);
    };
    startBattle(report, {.replay = true, .result = award});
}

// Meanwhile others have climbed too.
void ZV_UISuperSport::exitFight() {
    server()->sendGet_challenge_list();
}

}  // namespace Zelvan
