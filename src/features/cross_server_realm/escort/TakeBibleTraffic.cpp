// The escort panel's road: who sets out, hurries, is robbed and arrives, and what a touch on him tells.
#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/text/ZV_UICDTime.h"
#include "core/Clock.h"
#include "core/Screen.h"
#include "core/Text.h"
#include "features/cross_server_realm/CrossServerRealmPanels.h"
#include "features/cross_server_realm/escort/ZV_UITakeBible.h"
#include "features/cross_server_realm/escort/road/EscortFigure.h"
#include "features/cross_server_realm/escort/road/KingFigure.h"
#include "features/cross_server_realm/escort/road/ZV_UITakeBible_RoadBox.h"
#include "game/Announcer.h"
#include "game/OwnPlayer.h"
#include "protocol/Module_St_take_bible.h"
#include "protocol/Module_Take_bible.h"
#include "protocol/Requests.h"

#include <algorithm>
#include <climits>
#include <optional>

namespace Zelvan {

using namespace escort;

namespace {
enum Notice {
    robbed = 20,
    setOut = 22,
    hurried = 23,
    arrived = 24,
    setOutOnMain = 26,
    hurriedOnMain = 27,
    arrivedOnMain = 28,
    robbedByKings = 31
};
enum Kill { killedForAward = 36, allKilled = 37, killedWithoutAward = 38 };
constexpr int alreadyEscorting = 12;
constexpr int figureTouches = touchBase::widget + 1;  // after the panel's own buttons and the road's drag
constexpr float tipBesideEscort = 40;

void askAbout(int tag) {
    if (!inRealm()) return;
    Module_St_take_bible::_instance()->sendGet_player_take_bible(box(tag), box(worldNum<short>(key::player_level)));
}

// "" when the kill is none of the player's business.
std::string killText(Dictionary* notice) {
    const std::string me = worldText(key::main_player_nickname);
    const std::string killer = textOf(notice, "kill_nickname"), owner = textOf(notice, "ts_player_nickname");
    const int type = numOf(notice, "type");
    if (type == allKilled)
        return owner == me ? "所有拦截你的金角大王都被击杀"
                           : formatText("所有拦截%s的金角大王都被击杀", escapeMarkup(owner).c_str());
    if (type != killedForAward && type != killedWithoutAward) return "";
    if (killer == me)
        return type == killedWithoutAward || numOf(notice, "remain_count") != 0 ? "你成功击杀一只金角大王" : "";
    return owner == me ? formatText("%s成功帮你击杀了一只金角大王", escapeMarkup(killer).c_str()) : "";
}

void countDownTo(ZV_UICDTime* countdown, const EscortFigure* figure) {
    countdown->setTime(int(std::clamp<long long>(figure->secondsLeft(), 0, INT_MAX)));
    countdown->start();
}
}  // namespace

void ZV_UITakeBible::createProtecter(const EscortRecord& record) {
    const long long now = serverNow();
    if (!record.isUnderWay(now) || roadBox_->escortOf(record.tag)) return;

    auto* figure = autoreleased(new EscortFigure(record));
    figure->changeTouchPriority(figureTouches);
    figure->bindOnTouchWithTarget(this, box(record.tag), escortTouched);
    figure->setOut(roadBox_, getFloatConfig("protecter_y"));
    if (record.meetsKings(now)) {
        auto* king = autoreleased(new KingFigure(*figure));
        king->changeTouchPriority(figureTouches);
        king->bindOnTouchWithTarget(this, box(king->getTag()), kingTouched);
        king->approach(*figure);
    }
    if (record.tag == ownId_) beginOwnEscort(figure, record.meetsKings(now));
}

void ZV_UITakeBible::beginOwnEscort(EscortFigure* figure, bool meetsKings) {
    closePanel(panel::takeBibleWindows);  // opened again before this one had set out: he would pay there for nothing
    get_player_award_info();
    escorting_ = true;
    monsterShown_ = meetsKings;
    figure->switchState();
    refreshToolBar();
    countDownTo(escortCountdown_, figure);
}

void ZV_UITakeBible::endOwnEscort(int grade) {
    escortCountdown_->stop();
    escorting_ = false;
    haveBless_ = quicklyTimes_ = 0;
    refreshToolBar();
    hide_recaprute();
    tellArrival(grade);
}

// Who was robbed shortly before gets no answer any more to what is left.
void ZV_UITakeBible::tellArrival(int grade) {
    if (!awardReceived_) return showHint("取经完成", successIcon);
    showHint(arrivalText(fameWithBonus(awardFame_, grade, rulaiAddition_), awardCoin_), successIcon);
}

// Whom the player has hidden stays hidden. His own escort may have arrived without a notice.
void ZV_UITakeBible::drawEscorts(Object* list) {
    std::vector<int> hidden;
    const EscortFigure* own = roadBox_->escortOf(ownId_);
    const std::optional<int> ownGrade = own ? std::optional(own->getRecord().grade) : std::nullopt;
    if (std::exchange(isRoadOld_, false)) {
        for (const EscortFigure* figure : roadBox_->escorts())
            if (!figure->isVisible()) hidden.push_back(figure->getTag());
        roadBox_->removeFigures();
        escortCountdown_->stop();
        escorting_ = monsterShown_ = awardReceived_ = false;
    }
    for (const Entry& entry : entriesOf(list)) createProtecter(EscortRecord::of(entry.value));
    for (const int tag : hidden)
        if (EscortFigure* figure = roadBox_->escortOf(tag)) figure->setVisible(false);
    if (ownGrade && !escorting_) tellArrival(*ownGrade);
}

void ZV_UITakeBible::removeKing(int id) {
    if (KingFigure* king = roadBox_->kingOf(id)) king->removeFromParent();
    if (id != worldNum(key::main_player_id)) return;
    monsterShown_ = false;
    refreshToolBar();
}

void ZV_UITakeBible::get_player_award_info() {
    awardReceived_ = false;
    askAbout(ownId_);
}

void ZV_UITakeBible::askRecentRobbers() {
    if (inRealm()) Module_St_take_bible::_instance()->sendGet_recent_rob_player();
}

// Touches

void ZV_UITakeBible::onTouchShowTip(int tag) {
    selectedTag_ = tag;
    askAbout(tag);
}

void ZV_UITakeBible::onTouchShowMonsterTip(int kingTag) {
    const KingFigure* king = roadBox_->kingOf(-kingTag);
    if (!king) return;
    selectedTag_ = kingTag;
    Module_Take_bible::_instance()->sendGet_player_take_bible_monster(box(king->getPreyPlayerId()));
}

// Replies

void ZV_UITakeBible::async_handle_road(Dictionary* reply) {
    async_handle_day_counters(reply);
    quicklyTimes_ = numOf(reply, "quickly_times");
    haveBless_ = numOf(reply, "bless");
    refreshRulai(numOf(valueAt(reply, "rulai_status/status")), numOf(reply, "rulai_remain_time"));
    refreshRecapture(reply);
    drawEscorts(memberOf(reply, inRealm() ? "st_player_list" : "player_list"));
    refreshToolBar();
    askRecentRobbers();
}

// A start that succeeds shows as a notice.
void ZV_UITakeBible::async_handle_start(Dictionary* reply) {
    if (showResult(reply, {{alreadyEscorting, "护送中"}, {17, "今日护送次数已满"}}) == alreadyEscorting)
        refreshToolBar();
}

void ZV_UITakeBible::async_handle_day_counters(Dictionary* reply) {
    canRobTimes_ = numOf<unsigned char>(reply, "can_rob_times");
    canTakeBibleTimes_ = numOf<unsigned char>(reply, "can_take_bible_times");
}

void ZV_UITakeBible::async_handle_notify(Dictionary* notice) {
    switch (numOf(notice, "notify_type")) {
        case robbed: return noteRobbed(memberOf(notice, "rob_data"));
        case setOut:
        case setOutOnMain: return noteNewEscorts(memberOf(notice, "new_take_bible"));
        case hurried:
        case hurriedOnMain: return noteQuickFinishes(memberOf(notice, "quickly_data"));
        case arrived:
        case arrivedOnMain: return noteArrivals(memberOf(notice, "arrival_data"));
        case robbedByKings: return noteRobbedByKings(memberOf(notice, "be_monster_rob_data"));
    }
}

void ZV_UITakeBible::noteRobbed(Object* list) {
    for (const Entry& entry : entriesOf(list)) {
        if (numOf(valueAt(entry.value, "be_robber_player/st_player_id")) != ownId_) continue;
        Module_St_take_bible::_instance()->sendOpen_take_bible();
        Module_St_take_bible::_instance()->sendGet_recent_rob_player();
        get_player_award_info();
    }
}

void ZV_UITakeBible::noteNewEscorts(Object* list) {
    for (const Entry& entry : entriesOf(list)) {
        const EscortRecord record = EscortRecord::of(entry.value);
        if (record.tag == ownId_ && !escorting_) canTakeBibleTimes_ = std::max(canTakeBibleTimes_ - 1, 0);
        createProtecter(record);
    }
    askRecentRobbers();
}

void ZV_UITakeBible::noteQuickFinishes(Object* list) {
    for (const Entry& entry : entriesOf(list)) {
        EscortFigure* figure = roadBox_->escortOf(numOf(entry.value, "player_id"));
        if (!figure) continue;
        figure->hurry(numOf(entry.value, "new_arrival_time"));
        if (figure->getTag() != ownId_) continue;
        ++quicklyTimes_;
        countDownTo(escortCountdown_, figure);
    }
}

void ZV_UITakeBible::noteArrivals(Object* list) {
    for (const Entry& entry : entriesOf(list)) {
        const int tag = numOf(entry.value, "player_id");
        EscortFigure* figure = roadBox_->escortOf(tag);
        if (!figure) continue;
        const int grade = figure->getRecord().grade;
        figure->removeFromParent();
        if (Node* king = roadBox_->childByTag(-tag); dynamic_cast<KingFigure*>(king)) king->removeFromParent();
        if (tag == ownId_) endOwnEscort(grade);
    }
    askRecentRobbers();
}

void ZV_UITakeBible::noteRobbedByKings(Object* list) {
    for (const Entry& entry : entriesOf(list)) {
        const int id = numOf(entry.value, "tang_seng_player_id");
        removeKing(id);
        if (id != worldNum(key::main_player_id)) continue;
        tell("唐僧被金角大王拦截，损失200声望");
        awardFame_ = std::max(awardFame_ - fameLostToKings, 0);
    }
}

void ZV_UITakeBible::async_handle_escort_info(Dictionary* reply) {
    const int id = numOf(valueAt(reply, inRealm() ? "take_bible_player/st_player_id" : "player_id"));
    const bool isOwn = id == ownId_;
    if (isOwn && !awardReceived_) {
        awardCoin_ = numOf(reply, "award_coin");
        awardFame_ = numOf<unsigned short>(reply, "award_fame");
        awardReceived_ = true;
        return;
    }
    const EscortFigure* figure = roadBox_->escortOf(id);
    if (!figure || id != selectedTag_) return;  // another one has been touched meanwhile

    const int grade = figure->getRecord().grade;
    Dictionary* data =
        record({{"data", reply}, {"protecter", box(getProtecterName(grade))}, {"protecter_type", box(grade)}});
    const bool isExposed = inRealm() ? numOf(reply, "protect_time") == 0 : grade != monk;
    if (isOwn)
        data->set(box(monsterShown_), "is_show_monster");
    else
        data->set(box(canRobTimes_ != 0 && !robCdCountdown_->isVisible() && isExposed), "can_rob");
    showTipAt(isOwn ? panel::takebibleMainRoleTip : panel::takebibleTpl, data, figure, tipBesideEscort * uiScale());
}

void ZV_UITakeBible::async_handle_king_info(Dictionary* reply) {
    const KingFigure* king = roadBox_->kingOf(-selectedTag_);
    if (king && king->getPreyPlayerId() == numOf(reply, "player_id"))
        showTipAt(panel::takebibleMonsterTip, record({{"data", reply}}), king);
}

void ZV_UITakeBible::showTipAt(int type, Dictionary* data, const Node* node, float aside) {
    selectedTag_ = 0;  // asked for twice, it is shown once
    if (!node || findPanel(panel::controller) != this) return;
    Point corner = node->getParent()->toWorld(node->getPosition() + Point(aside, 0));
    corner.x = std::max(corner.x, 0.0f);  // a recent robber may be far back on the road
    openTip(type, data, &corner);
}

void ZV_UITakeBible::async_handle_king_killed(Dictionary* notice) {
    if (Announcer* announcer = Announcer::_instance()) announcer->handle_notify_player_take_bible_kill_monster(notice);
    if (const std::string text = killText(notice); !text.empty()) tell(text);

    const int id = numOf(notice, "tang_seng_player_id"), kingsLeft = numOf(notice, "remain_count");
    if (kingsLeft == 0) return removeKing(id);
    if (KingFigure* king = roadBox_->kingOf(id)) king->showCount(kingsLeft);
}

}  // namespace Zelvan
