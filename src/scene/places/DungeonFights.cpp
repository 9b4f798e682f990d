// A dungeon's fights, from the request to the next step on the way.
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "battle/Launch.h"
#include "battle/ZV_UIInteractive.h"
#include "battle/stage/ZV_FightStage.h"
#include "core/Callbacks.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/actions/Follow.h"
#include "engine/nodes/ParallaxNode.h"
#include "protocol/Module_Mission.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_InstanceDungeon.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/walking/ZVRoleLayer.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr float replySeconds = 4, ratingSeconds = 3, watchSeconds = 0.5f;

// Opened unseen: it shows once the ink has covered the dungeon.
ZV_FightStage* prepareStage(Dictionary* report, Dictionary* result) {
    // The stage is looked up after opening, since the panel may not have opened; callers must
    // expect null.
    ZVUIController* panels = ZVUIController::_instance();
    panels->openWithDLGST(panel::fightStage, ZV_DLG_INFO::with(Dictionary::create()));
    panels->removeControllerBackground();
    ZV_FightStage* stage = openStage();
    if (!stage) return nullptr;
    stage->setVisible(false);
    stage->set_war_result(report);
    stage->set_result_mission(dictOf(result, "award_experience"), dictOf(result, "success_award_item"));
    return stage;
}

// The step is dropped if, by the time the ink has spread, the scene is gone or no longer running.
void underInk(ZVScene* scene, std::function<void()> then) {
    ZV_FightStage::effect_ink_marks(ifAlive(scene, [scene, then = std::move(then)] {
        if (scene->isRunning()) then();
    }));
}

void showForeground(const ZVScene* scene, bool shown) {
    if (Node* near = scene->getParallax() ? scene->getParallax()->childByTag(nearLayer) : nullptr)
        near->setVisible(shown);
}

void hideBanner(const ZVScene* scene) {
    if (scene->getLogo()) scene->getLogo()->setVisible(false);
}
}  // namespace

// Two flags follow a fight. fightRequested_ holds only until the report is in or given up;
// fightPending_ holds on through the stage, the stories and a recorded battle, and bars the next
// fight until then. Walking and the HUD stop at once, before the server has answered.
void ZVScene_InstanceDungeon::fightMonster(int monsterId) {
    if (fightPending_ || findPanel(panel::fightStage) || !monsters_.has(monsterId)) return;
    fightPending_ = fightRequested_ = true;
    fightMonsterId_ = monsterId;
    unschedule(&ZVScene_InstanceDungeon::autoMove);
    getRoleLayer()->cleanTargetArrow();
    letWalk(false);
    showHud(false);
    // beaten_ doesn't count this monster yet: with three barriers and two beaten, 2 + 1 >= 3 marks
    // the last fight.
    if (beaten_ + 1 >= std::ssize(barriers_)) noteAwardOwed(true);  // he may leave before the report comes
    requestFight();
    // With no answer the request is repeated after 4 s and given up after 8 s.
    scheduleOnce(&ZVScene_InstanceDungeon::retryFight, replySeconds);
}

void ZVScene_InstanceDungeon::requestFight() {
    Module_Mission::_instance()->sendFight_monster(box(fightMonsterId_), box<unsigned char>(0));
}

void ZVScene_InstanceDungeon::retryFight(float) {
    if (!fightRequested_) return;
    requestFight();
    scheduleOnce(&ZVScene_InstanceDungeon::giveUpFight, replySeconds);
}

// Clearing the flag in the test lets the hint and the retreat happen once per request.
// enterFightScene() also comes here when a reply holds no report; a retry still scheduled then
// finds the flag down and does nothing.
void ZVScene_InstanceDungeon::giveUpFight(float) {
    if (!std::exchange(fightRequested_, false)) return;
    fightPending_ = false;
    showHint("战斗请求失败，请重试");
    retreat();
}

// A report that comes late still counts, as the server has fought; a second one for the same fight does not.
void ZVScene_InstanceDungeon::enterFightScene(Dictionary* result) {
    // Pending and requested: the awaited report. Pending but not requested: a report was already
    // taken, so this one is a repeat. Neither: it was given up, and the late report is let
    // through, provided the monster is still there.
    const bool isRepeated = fightPending_ && !fightRequested_;
    if (isRepeated || findPanel(panel::fightStage) || !monsters_.has(fightMonsterId_)) return;
    Dictionary* report = dictOf(valueAt(result, "war_result/0/class_war_result"));
    if (!report) return giveUpFight(0);

    fightRequested_ = false;
    fightPending_ = isFighting_ = true;
    unschedule(&ZVScene_InstanceDungeon::retryFight);
    unschedule(&ZVScene_InstanceDungeon::giveUpFight);
    letWalk(false);
    showHud(false);
    back_->setVisible(false);
    goHint_->setVisible(false);
    hideBanner(this);
    ZV_FightStage::effect_battle_beg();

    // Without a stage the fight counts as lost: won_ is false, the owed award is taken back, and
    // exitFightScene() ends in a retreat. isFighting_ must be set by now, or exitFightScene()
    // would return at once and leave the fight pending.
    const ZV_FightStage* stage = prepareStage(report, result);
    won_ = stage && stage->getWinnerIsMine();
    if (!won_) noteAwardOwed(false);
    if (!stage) return exitFightScene();
    underInk(this, [this] { beginFight(); });
}

void ZVScene_InstanceDungeon::beginFight() {
    hideBanner(this);
    showFigures(false);
    showForeground(this, false);
    show_black_bar(false, true);  // they are in the unseen stage, and a story needs them
    tell("start", [this] { showStage(); });
}

void ZVScene_InstanceDungeon::showStage() {
    // Scheduled before the stage is looked up, so that a stage already gone is noticed within half
    // a second and the fight still ends.
    schedule(&ZVScene_InstanceDungeon::watchStage, watchSeconds);
    ZV_FightStage* stage = openStage();
    if (!stage) return;
    showFigures(false);  // a story ends by showing the scene as it is outside a fight
    showHud(false);
    stage->takeBlackBars();
    stage->setVisible(true);
    stage->fight_start();
    showBanner("battletips");
}

// A panel that opens as the fight begins takes the stage's place, and then nobody calls back. The result stands.
void ZVScene_InstanceDungeon::watchStage(float) {
    if (openStage()) return;
    // isFighting_ tells the dungeon's own fight from a recorded battle started in advance(), where
    // it is already false.
    if (isFighting_) return exitFightScene();
    ZV_FightStage::effect_battle_end();
    playCustomNextDrama();  // the recorded battle's stage is gone
}

// Both the stage and watchStage() may report the end. Whichever comes first clears isFighting_,
// and the other call does nothing more.
void ZVScene_InstanceDungeon::exitFightScene() {
    unschedule(&ZVScene_InstanceDungeon::watchStage);
    if (!std::exchange(isFighting_, false)) return;  // the stage showed some other report
    ZV_FightStage::effect_battle_end();
    underInk(this, [this] {
        if (ZVRoleSprite* player = getMainRole()) player->prepareForWalkRun();
        // After a win fightPending_ stays set through the closing story, until checkAfterFight()
        // clears it; after a loss it is cleared here, so that the player may try again.
        if (won_) return tell("end", [this] { advance(); });
        fightPending_ = false;
        retreat();
    });
}

// Back to where the last monster stood; this one stays.
void ZVScene_InstanceDungeon::retreat() {
    if (ZVRoleSprite* player = getMainRole()) {
        player->stopAllActions();
        player->setStand(true);
        // With none beaten he returns to the start; with two beaten, to barriers_[1], where the
        // second monster stood. The height is that of the start in either case.
        player->setPosition(beaten_ == 0 ? start_.x : float(itemAt(barriers_, beaten_ - 1)), start_.y);
        // The old Follow is stopped first, so that two of them don't move the map together.
        getParallax()->stopAllActions();
        getParallax()->run(Follow::create(player, getBackgroundRect()));
    }
    showForeground(this, true);
    walkOn();
}

// Removing the id from monsters_ as well as the figure keeps patrol() from moving it and makes
// fightMonster() and enterFightScene() refuse it.
void ZVScene_InstanceDungeon::advance() {
    ++beaten_;
    removeRole(npcTag(fightMonsterId_));
    monsters_.remove(fightMonsterId_);
    showFigures(true);
    showForeground(this, true);

    // Taken out as it is read, so a recorded battle plays once. If it can't be played, the drama
    // goes on without it; if it can, watchStage() goes on when its stage has closed.
    const std::string recorded = std::exchange(nextBattle_, "");
    if (recorded.empty()) return checkAfterFight();
    if (!ZV_UIInteractive::_instance()->play_war(recorded + ".bin")) return playCustomNextDrama();
    schedule(&ZVScene_InstanceDungeon::watchStage, watchSeconds);
}

// The common end of a won fight, with or without a recorded battle. A cleared dungeon keeps the
// player standing and asks for the awards, once more after 3 s if no rating has come; otherwise he
// walks on to the next monster.
void ZVScene_InstanceDungeon::checkAfterFight() {
    fightPending_ = false;
    if (!isCleared()) {
        walkOn();
        mainRoleExpEffect();
    } else {
        showFigures(true);
        letWalk(false);
        showHud(false);
        back_->setVisible(true);
        requestAwards();
        scheduleOnce(&ZVScene_InstanceDungeon::retryAwards, ratingSeconds);
    }
    if (worldValue(key::_fight_update_role_lv) && getMainRole()) mainRoleUpEffect(getMainRole()->getTag());
    // Deleted even when there was no figure to shine, so the same rise isn't shown after a later
    // fight.
    world()->del(key::_fight_update_role_lv);
    showBanner("tips");
}

}  // namespace Zelvan
