// The escort panel's battles: robbing, killing kings and recapturing, and the cool-down after a defeat.
#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/Outlined.h"
#include "UI/text/ZV_UICDTime.h"
#include "battle/Launch.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "engine/actions/CallAction.h"
#include "features/cross_server_realm/escort/ZV_UITakeBible.h"
#include "features/cross_server_realm/escort/road/EscortFigure.h"
#include "features/cross_server_realm/escort/road/ZV_UITakeBible_RoadBox.h"
#include "game/OwnPlayer.h"
#include "protocol/Module_St_take_bible.h"

#include <algorithm>
#include <map>

namespace Zelvan {

using namespace escort;

namespace {
using Refusals = std::map<int, const char*>;
const Refusals mainRefusals = {{9, "玩家ID无效"},         {18, "已打劫过"},   {19, "今日打劫次数已满"},
                               {20, "CD未冷却"},          {21, "被打劫光了"}, {22, "对该玩家金角大王攻击次数已满"},
                               {23, "唐僧已经被打劫光了"}};
const Refusals realmRefusals = {{14, "已拦劫过"},   {15, "保护时间"}, {16, "今日打劫次数已满"},
                                {17, "玩家ID无效"}, {18, "CD未冷却"}, {19, "被打劫光了"}};
const Refusals recaptureRefusals = {{27, "夺回奖励失败"}, {28, "时间到"}};

constexpr float hintSeconds = 3;
constexpr int robTimesBought = 9, tooPoorForRobTimes = 10, tooPoorToClear = 15;

// Tells the player why there is no battle, also for codes that are not known.
bool isRefused(Dictionary* reply, const Refusals& refusals, const char* plainFailure) {
    const auto refusal = refusals.find(numOf(reply, "result"));
    if (refusal == refusals.end() && battleReportOf(reply)) return false;
    showHint(refusal == refusals.end() ? plainFailure : refusal->second);
    return true;
}

bool sort_Recentrobplayer(const EscortFigure* a, const EscortFigure* b) {
    return a->getRecord().grade < b->getRecord().grade;
}

void captionAbove(ZVButton* button, const std::string& text, float size, const Color3& color) {
    constexpr int captionTag = 900;
    if (Node* earlier = button->childByTag(captionTag)) earlier->removeFromParent();
    const Size face = button->getContentSize();
    place(outlinedLabel(text, size, color), bottomCenter, face.width / 2, face.height, button)->setTag(captionTag);
}
}  // namespace

void ZV_UITakeBible::refreshRecapture(Dictionary* roadReply) {
    const int seconds = numOf(roadReply, "remain_recapture_time");
    if (seconds <= 0) return hide_recaprute();
    if (!recaptureButton_) addRecaptureButton();
    recaptureButton_->setVisible(true);
    recaptureCountdown_->setTime(seconds);
    recaptureCountdown_->start();
}

void ZV_UITakeBible::addRecaptureButton() {
    recaptureButton_ =
        place(pictureButton(sheet, "仇人图标默认.png", "仇人图标按下.png", this, recaptureTouched), topLeft,
              getFloatConfig("btn_offset"), getContentSize().height - getFloatConfig("recapture_y"), this);
    captionAbove(recaptureButton_, "夺回", 27.3f, yellow);
    recaptureCountdown_ =
        place(Outlined<ZV_UICDTime>::object(), topCenter, recaptureButton_->getWidth() / 2, 0, recaptureButton_);
    recaptureCountdown_->bind(weakCall(this, &ZV_UITakeBible::hide_recaprute));
}

void ZV_UITakeBible::hide_recaprute() {
    if (recaptureButton_) recaptureButton_->setVisible(false);
}

void ZV_UITakeBible::rob_cd_countdown_reached() {
    robCdCountdown_->setVisible(false);
}

// Touches

void ZV_UITakeBible::event_add_rob() {
    askSpend("是否花费20元宝购买打劫次数?", "TakeBible",
             [] { Module_St_take_bible::_instance()->sendBuy_rob_times(); });
}

void ZV_UITakeBible::onTouchClearRobCD() {
    const auto question = [this] {
        return robCdCountdown_->isVisible() ? formatText("是否花费%d元宝清除CD?", cleanIngot_) : "";
    };
    askSpend({this, question}, "takebible_cleanrobcd", [] {
        if (inRealm()) Module_St_take_bible::_instance()->sendClear_rob_take_bible_cd_time();
    });
}

// Replies

void ZV_UITakeBible::async_handle_rob(Dictionary* reply, bool fromRealm) {
    selectedTag_ = 0;
    if (isRefused(reply, fromRealm ? realmRefusals : mainRefusals, "打劫失败")) return;
    // Kings are fought on the main server even from within the realm, and its report knows the player by his id there.
    const int ownIdInReport = worldNum(fromRealm ? key::st_main_player_id : key::main_player_id);
    if (!enterFight(reply, {.coins = numOf(reply, "rob_coin"), .fame = numOf(reply, "rob_fame")}, ownIdInReport))
        return;
    if (battle_.won && !battle_.againstKing) canRobTimes_ = std::max(canRobTimes_ - 1, 0);
}

void ZV_UITakeBible::async_handle_recapture(Dictionary* reply) {
    if (isRefused(reply, recaptureRefusals, "夺回失败")) return;
    get_player_award_info();
    hide_recaprute();
    enterFight(reply,
               {.coins = numOf(reply, "recapture_coin"), .fame = numOf(reply, "recapture_fame"), .recapture = true},
               worldNum(key::st_main_player_id));
}

void ZV_UITakeBible::async_handle_rob_cd(Dictionary* reply) {
    const int seconds = numOf<unsigned short>(reply, "cd_time");
    if (seconds > 0) {
        robCdCountdown_->setTime(seconds);
        robCdCountdown_->start();
        cleanIngot_ = numOf<unsigned short>(reply, "clean_ingot");
    }
    robCdCountdown_->setVisible(seconds > 0);
    refreshToolBar();
}

void ZV_UITakeBible::async_handle_clear_rob_cd(Dictionary* reply) {
    if (showResult(reply, {{tooPoorToClear, "元宝不足"}}) == tooPoorToClear) return;
    robCdCountdown_->stop();
    robCdCountdown_->setVisible(false);
    cleanIngot_ = 0;
    refreshToolBar();
}

void ZV_UITakeBible::async_handle_buy_rob_times(Dictionary* reply) {
    if (showResult(reply, {{tooPoorForRobTimes, "元宝不足"}}) != robTimesBought) return;
    canRobTimes_ = numOf(reply, "can_rob_times");
    refreshToolBar();
}

void ZV_UITakeBible::async_handle_recent_robbers(Dictionary* reply) {
    std::vector<EscortFigure*> robbers;
    for (const Entry& entry : entriesOf(memberOf(reply, "player_id_list"))) {
        EscortFigure* figure = roadBox_->escortOf(numOf(entry.value, "player_id"));
        if (figure && figure->getRecord().grade != noGrade) robbers.push_back(figure);
    }
    std::ranges::stable_sort(robbers, sort_Recentrobplayer);

    for (std::size_t i = 0; i < robberButtons_.size(); ++i) {
        ZVButton* button = robberButtons_[i];
        button->setVisible(i < robbers.size());
        if (i >= robbers.size()) continue;
        const int grade = robbers[i]->getRecord().grade;
        button->setFrame(sheet, formatText("仇人%d_nor.png", grade), formatText("仇人%d_sel.png", grade));
        button->bindOnTouchWithTarget(this, box(robbers[i]->getTag()), robberTouched);
        captionAbove(button, "仇人", 21, red);
    }
}

// The battle

bool ZV_UITakeBible::enterFight(Dictionary* reply, Battle battle, int ownIdInReport) {
    if (openStage()) return false;
    // What lies on this panel would be out of date after the battle. Who has gone on to the formation sees it there.
    while (isRunning() && findPanel(panel::controller) && findPanel(panel::controller) != this) closePanel();

    Dictionary* report = battleReportOf(reply);
    battle.won = numOf(report, "winner_player_id") == ownIdInReport;
    battle.againstKing = boolOf(reply, "is_monster");
    battle_ = battle;
    const auto loot = [battle](ZV_FightStage* stage) { stage->set_result_take_bible(battle.fame, battle.coins); };
    return startBattle(report, {.result = loot, .won = battle.won});
}

void ZV_UITakeBible::exitFight() {
    if (inRealm()) Module_St_take_bible::_instance()->sendGet_rob_take_bible_cd_time();
    showHint(outcomeText(), battle_.won ? successIcon : noticeIcon);
    battle_ = {};
    refreshToolBar();
    if (noticesAfterBattle_.empty()) return;
    // The hint would cover them.
    after(this, hintSeconds, [this, notices = std::exchange(noticesAfterBattle_, {})] {
        for (const std::string& notice : notices) tell(notice);
    });
}

std::string ZV_UITakeBible::outcomeText() const {
    if (battle_.recapture) return battle_.won ? "夺回成功。" : "夺回失败";
    if (!battle_.won) return battle_.againstKing ? "拦截失败" : "打劫失败";
    if (inRealm() && !battle_.againstKing) return "拦截成功，若对方20分钟内未成功夺回奖励，则可获得拦截奖励。";
    return formatText(battle_.againstKing ? "拦截获得 %d声望  %d铜钱" : "打劫获得 %d声望  %d铜钱", battle_.fame,
                      battle_.coins);
}

// A box above the stage would give the outcome away.
void ZV_UITakeBible::tell(const std::string& notice) {
    if (openStage()) return noticesAfterBattle_.push_back(notice);
    showNotice(notice);
}

}  // namespace Zelvan
