#include "scene/walking/ZVRoleLayer.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/SecondTap.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/actions/Animate.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Follow.h"
#include "engine/actions/RepeatForever.h"
#include "engine/input/Touch.h"
#include "engine/nodes/Director.h"
#include "engine/nodes/ParallaxNode.h"
#include "engine/platform/Log.h"
#include "protocol/Module_St_town.h"
#include "protocol/Module_Town.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene.h"
#include "scene/figures/NameRows.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/walking/Errands.h"
#include "scene/walking/ZVCollisionDetect.h"
#include "scene/walking/ZVPathFinder.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Zelvan {

namespace {
constexpr float arrowScale = 1.5f, arrowSeconds = 1.1f;
constexpr float holdSeconds = 0.3f;  // a finger that stays down gives a new goal this often
constexpr float deadZone = 30;       // around the player's feet
constexpr float edgeZone = 100;      // at both ends of the map, for a finger that stays down
constexpr float deepest = 99;

bool isBattleOpen() {
    return findPanel(panel::fightStage);
}

ZVDataX<short>* coordinate(float value) {
    return box(short(std::clamp(value, -32768.0f, 32767.0f)));
}

template <class Module>
void sendMove(const Point& from, const Point& to) {
    Module::_instance()->sendMove_to(coordinate(from.x), coordinate(from.y), coordinate(to.x), coordinate(to.y));
}

void reportMove(const ZVScene& scene, const Point& start, const Point& goal) {
    const bool isRealm = scene.getSceneType() == sceneFairyLand || scene.getSceneType() == sceneFairyLandBoss;
    (isRealm ? sendMove<Module_St_town> : sendMove<Module_Town>)(toServerMap(start), toServerMap(goal));
}

void followWithCamera(const ZVScene& scene, ZVRoleSprite* role) {
    ParallaxNode* ground = scene.getParallax();
    if (!ground) return;
    ground->stopAllActions();
    ground->run(Follow::create(role, scene.getBackgroundRect()));
}
}  // namespace

ZVRoleLayer::ZVRoleLayer() : arrow_(place(Sprite::create(), bottomCenter, 0, 0, this)) {
    setTouchEnabled(true);
    setTag(tagInParallax);
    setZOrder(zInParallax);
    arrow_->setScale(arrowScale * uiScale());
    arrow_->setVisible(false);
    if (Animation* ring =
            ZVRoleHelper::_instance()->createAnimationWithPlist("特效_点击地面特效.plist", arrowSeconds, true))
        arrowAction_ = RepeatForever::create(Animate::create(ring));
    schedule(&ZVRoleLayer::arrangeNames);
}

ZVRoleLayer::~ZVRoleLayer() = default;

ZVRoleLayer* ZVRoleLayer::create() {
    return autoreleased(new ZVRoleLayer);
}

void ZVRoleLayer::onEnterTransitionDidFinish() {
    Layer::onEnterTransitionDidFinish();
    if (arrow_->actionCount() == 0) arrow_->run(arrowAction_.get());
}

// Figures

ZVRoleSprite* ZVRoleLayer::setRole(int tag, ZVRoleSprite* role, const Point& at) {
    if (Node* present = childByTag(tag)) return dynamic_cast<ZVRoleSprite*>(present);
    if (!role) return nullptr;
    role->setPosition(at);
    role->setSymbol("shadow", underFeet, false);
    addChild(role, calcZOrderByPoint(at), tag);
    if (tag > 0) players_.insert(tag);
    return role;
}

void ZVRoleLayer::removeRole(int tag) {
    Node* figure = childByTag(tag);
    if (auto* role = dynamic_cast<ZVRoleSprite*>(figure)) role->follower_remove_all();
    removeChild(figure);
    players_.erase(tag);
}

void ZVRoleLayer::removeAllRoleWithMainRole(bool mainRoleToo) {
    const int own = worldNum(sceneByKind(sceneFairyLandBoss) ? key::st_main_player_id : key::main_player_id);
    const ZVRoleSprite* main = mainRole();  // in the realm's town it has the realm's id too
    for (const int tag : std::set(players_))
        if (mainRoleToo || (main ? tag != main->getTag() : tag != own)) removeRole(tag);
}

int ZVRoleLayer::calcZOrderByPoint(const Point& at) {
    const float height = Director::getWindowSize().height;
    return int(std::clamp((height - at.y) / height * deepest, -1e6f, 1e6f));
}

void ZVRoleLayer::arrangeNames(float seconds) {
    keepNamesApart(*this, mainRole(), seconds);
}

// Walks

bool ZVRoleLayer::moveMainRole(const Point& inView, bool hold) {
    const ZVRoleSprite* role = mainRole();
    if (!role) return false;
    ZVScene* scene = currentScene();
    const Point allowed(barrierX_ != 0 ? std::min(inView.x, barrierX_) : inView.x, inView.y);
    const Point start = role->getPosition(), goal = scene->MoveCondition(toLocal(Director::toGL(allowed)));
    if (std::abs(goal.x - start.x) <= deadZone && std::abs(goal.y - start.y) <= deadZone) {
        if (hold) unschedule(&ZVRoleLayer::touchPress);
        return true;
    }
    if (hold && (goal.x <= edgeZone || goal.x >= scene->getBackgroundRect().size.width - edgeZone)) return true;
    const ZVCollisionDetect* map = scene->getCollisionDetect();
    moveMainRole(map ? map->roadDetectWithStartPosition(start, goal) : WalkPath{goal}, {}, hold);
    return true;
}

void ZVRoleLayer::moveMainRole(const WalkPath& path, const AFTER_MOVE_DATA& errand, bool hold) {
    ZVRoleSprite* role = mainRole();
    if (!role || path.empty()) return;
    const ZVScene& scene = *currentScene();
    const Point start = role->getPosition(), goal = path.back();
    if (!hold && goal != Point()) {
        arrow_->setPosition(goal);
        arrow_->setVisible(true);
    }
    if (isBattleOpen()) {
        cleanTargetArrow();
    } else {
        moveRole(role, path, errand);
        followWithCamera(scene, role);
    }
    if (scene.getSendMovePosition()) reportMove(scene, start, goal);
}

void ZVRoleLayer::moveRole(ZVRoleSprite* role, const WalkPath& path, const AFTER_MOVE_DATA& errand) {
    if (!role || path.empty()) return;
    role->setAfterMove(errand.action);
    role->setWalk(path, weakCallObject(this, &ZVRoleLayer::afterMoveFunc, errand.object ? errand.object : role));
    reorderChild(role, calcZOrderByPoint(path.back()));
}

void ZVRoleLayer::afterMoveFunc(Object* figure) {
    auto* role = dynamic_cast<ZVRoleSprite*>(figure);
    if (!role) return;
    if (role->getAfterMove() == afterMoveWalkOn)
        role->setWalk({});
    else
        role->setStand(role->getRunningDir());
    cleanTargetArrow();
    finishErrand(*role);
}

void ZVRoleLayer::cleanTargetArrow() {
    arrow_->setVisible(false);
}

// Touches on the ground

// The map moves with the player: an impatient second tap on a figure falls beside it, and would end his errand.
bool ZVRoleLayer::touchBegan(Touch* touch) {
    if (!takesGroundTouches() || !mayAct()) return false;
    cleanTargetArrow();
    touchPoint_ = touch->locationInView();
    schedule(&ZVRoleLayer::touchPress, holdSeconds);
    return true;
}

void ZVRoleLayer::touchMoved(Touch* touch) {
    touchPoint_ = touch->locationInView();
}

void ZVRoleLayer::touchPress(float) {
    if (takesGroundTouches()) moveMainRole(touchPoint_, true);
}

void ZVRoleLayer::touchEnded(Touch* touch) {
    unschedule(&ZVRoleLayer::touchPress);
    if (takesGroundTouches()) moveMainRole(touch->locationInView(), false);
}

void ZVRoleLayer::touchCancelled(Touch*) {
    unschedule(&ZVRoleLayer::touchPress);
}

// Touches on figures

// Everybody's errands lead to the same places, so the others crowd before them.
bool ZVRoleLayer::hidesErrand(const ZVSpriteTouch& figure, const Point& at) const {
    return figure.getTouchType() == touchOtherPlayer && std::ranges::any_of(getChildren(), [&](const Node* child) {
               const auto* other = dynamic_cast<const ZVSpriteTouch*>(child);
               const int type = other ? other->getTouchType() : touchNothing;
               return type != touchNothing && type != touchOtherPlayer && other->getValidRect().contains(at);
           });
}

bool ZVRoleLayer::touchFuncBegan(Touch* touch, ZVSpriteTouch* figure) {
    // A fighter's user data is the node that he stands in; the figures of the town have none.
    const Node* ground = isBattleOpen() ? static_cast<Node*>(figure->getUserData()) : this;
    if (!ground) return false;
    const Point at = ground->toLocal(touch);
    if (!figure->getValidRect().contains(at) || hidesErrand(*figure, at) || !mayAct()) return false;
    noteNewSight();  // the map is about to move under the finger
    log("**** choice role %d, z %d", figure->getTag(), figure->getZOrder());
    figure->beTouchedIn();
    return true;
}

bool ZVRoleLayer::touchFuncEnded(Touch*, ZVSpriteTouch* figure) {
    log("**** choice Ended %d", figure->getTag());
    figure->beTouchedOut();
    const ZVRoleSprite* role = mainRole();
    if (!role || (barrierX_ != 0 && figure->getX() > barrierX_)) return false;
    ZVScene& scene = *currentScene();
    const Errand errand = beginErrand(scene, *figure);
    const auto finder = make<ZVPathFinder>();
    finder->initWithCollisionDetect(scene.getCollisionDetect());
    WalkPath path = finder->findPathWithStart(role->getPosition(), errand.goal);
    if (path.empty()) path = {role->getPosition(), errand.goal};
    moveMainRole(path, errand.onArrival, true);
    return true;
}

}  // namespace Zelvan
