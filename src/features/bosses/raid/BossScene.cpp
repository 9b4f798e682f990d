#include "features/bosses/raid/BossScene.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "UI/text/Outlined.h"
#include "UI/text/ZV_UICDTime.h"
#include "UI/text/ZV_UILink.h"
#include "battle/Launch.h"
#include "battle/stage/ZV_FightStage.h"
#include "core/Callbacks.h"
#include "core/Screen.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/actions/CallAction.h"
#include "engine/nodes/ParallaxNode.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Label.h"
#include "features/bosses/BossesPanels.h"
#include "game/ZVCommonFunctions.h"
#include "game/tables/MissionMaps.h"
#include "protocol/Requests.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/hud/UILayer_Main.h"
#include "scene/hud/ZVDelayNotification.h"
#include "scene/hud/ZVLeftGoodsArea.h"
#include "scene/hud/ZVLeftProArea.h"
#include "scene/walking/ZVRoleLayer.h"

#include <algorithm>
#include <cmath>

namespace Zelvan {

namespace {
constexpr int displayZ = 100;
constexpr int buttonPriority = -15;  // before the ground, behind every panel
constexpr float reachX = 60, reachY = 90;
constexpr float standOff = 40;  // where he who touches the boss walks to
constexpr float widestStage = 1140;
constexpr float askAgainSeconds = 3, endAlertSeconds = 2, bannerSeconds = 2;
constexpr int listedPlayers = 5, honouredPlayers = 3;
enum Timer { battleBegins = 1, deathEnds };

enum FightResult { fought = 0, tooEarly = 1, notStarted = 2, closed = 3, defeated = 4, stillDead = 5 };

short coordinate(float value) {
    return short(std::clamp(value, -32768.0f, 32767.0f));
}
}  // namespace

BossScene::BossScene(const Rules& rules) : townId_(worldNum(key::town_id)), root_(ZVUIBase::object()), rules_(rules) {
    setSceneType(rules.kind);
    maxPlayers_ = rules.maxPlayers;
    sendMovePosition_ = true;
    plistSuffix_ = townName(townId_);
    world()->set(box(true), key::in_town);
    root_->setContentSize(ZVUIBase::getVirtualContentSize());
    scalePanel(root_);
    placeInMiddle(root_, this, displayZ);
    show_black_mask_layer(true, 0);  // until the player stands in it
}

BossScene::~BossScene() {
    ZVCommonFunctions::clean_all_cache();
}

void BossScene::onEnterTransitionDidFinish() {
    ZVScene::onEnterTransitionDidFinish();
    setBarred(isBarred_);  // a push may have come before the ground was there
    const UILayer_Main* hud = getSystemUI();
    if (!hud) return;
    hideActivityStrip();
    for (Node* area : std::initializer_list<Node*>{hud->getLeftPro(), hud->getLeftGoods(), hud->getDelayNotifyArea()})
        if (area) area->setVisible(false);
}

// The display

ZVButton* BossScene::addButton(ZVButton* button, const Point& anchor, float x, float y) {
    button->setTouchPriority(buttonPriority);
    button->setSwallowsTouches(true);
    return place(button, anchor, x, y, root_);
}

void BossScene::addExitButton() {
    addButton(pictureButton("ui_world_boss", "世界BOSS_退出.png", this, exitTouched), topLeft, getFloatConfig("exit_x"),
              root_->getContentSize().height - getFloatConfig("exit_y"));
}

// In the middle of the screen, but never as far right as the boss, whose place counts from the left.
void BossScene::addBarriers(float y) {
    const float middle = std::min(root_->getContentSize().width, widestStage) / 2;
    lowerBarrier_ = place(picture("ui_world_boss", "世界BOSS_屏障.png"), bottomCenter, middle, y, root_);
    upperBarrier_ = place(picture("ui_world_boss", "世界BOSS_屏障.png"), bottomCenter, middle,
                          y + lowerBarrier_->getHeight(), root_);
}

void BossScene::addStartCountdown(float y) {
    const float middle = lowerBarrier_->getX();
    startTitle_ = place(outlinedLabel("即将开始", 21, white), bottomCenter, middle, y, root_);
    startTimer_ = place(Outlined<ZV_UICDTime>::object(), topCenter, middle, y, root_);
    startTimer_->setVisible(false);
}

void BossScene::addDeathCountdown(float y) {
    const float middle = root_->getContentSize().width / 2;
    deathPlate_ = place(picture("ui_world_boss", "世界BOSS_复活时间底框.png"), center, middle, y, root_);
    deathTimer_ = place(ZV_UICDTime::object(), center, middle, y, root_);
}

void BossScene::addReviveButton(float y) {
    reviveButton_ = addButton(bigButton("立即复活", this, reviveTouched), center, root_->getContentSize().width / 2, y);
}

ZV_UILink* BossScene::detailsLink(int touchPriority) {
    ZV_UILink* link = Outlined<ZV_UILink>::object();  // in the realm it hangs over the figures
    link->showRichText("<c:Y>〈点击查看明细〉</c>");
    link->setBlock(callClosure(ifAlive(this, [this] { event_defeat_view(); })));
    const Size text = link->getContentSize();
    link->setTouchArea({0, -text.height, text.width, 3 * text.height});
    link->setTouchPriority(touchPriority);
    link->setSwallowsTouches(true);
    return link;
}

void BossScene::listTopFive(const Ranking& ranking) {
    damageList_->removeAllText();
    for (int i = 0; i < std::min(int(ranking.size()), listedPlayers); ++i) {
        damageList_->addText(formatText("%d. ", i + 1));
        damageList_->addText(ranking[i].nickname, i < honouredPlayers ? yellow : white);
        damageList_->addText("\n");
    }
}

void BossScene::ZVOnTouch(Object*, int tag) {
    if (tag == reviveTouched) event_clear_cd();
    if (tag == detailsTouched) event_defeat_view();
    if (tag == exitTouched) event_exit();
}

void BossScene::event_defeat_view() {
    pushPanel(panel::worldBossHurtRanking);
}

// The start

void BossScene::showPhase(Dictionary* state) {
    const int status = numOf(state, "status"), seconds = numOf(state, "left_seconds");
    const bool waits = status == aboutToStart && seconds > 0;
    if (!waits) endStartCountdown();  // the server's clock is ahead
    showBarriers(waits);
    showStartCountdown(waits);
    if (status == running) setChallengeTime(seconds);
    if (!waits) return;
    startTimer_->setTime(seconds);
    startTimer_->start();
    setBarred(true);
    afterRealTime(
        this, seconds, [this] { endStartCountdown(); }, battleBegins);
}

void BossScene::endStartCountdown() {
    if (!startTimer_->isVisible()) return;  // he has begun early
    showStartCountdown(false);
    setChallengeTime(rules_.challengeSeconds);
    showBarriers(false);
    setBarred(false);
}

void BossScene::showStartCountdown(bool shown) {
    startTitle_->setVisible(shown);
    startTimer_->setVisible(shown);
}

void BossScene::showBarriers(bool shown) {
    lowerBarrier_->setVisible(shown);
    upperBarrier_->setVisible(shown);
}

void BossScene::setBarred(bool barred) {
    isBarred_ = barred;
    if (ZVRoleLayer* figures = getRoleLayer())
        figures->setBarrierX(barred ? lowerBarrier_->boundingBox().minX() * uiScale() : 0);
}

// Null for a boss whom the game doesn't know: then nobody is fought.
ZVRoleSprite* BossScene::setBoss(int tag, const std::string& name, const std::string& plist, Dictionary* state) {
    const Point at = fromServerMap(numOf<float>(state, "position_x"), numOf<float>(state, "position_y"));
    ZVRoleSprite* boss = setRole(tag, name, plist, at);
    boss_ = boss;
    schedule(&BossScene::check_boss_and_main_role);
    if (!boss) return nullptr;
    boss->setFit(true);
    boss->setStand(false);
    return boss;
}

// The fight

// The boss towers above the ground, where no walk ends: a touch on him means his feet.
Point BossScene::MoveCondition(const Point& target) {
    const Ref<ZVRoleSprite> boss = boss_.lock();
    if (isBarred_ || !boss || !boss->getValidRect().contains(target)) return target;
    return boss->getPosition() - Point(standOff, 0);
}

void BossScene::check_boss_and_main_role(float) {
    if (openStage() || isRefused_ || isDeedOut(this)) return;
    const Ref<ZVRoleSprite> boss = boss_.lock();
    const ZVRoleSprite* own = getMainRole();
    if (!boss || !own) return;
    if (std::abs(boss->getX() - own->getX()) > reachX || std::abs(boss->getY() - own->getY()) > reachY) return;
    sendFight();
}

void BossScene::takeFightResult(Dictionary* reply) {
    if (openStage()) return;
    const int result = showResult(reply, {{tooEarly, "战斗CD中"}, {notStarted, "尚未开始"}, {stillDead, "死亡冷却中"}});
    if (result == closed || result == defeated) return set_world_boss_over();
    if (result == fought && battleReportOf(reply)) return enterFight(reply);
    if (result == fought) showHint("操作失败");
    isRefused_ = true;  // until that has been read
    after(this, askAgainSeconds, [this] { isRefused_ = false; });
}

void BossScene::enterFight(Dictionary* reply) {
    stepBack();
    setBarred(true);
    showTown(false);
    if (ZVRoleLayer* figures = getRoleLayer()) figures->removeAllRoleWithMainRole(false);
    ZVCommonFunctions::clean_all_cache();

    // A window left under the stage would still take touches, and close the stage in its own place.
    if (ZVUIController* controller = openController()) controller->closeSelf();
    ZVUIController::_instance()->openWithDLGST(panel::fightStage, nullptr);
    if (ZV_FightStage* stage = openStage()) {
        stage->set_place_distance(0, 0, getFloatConfig("stage_right_y_off"));
        stage->setVisible(false);
    }
    schedule(&BossScene::watchStage);
    playWarAnimation(displayZ, ifAlive(this, [this, reply = Ref(reply)] { block_enterFight(reply.get()); }));
}

// After the battle the player stands at the map's left end again.
void BossScene::stepBack() {
    if (ParallaxNode* map = getParallax()) {
        map->stopAllActions();
        map->setPosition(0, map->getY());
    }
    ZVRoleSprite* own = getMainRole();
    if (!own) return;
    const Point from = toServerMap(own->getPosition()), to = toServerMap(placeAfterFight());
    own->stopAllActions();
    own->setPosition(placeAfterFight());
    own->setStand(own->getRunningDir());
    sendMove(coordinate(from.x), coordinate(from.y), coordinate(to.x), coordinate(to.y));
}

// The battle is fought before the bare scenery.
void BossScene::showTown(bool shown) {
    if (ZVRoleLayer* figures = getRoleLayer()) {
        figures->cleanTargetArrow();
        figures->setIgnoreTouchEvent(!shown);
        figures->setVisible(shown);
    }
    showHud(shown);
    root_->setVisible(shown);
    stopMusic();
    playMusic(shown ? nullptr : "普通战斗音乐.mp3");
    maxPlayers_ = shown ? rules_.maxPlayers : 1;
}

void BossScene::block_enterFight(Dictionary* reply) {
    ZV_FightStage* stage = openStage();
    if (!stage || currentScene() != this) return;
    stage->setVisible(true);
    stage->set_war_result(battleReportOf(reply));
    stage->set_result_world_boss(dictOf(reply, "award_list"));
    stage->fight_start();
    displaySceneLogo(formatText("城镇名称_%s", plistSuffix_.c_str()), bannerSeconds);
}

// A stage that somebody else closes, before its battle or in it, doesn't call back.
void BossScene::watchStage(float) {
    if (!openStage() && currentScene() == this) exitFightScene();
}

void BossScene::exitFightScene() {
    unschedule(&BossScene::watchStage);
    playWarAnimation(displayZ, ifAlive(this, [this] {
                         if (currentScene() == this && !openStage()) block_exit_fightScene();
                     }));
}

// The barrier stays: the server tells next how long the player is dead.
void BossScene::block_exit_fightScene() {
    if (isOver_) return set_world_boss_over();
    showTown(true);
    mainRoleExpEffect();
    ZVCommonFunctions::clean_all_cache();
    askForPlayers();
}

// Death

void BossScene::startDeathCountdown(int seconds) {
    showDeath(seconds > 0);
    deathTimer_->setTime(std::max(seconds, 0));
    deathTimer_->start();
    const auto end = [this] {
        if (deathTimer_->isVisible()) revive();
    };
    if (seconds > 0) afterRealTime(this, seconds, end, deathEnds);
}

void BossScene::showDeath(bool dead) {
    deathPlate_->setVisible(dead);
    deathTimer_->setVisible(dead);
    reviveButton_->setVisible(dead);
}

void BossScene::revive() {
    showDeath(false);
    setBarred(false);
}

Wording BossScene::whileDead(std::function<std::string()> words) {
    return {this, [this, words = std::move(words)] { return reviveButton_->isVisible() ? words() : ""; }};
}

void BossScene::takeClearResult(Dictionary* reply) {
    if (showResult(reply, {{1, "操作失败"}, {6, "元宝不足"}}) == 0) revive();
}

// The end

// Again and again, until the player goes.
void BossScene::announceEnd() {
    schedule(&BossScene::set_world_boss_over, endAlertSeconds);
}

// A battle is watched to its end first. The alert that is still open stays as it is, or a tap on it would be lost.
void BossScene::set_world_boss_over(float) {
    isOver_ = true;
    if (openStage() || currentScene() != this || !endAlert_.expired()) return;
    const auto isAsking = std::make_shared<bool>(true);  // the alert keeps its answers as long as it is open
    endAlert_ = isAsking;
    const auto leave = ifAlive(this, [this, isAsking] { goHome(); });
    askOk("挑战已结束", leave, leave);
}

}  // namespace Zelvan
