#include "scene/figures/ZVRoleSprite.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/Animate.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeOut.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/nodes/Director.h"
#include "engine/platform/Application.h"
#include "engine/platform/Log.h"
#include "game/ZVCommonFunctions.h"
#include "game/tables/GameRows.h"
#include "protocol/Module_Player.h"
#include "scene/SceneAccess.h"
#include "scene/figures/FrameMetrics.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/walking/ZVRoleLayer.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

namespace {
constexpr float figureScale = 1.2f, touchedBrightness = 1.25f;
constexpr int practiceTag = 10000;
constexpr float practiceSeconds = 2, practiceHeight = 35, trailFadeSeconds = 0.6f;

constexpr const char* originSigns[] = {"JianLingNan", "JianLingNv", "WuShengNan", "WuShengNv", "FeiYuNan", "FeiYuNv"};
constexpr int firstChangedJob = 86, lastChangedJob = 97;  // two rows for each origin

std::string playerFile(const std::string& sign, int tier) {
    return formatText("role_%s_T%d", sign.c_str(), tier);
}

// Only a good garment changes the look; the higher its level, the finer.
int tierOf(Dictionary* garment) {
    constexpr int fromLevel[] = {10, 40, 60, 70, 100}, fromQuality = 3;
    if (numOf(garment, "quality") < fromQuality) return 0;
    return int(std::ranges::upper_bound(fromLevel, numOf(garment, "require_level")) - std::begin(fromLevel));
}

float screenFactor() {
    return Director::getWindowSize().height / designHeight;
}

// Into the sets of quests; -1 for a state that has none.
int questSetOf(int state) {
    return state < -1 || state > 2 ? -1 : std::max(state, 0);
}

ZVRoleHelper* helper() {
    return ZVRoleHelper::_instance();
}
}  // namespace

ZVRoleSprite::ZVRoleSprite()
    : body_(place(ZVUIBase::object(), bottomCenter, 0, 0, this)),
      effects_(place(ZVUIBase::object(), bottomCenter, 0, 0, this, 1)),
      marks_(this),
      followers_(*this) {
    ZVRoleSprite::config();
    setKind(kind);
    setAnchorPoint(bottomCenter);
    setScale(figureScale);
    body_->setFlipX(true);
}

ZVRoleSprite::~ZVRoleSprite() = default;

ZVRoleSprite* ZVRoleSprite::object() {
    return autoreleased(new ZVRoleSprite);
}

bool ZVRoleSprite::initWithRolePlist(const std::string& name, const std::string& file) {
    roleName_ = name;
    file_ = file;
    return true;
}

void ZVRoleSprite::config() {
    ZVSpriteTouch::config();
    setConstants({{"follower_x_off", 120},
                  {"follower_x_var", 25},
                  {"follower_y_off", 50},
                  {"follower_y_var", 25},
                  {"transport_follow_x_off", 0}});
}

void ZVRoleSprite::onEnterTransitionDidFinish() {
    ZVSpriteTouch::onEnterTransitionDidFinish();
    if (retrySeconds_ > 0) schedule(&ZVRoleSprite::actionSchedule, retrySeconds_);
}

void ZVRoleSprite::onExit() {
    unschedule(&ZVRoleSprite::actionSchedule);
    ZVSpriteTouch::onExit();
}

// Who it is

int ZVRoleSprite::roleIdOrigin(int roleId) {
    return roleId >= firstChangedJob && roleId <= lastChangedJob ? (roleId - firstChangedJob) / 2 + 1 : roleId;
}

std::string ZVRoleSprite::roleSignOrigin(int roleId) {
    const char* origin = itemAt(originSigns, roleIdOrigin(roleId) - 1LL);
    return origin ? origin : textOf(roleRow(roleId), "sign");
}

std::string ZVRoleSprite::roleSignOriginByRoleSign(const std::string& sign) {
    for (const char* origin : originSigns)
        if (sign.find(origin) != sign.npos) return origin;
    return sign;
}

int ZVRoleSprite::roleJobIdByRoleId(int roleId) {
    return numOf(roleRow(roleId), "job");
}

void ZVRoleSprite::changeRoleID(int roleId) {
    Dictionary* row = roleRow(roleId);
    if (!row) return;
    roleId_ = roleId;
    sign_ = textOf(row, "sign");
    roleName_ = textOf(row, "name");
    file_ = playerFile(sign_, tier_);
}

// The look

void ZVRoleSprite::setAppearance(int equipItemId) {
    hasAppearance_ = !sign_.empty();
    if (!hasAppearance_) return;
    tier_ = equipItemId > 0 ? tierOf(itemRow(equipItemId)) : 0;
    equipItemId_ = equipItemId;
    file_ = playerFile(sign_, tier_);
}

void ZVRoleSprite::setTransport(int mountId) {
    if (!mount_.choose(mountId)) return;
    if (!ownFile_.empty()) setAvatar(0);
    mount_.bringTo(this, isFit_ ? screenFactor() : 1);
}

void ZVRoleSprite::setAvatar(int transformationId) {
    avatarId_ = transformationId;
    if (!ownFile_.empty()) file_ = std::exchange(ownFile_, "");
    if (transformationId <= 0) return;
    Object* transformed = memberOf(gameTable("map_变身.plist"), std::to_string(transformationId));
    if (!transformed) return;
    setTransport(0);
    ownFile_ = std::exchange(file_, textOf(transformed));
}

// Size and direction

float ZVRoleSprite::fittedScale() const {
    return isFit_ ? uiScale() : 1;
}

void ZVRoleSprite::setFit(bool fit) {
    if (fit == std::exchange(isFit_, fit)) return;
    for (ZVUIBase* part : {body_, effects_, marks_.top()}) part->setScale(fit ? screenFactor() : 1);
}

void ZVRoleSprite::setDir(bool right) {
    facesRight_ = right;
    setFlipX(right);
    alignPetAnimal();
}

void ZVRoleSprite::setFlipX(bool right) {
    if (!action_) return;
    body_->setFlipX(right != (action_->getFace() != 0));
    mount_.turn(right);
}

void ZVRoleSprite::roleAlign() {
    if (!action_) return;
    marks_.setVisible(action_->getCompleteAsyncAction());
    const auto metrics = FrameMetrics::of(action_->getParame());
    if (!metrics) return;
    if (metrics->face) action_->setFace(*metrics->face == 1);
    const Point anchor = metrics->anchor(!isResting_ && facesRight_ != (action_->getFace() != 0));
    body_->setAnchorPoint(anchor);
    effects_->setAnchorPoint(anchor);
    const float nameHeight = body_->getScaleY() * metrics->nameHeight / action_->getRoleScale();
    marks_.top()->setPosition(0, nameHeight / contentScaleFactor());
    metrics->layShadow(marks_.symbol(underFeet), 0);
}

void ZVRoleSprite::transportAlign() {
    mount_.align(facesRight_, marks_.symbol(underFeet));
}

// Actions

STAction* ZVRoleSprite::getSTActionWithPlist(const std::string& file, const std::string& name) {
    const std::string key = ZVRoleHelper::cacheKeyOf(file, name);
    Animation* const prepared = helper()->getPreAction(key);
    STAction* action = helper()->getActionByCfg(helper()->loadPlist(file), name, prepared ? "" : key, loadsAtOnce_);
    if (!action) return nullptr;
    if (prepared) {
        action->setCompleteAsyncAction(true);
        action->setAnimation(prepared);
    }
    if (prepared || loadsAtOnce_ || isComplete_) isComplete_ = action->getCompleteAsyncAction();
    return action;
}

STAction* ZVRoleSprite::getSTActionWithName(const std::string& name) {
    STAction* action = getSTActionWithPlist(file_, name);
    if (!action && !isComplete_) return nullptr;
    action_ = action;
    if (!action) return nullptr;
    if (isComplete_) body_->setScale(action->getRoleScale() * (isFit_ ? screenFactor() : 1) * extraScale_);
    if (!action->getCompleteAsyncAction() && retrySeconds_ > 0) {
        arrivalsSeen_ = helper()->arrivals();
        schedule(&ZVRoleSprite::watchArrivals);
    }
    return action;
}

Animate* ZVRoleSprite::getActionWithName(const std::string& name, bool restore) {
    // Who stands will walk soon.
    if (name == "stand") getSTActionWithPlist(file_, "walk");
    if (name == "stand_ride") getSTActionWithPlist(file_, "ride_run");
    getSTActionWithName(name);
    return action_ ? action_->cycle(restore) : nullptr;
}

void ZVRoleSprite::getTransportAction(const std::string& name) {
    STAction* action = getSTActionWithPlist(mount_.file(), name);
    mount_.play(action, isComplete_);
}

void ZVRoleSprite::prepareForWalkRun() {
    for (const char* name : {"walk", "ride_run", "wolf_walk", "wolf_run"}) getSTActionWithPlist(file_, name);
}

// Issues an action again whose frames were missing.
void ZVRoleSprite::actionSchedule(float) {
    if (!action_ || action_->getCompleteAsyncAction()) return;
    switch (action_->getRoleState()) {
        case roleStanding: return setStand(facesRight_);
        case roleWalking: return setWalk({});
        case roleResting: return setRest();
        case roleInBattle: return;
    }
}

// Frames that need no download come within moments: nobody should stay invisible until the next retry.
void ZVRoleSprite::watchArrivals(float) {
    if (!action_ || action_->getCompleteAsyncAction()) return unschedule(&ZVRoleSprite::watchArrivals);
    if (std::exchange(arrivalsSeen_, helper()->arrivals()) != helper()->arrivals()) actionSchedule(0);
}

void ZVRoleSprite::loopOnBody(Animate* cycle) {
    body_->stopAllActions();
    if (cycle) body_->run(RepeatForever::create(cycle));
}

void ZVRoleSprite::setRoleState(SPRITE_ROLE_STATE_ state) {
    if (action_) action_->setRoleState(state);
}

// Standing and practising

void ZVRoleSprite::setStand(bool right) {
    if (file_.empty()) return;
    endRest();
    showStanding(right);
}

void ZVRoleSprite::showStanding(bool right) {
    if (mount_.isRidden()) {
        getSTActionWithPlist(mount_.file(), "walk");  // nobody asks again for a mount's frames that come late
        getTransportAction("transport.stand");
    }
    loopOnBody(getActionWithName(standsOnMount_ ? "stand" : mount_.riderAction("stand", "stand_ride"), true));
    setRoleState(roleStanding);
    isWalking_ = false;
    setDir(right);
    roleAlign();
    transportAlign();
}

void ZVRoleSprite::setRest() {
    if (file_.empty() || (isResting_ && action_ && action_->getCompleteAsyncAction())) return;
    const bool loadedAtOnce = std::exchange(loadsAtOnce_, true);
    Animate* sitting = getActionWithName("rest", true);
    loadsAtOnce_ = loadedAtOnce;
    const bool sits = sitting && !mount_.isRidden();
    isResting_ = sits;  // only the sitting frames are never mirrored
    if (sits) {
        loopOnBody(sitting);
        setFlipX(action_->getFace() != 0);
        roleAlign();
    } else {
        showStanding(facesRight_);
    }
    isResting_ = true;
    isWalking_ = false;
    setRoleState(roleResting);

    if (!practiceGlow_)
        practiceGlow_ = helper()->createAnimationWithPlist("特效_练功效果.plist", practiceSeconds, true);
    removeEffectWithTag(practiceTag);
    if (!practiceGlow_) return;
    addEffectWithAnimate(RepeatForever::create(Animate::create(practiceGlow_.get())), practiceTag)
        ->setY(practiceHeight);
}

void ZVRoleSprite::endRest() {
    if (!std::exchange(isResting_, false)) return;
    removeEffectWithTag(practiceTag);
    if (mainRole() && mainRole() != this) return;  // a neighbour gets up
    closePanel(panel::playerPractice);
    Module_Player::_instance()->sendCancel_practice();
}

// Walking

void ZVRoleSprite::setWalk(const WalkPath& path, CallAction* arrived, float delay) {
    if (file_.empty()) return;
    endRest();
    if (mount_.isRidden()) getTransportAction("walk");
    Object* const gait = box(mount_.riderAction("walk", "ride_run"));

    std::vector<IntervalAction*> steps;
    if (delay > 0 && !path.empty())
        steps = {Delay::create(delay), weakCallObject(this, &ZVRoleSprite::block_set_walk, gait)};
    else
        block_set_walk(gait);

    float seconds = 0;
    Point from = getPosition();
    for (const Point& to : path) {
        steps.push_back(MoveTo::create((to - std::exchange(from, to)).length() * secondsPerUnit(), to));
        seconds += steps.back()->getDuration();
    }
    if (!path.empty()) {
        if (arrived) steps.push_back(arrived);
        stopAllActions();
        run(Sequence::create(steps));
        setDir(path.back().x > getX());
        roleAlign();
        transportAlign();
    }
    if (mount_.trail()) scheduleOnce(&ZVRoleSprite::update_transport_follow, 0);
    setFollowerWalk(path, seconds);
    isWalking_ = true;
}

// On foot a figure of its usual size crosses half the window in a second.
float ZVRoleSprite::secondsPerUnit() const {
    const float roleScale = action_ ? action_->getRoleScale() : 1;
    const float smallness = body_->getScale() > 0 ? fittedScale() * roleScale / body_->getScale() : 1;
    return smallness / (Director::getWindowSize().width / 2) * walk_transport_ratio() * walkRatio_;
}

// Frames that run already go on: a new goal doesn't make the legs stumble.
void ZVRoleSprite::block_set_walk(Object* action) {
    const Ref<STAction> before = action_;
    Animate* cycle = getActionWithName(textOf(action), true);
    log("action_name:%s", textOf(action).c_str());
    if (cycle && (!before || before->getAnimation() != action_->getAnimation())) loopOnBody(cycle);
    setFlipX(facesRight_);
    setRoleState(roleWalking);
    roleAlign();
    transportAlign();
}

void ZVRoleSprite::update_transport_follow(float) {
    ZVRoleLayer* layer = roleLayer();
    if (!isWalking_ || !mount_.trail() || !layer) return;
    const Point at = layer->toLocal(toWorld({getFloatConfig("transport_follow_x_off") * (facesRight_ ? -1 : 1), 0}));
    place(ZVUIBase::object(), center, at.x, at.y, layer)
        ->run(Sequence::create({Animate::create(mount_.trail()), FadeOut::create(trailFadeSeconds),
                                callNode(this, &ZVRoleSprite::block_cleanup)}));
}

void ZVRoleSprite::block_cleanup(Node* trail) {
    trail->removeFromParent();
}

// Effects

STAction* ZVRoleSprite::getSTEffectWithName(const std::string& name) {
    return getSTActionWithPlist(file_, name);
}

Animate* ZVRoleSprite::getEffectWithName(const std::string& name) {
    const STAction* effect = getSTEffectWithName(name);
    return effect ? effect->cycle(true) : nullptr;
}

ZVUIBase* ZVRoleSprite::addEffectWithAnimate(Action* action, int tag, bool large) {
    ZVUIBase* effect = ZVUIBase::object();
    effect->setScale(large ? 2 : 1);
    effects_->addChild(effect, 0, tag);
    effect->run(action);
    return effect;
}

ZVUIBase* ZVRoleSprite::addEffectWithName(const std::string& name, int tag) {
    Animate* effect = getEffectWithName(name);
    return effect ? addEffectWithAnimate(effect, tag) : nullptr;
}

void ZVRoleSprite::removeEffectWithTag(int tag) {
    effects_->removeChild(effects_->childByTag(tag));
}

// Above the head

void ZVRoleSprite::setNickName(const std::string& name, const Color3& nameColour, const std::string& second,
                               const Color3& secondColour) {
    nickname_ = name;
    marks_.setName(nickname_, nameColour, second, secondColour);
}

void ZVRoleSprite::setSymbol(const char* name, SIGN_DIRECTION_ where, bool bobbing) {
    marks_.setSymbol(name ? name : defaultSymbol_, where, bobbing, fittedScale());
}

void ZVRoleSprite::setRoleJob(int job) {
    marks_.setBadge(job, fittedScale());
}

void ZVRoleSprite::setPetAnimalLv(int level, int) {
    marks_.setDragon(level);
    alignPetAnimal();
}

void ZVRoleSprite::setWorldWarTop(bool show) {
    marks_.setTitle("天下第一", show);
}

void ZVRoleSprite::setTopTitle(int titleId, bool show) {
    marks_.setTitle(ZVCommonFunctions::topTitleName_By_ID(titleId), show);
}

void ZVRoleSprite::addQuestState(int state, int questId) {
    if (const int set = questSetOf(state); set >= 0) quests_[set].insert(questId);
}

void ZVRoleSprite::delQuestState(int state, int questId) {
    if (const int set = questSetOf(state); set >= 0) quests_[set].erase(questId);
}

void ZVRoleSprite::updateQuestState() {
    const char* mark = completeQuestCount() > 0 ? "completetask" : newQuestCount() > 0 ? "hastask" : nullptr;
    setSymbol(mark, aboveHead, mark != nullptr);
}

// Touches

Rect ZVRoleSprite::getSpriteRect() const {
    const float width = body_->getWidth() * touchScale_, height = body_->getHeight() * touchScale_;
    return {getX() - width / 2, getY(), width * getScaleX(), height * getScaleY()};
}

Rect ZVRoleSprite::getValidRect() const {
    Rect rect = getSpriteRect();
    if (const Node* symbol = marks_.symbol(aboveHead)) rect.size.height += symbol->boundingBox().size.height;
    return rect;
}

void ZVRoleSprite::beTouchedIn() {
    body_->setBrightness(touchedBrightness);
}

void ZVRoleSprite::beTouchedOut() {
    body_->setBrightness(1);
}

}  // namespace Zelvan
