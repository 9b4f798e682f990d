#include "features/challenges/tower/ZV_UITower.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/Outlined.h"
#include "UI/text/ZV_UITextSprite.h"
#include "battle/Launch.h"
#include "core/Callbacks.h"
#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeTo.h"
#include "engine/actions/changes/MoveBy.h"
#include "engine/objects/Array.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Label.h"
#include "features/challenges/ChallengesPanels.h"
#include "features/challenges/tower/TowerInfoPlane.h"
#include "features/challenges/tower/TowerRules.h"
#include "features/challenges/tower/ZV_UITowerLayerUnits.h"
#include "features/challenges/tower/ZV_UITowerTopBar.h"
#include "features/challenges/tower/ZV_UITowerUnitsMgr.h"
#include "game/Openers.h"
#include "game/SoulText.h"
#include "protocol/Module_Tower.h"
#include "protocol/Requests.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_towercommon";
enum Touched { startTouched = 11, resetTouched, hiddenTouched };
constexpr int hiddenFloor = 0, mostPaidResets = 5, aboveBackground = 1, markOpacity = 180;
constexpr float captionSize = 21, catchUpSeconds = 1;
// From the middle of the screen, and from its top.
constexpr float planeRight = 450, ladderX = -100, pagodaX = -400, pagodaDepth = 595, hiddenDepth = 224;
constexpr float leastPagodaX = 66, contentRise = 10;
constexpr Point startPlace(98, 43), resetPlace(230, 43);
constexpr float awardWidth = 500, awardSize = 25.2f, awardRise = 60, riseSeconds = 0.8f, fadeSeconds = 0.3f;

int showRefusal(Dictionary* reply) {
    return showResult(reply, {{1, "道途无效"}, {2, "等级不够"}});
}

ZVDataX<unsigned char>* boxedByte(int value) {
    return box(static_cast<unsigned char>(value));
}
}  // namespace

// The face

ZV_UITower::ZV_UITower() {
    setAnchorPoint(bottomLeft);
    setContentSize(getVirtualContentSize());
}

void ZV_UITower::loadUIFace() {
    topBar_ = autoreleased(new ZV_UITowerTopBar);
    addContent(topBar_);
    const float middle = (getContentSize().height - topBar_->getHeight()) / 2 + contentRise;
    addInfoPlane(middle);
    addPagoda();
    addLadder(middle);
    scalePanel(this);
}

void ZV_UITower::addInfoPlane(float y) {
    infoPlane_ = place(autoreleased(new TowerInfoPlane), centerRight, getContentSize().width / 2 + planeRight, y, this,
                       aboveBackground);
    infoPlane_->setVisible(false);
    startButton_ = place(bigButton("开始挑战", this, startTouched), center, startPlace.x, startPlace.y, infoPlane_);
    startButton_->setNeedsReading();  // it also stops the climb
    resetButton_ = place(smallButton("刷新", this, resetTouched), center, resetPlace.x, resetPlace.y, infoPlane_);
}

void ZV_UITower::addPagoda() {
    const Size face = getContentSize();
    const float x = std::max(face.width / 2 + pagodaX, leastPagodaX);  // a narrow screen would cut it
    for (int realm = 1; realm <= tower::realms; ++realm) {
        ZVUIBase* outline = place(picture(sheet, formatText("宝塔%d层线框.png", realm)), bottomCenter, x,
                                  face.height - pagodaDepth, this, aboveBackground);
        ZVUIBase* mark = place(picture(sheet, formatText("宝塔%d层当前.png", realm)), bottomLeft, 0, 0, outline);
        mark->setOpacity(markOpacity);
        mark->setVisible(false);
        realmMarks_.push_back(mark);
    }
    hiddenButton_ = place(pictureButton(sheet, "unit_spe.png", this, hiddenTouched), bottomCenter, x,
                          face.height - hiddenDepth, this, aboveBackground);
    place(label("神秘楼层", captionSize, yellow), topCenter, hiddenButton_->getWidth() / 2, 0, hiddenButton_);
    hiddenButton_->setVisible(false);
}

void ZV_UITower::addLadder(float y) {
    unitsMgr_ = place(autoreleased(new ZV_UITowerUnitsMgr), center, getContentSize().width / 2 + ladderX, y, this,
                      aboveBackground);
    unitsMgr_->setScrollV(true);
    unitsMgr_->setContentSize(ZV_UITowerUnitsMgr::window);
    unitsMgr_->setTouchEnable(false);
    unitsMgr_->setFlipMargin(0);
    unitsMgr_->setVisible(false);
    ladder_ = static_cast<ZV_UITowerLayerUnits*>(unitsMgr_->addContentTemplate(panel::towerLayerUnits));
}

void ZV_UITower::appearDidFinish() {
    gotoNext();
    towerMap_ = gameTable("map_tower.plist");
}

void ZV_UITower::setTowerBackground(int realm) {
    const std::string name = tower::realmName(realm);
    if (name.empty()) return;
    if (background_) background_->removeFromParent();
    const Size face = getContentSize();
    background_ = place(picture(formatText("ui_tower_%s背景", name.c_str()), formatText("%s背景.png", name.c_str())),
                        topCenter, face.width / 2, face.height - topBar_->getHeight(), this);
    infoPlane_->showRealm(name);
    for (int number = 1; ZVUIBase * mark : realmMarks_) mark->setVisible(number++ == realm);
}

void ZV_UITower::setHideSequence(int sequence) {
    hiddenSequence_ = sequence;
    hiddenButton_->setVisible(sequence != 0);
}

void ZV_UITower::refreshRightPlane(int floor, int freeSoulSlots) {
    freeSoulSlots_ = freeSoulSlots;
    infoPlane_->showFloor(floor, getTowerUnitInfo(floor), freeSoulSlots);
}

Dictionary* ZV_UITower::getTowerUnitInfo(int floor) const {
    const Array* entries = arrayOf(towerMap_.get(), std::to_string(realm_));
    return entries ? dictOf(entries->at(floor)) : nullptr;
}

void ZV_UITower::showResetButton(bool looksFree) {
    if (looksFree)
        resetButton_->setFrame("ui_common", "人物界面小按钮.png", "人物界面小按钮sel.png");
    else
        resetButton_->setFrame("ui_common", "小消费按钮104_47.png", "小消费按钮发光104_47.png");
    resetButton_->setString("刷新", captionSize);
}

void ZV_UITower::showAwardTip(const Outcome& outcome) {
    auto* tip =
        place(Outlined<ZV_UITextSprite>::object(), center, unitsMgr_->getX(), unitsMgr_->getY(), this, aboveBackground);
    tip->setFixedWidth(awardWidth);
    tip->setFontSize(awardSize);
    tip->setAlignment(ZV_UITextSprite::centre);
    for (const auto& [caption, amount] :
         {std::pair{"经验", outcome.experience}, {"声望", outcome.fame}, {"铜钱", outcome.coins}}) {
        if (amount == 0) continue;
        tip->addText(caption);
        tip->addText(formatText("+%d ", amount), green);
    }
    if (Dictionary* soul = SoulText::getSoulItemInfo(outcome.soulId)) {
        tip->addText("灵件");
        TowerInfoPlane::addSoulName(tip, soul);
    }
    tip->generate();
    if (!isRunning()) return showHint(tip->textValue(), successIcon);
    tip->run(Sequence::create({MoveBy::create(riseSeconds, {0, awardRise}), FadeTo::create(fadeSeconds, 0),
                               callClosure([tip] { tip->removeFromParent(); })}));
}

// Only floors that have been passed before can be climbed.
void ZV_UITower::autoTower(bool isOffered) {
    autoRunning_ = false;
    autoAvailable_ = isOffered && floor_ < highestFloor_;
    startButton_->setString(autoAvailable_ ? "自动爬塔" : "开始挑战", captionSize);
    resetButton_->setVisible(!autoAvailable_);
}

void ZV_UITower::moveUnitsTo(int dy, float seconds) {
    unitsMgr_->moveUintsTo(dy, seconds);
}

// Touches

void ZV_UITower::ZVOnTouch(Object*, int tag) {
    if (getStartNormalChallenge()) return;
    switch (tag) {
        case startTouched: return onTouchLeftBtn();
        case resetTouched: return onTouchRightBtn();
        case hiddenTouched: return event_hidden();
    }
}

void ZV_UITower::onTouchLeftBtn() {
    if (autoRunning_) return event_stop_auto();
    if (autoAvailable_) return event_start_auto();
    check_tower_level_limit(ifAlive(this, [this] { startChallenge(); }));
}

void ZV_UITower::onTouchRightBtn() {
    if (awaits(this, reply::tower::get_tower_info_tower)) return;
    const auto reset = [] { Module_Tower::_instance()->sendReset_layer(); };
    if (resetCost_ == 0) return reset();
    const auto question = [this] {
        return resetCost_ == 0 ? "" : formatText("需要消耗%d元宝,你确认要刷新吗?", resetCost_);
    };
    askSpend({this, question}, "refresh_tower", reset);
}

void ZV_UITower::event_hidden() {
    if (!autoRunning_) startChallenge(hiddenFloor);
}

void ZV_UITower::event_start_auto() {
    autoReports_.clear();
    lastReportFloor_ = 0;
    Module_Tower::_instance()->sendStart_auto_challenge(boxedByte(infoPlane_->sellsBlue()),
                                                        boxedByte(infoPlane_->sellsAll()));
}

void ZV_UITower::event_stop_auto() {
    Module_Tower::_instance()->sendStop_auto_challenge();
    if (floor_ < highestFloor_) catchUpSoon();
    autoTower(true);
}

void ZV_UITower::check_tower_level_limit(std::function<void()> ok, std::function<void()> cancel) {
    const auto* open = openPanel<ZV_UITower>(panel::tower);
    if (!open) return;
    const std::string warning =
        tower::levelWarning(open->getCurrentTowerNum(), open->getPlayUnitNum(), worldNum(key::player_level));
    if (warning.empty()) return ok();
    askOk(warning, std::move(ok), std::move(cancel));
}

bool ZV_UITower::getStartNormalChallenge() const {
    return !topBar_->getCanClose() || isDeedOut(this);
}

void ZV_UITower::startChallenge() {
    const bool isOnTurn = floor_ > tower::floors && realm_ < tower::realms;  // the next realm is on its way
    if (!autoRunning_ && !isOnTurn && !getStartNormalChallenge()) startChallenge(floor_);
}

void ZV_UITower::startChallenge(int sequence) {
    Module_Tower::_instance()->sendStart_challenge(boxedByte(sequence), boxedByte(infoPlane_->sellsBlue()),
                                                   boxedByte(infoPlane_->sellsAll()));
}

void ZV_UITower::gotoNext() {
    Module_Tower::_instance()->sendGet_tower_info();
}

void ZV_UITower::reload() {
    if (!topBar_->getCanClose()) return;  // the battle goes on
    endAttempt();
    gotoNext();
}

// Replies

void ZV_UITower::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    switch (tag) {
        case reply::tower::get_tower_info_tower: return async_handle_get_tower_info(reply);
        case reply::tower::start_challenge: return async_handle_start_challenge(reply);
        case reply::tower::reset_layer: return async_handle_reset_layer(reply);
        case reply::tower::start_auto_challenge: return async_handle_start_auto_challenge(reply);
        case reply::tower::notify_auto_challenge_report: return async_handle_auto_challenge_report(reply);
    }
}

ZV_UITower::Outcome ZV_UITower::outcomeOf(Dictionary* reply) {
    return {.isWon = boolOf(reply, "is_pass"),
            .experience = numOf(reply, "award_experience"),
            .fame = numOf(reply, "award_fame"),
            .coins = numOf(reply, "award_coin"),
            .soulId = numOf(reply, "award_soul"),
            .freeSoulSlots = numOf(reply, "free_soul_bag")};
}

void ZV_UITower::async_handle_get_tower_info(Dictionary* reply) {
    const int shownRealm = std::exchange(realm_, numOf(reply, "cur_layer"));
    highestFloor_ = numOf(reply, "max_sequence");
    floor_ = numOf(reply, "cur_sequence") + 1;
    if (realm_ != shownRealm || floor_ != ladder_->getFloor()) {  // or it would jump
        unitsMgr_->reset();
        unitsMgr_->asyncProcessDispatch(panel::towerLayerUnits, reply, reply::tower::get_tower_info_tower);
    }
    setHideSequence(numOf(reply, "have_hide_sequence"));
    resetCost_ = numOf<unsigned short>(reply, "reset_price");
    lastReportFloor_ = 0;  // nothing is left to catch up with
    if (!autoRunning_ || floor_ >= highestFloor_) autoTower(true);

    setTowerBackground(realm_);
    refreshRightPlane(floor_, numOf(reply, "free_soul_bag"));
    showResetButton(numOf(reply, "remain_reset_times") > mostPaidResets);
    unitsMgr_->setVisible(true);
    infoPlane_->setVisible(true);
}

void ZV_UITower::async_handle_reset_layer(Dictionary* reply) {
    if (showResult(reply, {{1, "道途无效"}, {3, "元宝不足"}, {4, "当天刷新次数已满"}}) != 0) return;
    unitsMgr_->asyncProcessDispatch(panel::towerLayerUnits, nullptr, reply::tower::reset_layer);
    showResetButton(false);
    setHideSequence(numOf(reply, "have_hide_sequence"));
    resetCost_ = numOf<unsigned short>(reply, "next_reset_price");
    floor_ = 1;
    lastReportFloor_ = 0;
    autoTower(true);
    refreshRightPlane(floor_, freeSoulSlots_);
    ladder_->moveRoleTo(floor_, true);
    unitsMgr_->reset();
}

// A battle

void ZV_UITower::async_handle_start_challenge(Dictionary* reply) {
    if (!topBar_->getCanClose()) return;  // one is on already
    fought_ = asked() ? numOf(asked(), "sequence") : floor_;
    if (showRefusal(reply) != 0) return;
    if (!battleReportOf(reply)) return gotoNext();  // perhaps another floor is next
    if (!isRunning()) return tellUnseen(outcomeOf(reply));
    freeSoulSlots_ = numOf(reply, "free_soul_bag");
    prepareMonsterResource(reply);
}

// Who has left the tower meanwhile watches no battle.
void ZV_UITower::tellUnseen(const Outcome& outcome) {
    outcome.isWon ? showAwardTip(outcome) : showHint("挑战失败");
}

void ZV_UITower::prepareMonsterResource(Dictionary* reply) {
    showLoadingNotice();
    topBar_->setCanClose(false);
    const auto fetch = [realm = fought_ == hiddenFloor ? hiddenSequence_ : realm_, floor = floor_] {
        tower::fetchBattleFiles(realm, floor);
    };
    runOnWorker(this, fetch, [this, reply = Ref(reply)] { gotoFight(reply.get()); });
}

void ZV_UITower::gotoFight(Dictionary* reply) {
    if (findPanel(panel::tower) != this) return;
    closePanel(panel::tipWindows);
    battle_ = outcomeOf(reply);
    // The awards are shown here afterwards, not in the stage's window.
    const auto noAwards = [](ZV_FightStage* stage) { stage->set_result_tower(0, 0); };
    if (!startBattle(battleReportOf(reply), {.replay = true, .result = noAwards})) endAttempt();
}

void ZV_UITower::endAttempt() {
    topBar_->setCanClose(true);
    battle_ = {};
}

void ZV_UITower::exitFight() {
    if (!battle_.isWon) return endAttempt();
    if (fought_ == hiddenFloor) hiddenButton_->setVisible(false);
    if (fought_ != floor_) {  // the hidden one, or the server has counted it meanwhile
        showAwardTip(battle_);
        return endAttempt();
    }
    topBar_->setCanClose(true);
    highestFloor_ = std::max(highestFloor_, floor_);
    climb(std::exchange(battle_, {}));
    autoTower(autoAvailable_);
}

void ZV_UITower::climb(const Outcome& outcome) {
    refreshRightPlane(++floor_, outcome.freeSoulSlots);
    ladder_->moveRoleTo(floor_, false);
    showAwardTip(outcome);
}

// The automatic climb. A report is played when it has come and the figure stands, whichever is later.

void ZV_UITower::async_handle_start_auto_challenge(Dictionary* reply) {
    if (showRefusal(reply) != 0) return;
    autoRunning_ = true;
    startButton_->setString("停止爬塔", captionSize);
}

void ZV_UITower::async_handle_auto_challenge_report(Dictionary* reply) {
    if (numOf(reply, "result") != 0) {
        if (autoRunning_) event_stop_auto();
        showResult(reply, {{3, "元宝不足"}, {5, "灵件背包已满"}});
        return;
    }
    const int floor = numOf(reply, "sequence");
    if (floor < 1 || floor > tower::floors) return;
    lastReportFloor_ = floor;
    autoReports_[floor] = outcomeOf(reply);
    if (!autoRunning_) return catchUpSoon();  // it goes on when this panel has been left and opened anew
    if (!ladder_->isRoleWalking()) startAutoChallenge();
}

void ZV_UITower::startAutoChallenge() {
    // A climb that is started again before the catch-up goes on above the figure's floor.
    const auto report = autoReports_.lower_bound(floor_);
    if (!autoRunning_ || report == autoReports_.end()) return;
    floor_ = report->first;
    climb(report->second);
    if (floor_ <= highestFloor_) return;
    autoReports_.clear();
    lastReportFloor_ = 0;
    autoTower(false);
}

void ZV_UITower::catchUpSoon() {
    if (std::exchange(catchesUp_, true)) return;
    after(this, catchUpSeconds, [this] {
        catchesUp_ = false;
        stopAutoChallenge();
    });
}

// Catches up with the server.
void ZV_UITower::stopAutoChallenge() {
    if (lastReportFloor_ == 0 || autoRunning_) return;
    floor_ = lastReportFloor_ + 1;
    autoTower(autoAvailable_);
    ladder_->moveRoleTo(floor_, floor_ != tower::turn);  // only an arrival takes the turn
    refreshRightPlane(floor_, autoReports_[lastReportFloor_].freeSoulSlots);
}

}  // namespace Zelvan
