// What a figure does: it stands, practises, walks and shows effects, with frames that may come late.
#include "scene/figures/ZVRoleSprite.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "core/Values.h"
#include "engine/actions/Animate.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeOut.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/nodes/Director.h"
#include "engine/platform/Log.h"
#include "protocol/Module_Player.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/walking/ZVRoleLayer.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr int practiceTag = 10000;
constexpr float practiceSeconds = 2, practiceHeight = 35, trailFadeSeconds = 0.6f;

ZVRoleHelper* helper() {
    return ZVRoleHelper::_instance();
}
}  // namespace

// Asks the helper for an action and gets its frames on their way if they aren't in the cache. The
// STAction is new for each call, so a state set on it is this figure's alone, while the Animation
// is shared with other figures.
STAction* ZVRoleSprite::getSTActionWithPlist(const std::string& file, const std::string& name) {
    const std::string key = ZVRoleHelper::cacheKeyOf(file, name);
    Animation* const prepared = helper()->getPreAction(key);
    // With the frames at hand the key is left empty, which keeps getActionByCfg() from loading: it
    // gives the description, and the animation is put in below.
    STAction* action = helper()->getActionByCfg(helper()->loadPlist(file), name, prepared ? "" : key, loadsAtOnce_);
    if (!action) return nullptr;
    if (prepared) {
        action->setCompleteAsyncAction(true);
        action->setAnimation(prepared);
    }
    // While frames are awaited, isComplete_ stays false until a call finds its frames prepared or
    // loads them at once.
    if (prepared || loadsAtOnce_ || isComplete_) isComplete_ = action->getCompleteAsyncAction();
    return action;
}

STAction* ZVRoleSprite::getSTActionWithName(const std::string& name) {
    STAction* action = getSTActionWithPlist(file_, name);
    // No action while frames are awaited: the previous action_ stays, and getActionWithName()
    // cycles that one on. With nothing awaited, action_ is cleared.
    if (!action && !isComplete_) return nullptr;
    action_ = action;
    if (!action) return nullptr;
    // The scale belongs to the new frames, so the body keeps its old one until they are there.
    if (isComplete_) body_->setScale(action->getRoleScale() * fittedScale() * extraScale_);
    if (!action->getCompleteAsyncAction() && retrySeconds_ > 0) {
        // Noted before the watch starts, so that watchArrivals() answers to later arrivals, not to
        // earlier ones.
        arrivalsSeen_ = helper()->arrivals();
        schedule(&ZVRoleSprite::watchArrivals);
    }
    return action;
}

Animate* ZVRoleSprite::getActionWithName(const std::string& name, bool restore) {
    // Who stands will walk soon.
    if (name == "stand") getSTActionWithPlist(file_, "walk");
    if (name == "stand_ride") getSTActionWithPlist(file_, "ride_run");
    // Comes after the walking frames are asked for, so that isComplete_ tells of this action and
    // not of the next one.
    getSTActionWithName(name);
    return action_ ? action_->cycle(restore) : nullptr;
}

void ZVRoleSprite::getTransportAction(const std::string& name) {
    STAction* action = getSTActionWithPlist(mount_.file(), name);
    mount_.play(action, isComplete_);
}

// The actions themselves are dropped; what counts is that their frames get into the helper's cache
// before the first step.
void ZVRoleSprite::prepareForWalkRun() {
    for (const char* name : {"walk", "ride_run", "wolf_walk", "wolf_run"}) getSTActionWithPlist(file_, name);
}

// Issues an action again whose frames were missing.
void ZVRoleSprite::actionSchedule(float) {
    if (!action_ || action_->getCompleteAsyncAction()) return;
    // The state on the old action tells which call to repeat. That call fetches a new STAction,
    // which finds the frames in the cache if they have come.
    switch (action_->getRoleState()) {
        case roleStanding: return setStand(facesRight_);
        // An empty path renews the gait alone: setWalk() then neither stops the move that runs nor
        // starts another.
        case roleWalking: return setWalk({});
        case roleResting: return setRest();
        case roleInBattle: return;
    }
}

// Frames that need no download come within moments: nobody should stay invisible until the next retry.
void ZVRoleSprite::watchArrivals(float) {
    if (!action_ || action_->getCompleteAsyncAction()) return unschedule(&ZVRoleSprite::watchArrivals);
    // The counter covers all figures: if it went from 4 to 5, the new frames may be another's.
    // Then the action is issued again in vain, and the watch goes on with 5 as the number seen.
    if (std::exchange(arrivalsSeen_, helper()->arrivals()) != helper()->arrivals()) actionSchedule(0);
}

// The cycle must come from action_, whose first frame is shown straight away. STAction::cycle()
// gives none for an animation without frames, so front() has something to return. Null stops the
// loop and leaves the last frame in place.
void ZVRoleSprite::loopOnBody(Animate* cycle) {
    body_->stopAllActions();
    if (!cycle) return;
    body_->setDisplayFrame(action_->getAnimation()->frames().front().get());  // with the name, not a frame after it
    body_->run(RepeatForever::create(cycle));
}

// The state lives on the action, not on the figure, and a new STAction begins as roleStanding. So
// this has to follow getActionWithName(), or the state would go to the action being replaced.
void ZVRoleSprite::setRoleState(SPRITE_ROLE_STATE_ state) {
    if (action_) action_->setRoleState(state);
}

// Standing and practising

void ZVRoleSprite::setStand(bool right) {
    if (file_.empty()) return;
    endRest();
    showStanding(right);
}

// The visible half of setStand(), without endRest(): setRest() uses it for a rider or when sitting
// frames are missing, and that must not cancel the practice it is about to show.
void ZVRoleSprite::showStanding(bool right) {
    if (mount_.isRidden()) {
        getSTActionWithPlist(mount_.file(), "walk");  // nobody asks again for a mount's frames that come late
        getTransportAction("transport.stand");
    }
    // Needs the mount's action from above: riderAction() reads from it whether the rider sits as
    // usual ("stand_ride"), does something of his own or stands as on foot.
    loopOnBody(getActionWithName(standsOnMount_ ? "stand" : mount_.riderAction("stand", "stand_ride"), true));
    setRoleState(roleStanding);
    isWalking_ = false;
    setDir(right);
    roleAlign();
    transportAlign();
}

void ZVRoleSprite::setRest() {
    // Who rests already is left alone, unless his frames were missing: then actionSchedule() comes
    // through here again.
    if (file_.empty() || (isResting_ && action_ && action_->getCompleteAsyncAction())) return;
    if (isWalking_) breakOffWalk();
    // The sitting frames are loaded within this call, so there is no wait for them; afterwards the
    // figure's own setting returns.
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
    // Set again for a rider, who counts as resting though he shows standing frames. While
    // showStanding() ran it was false, so that he was turned like anyone who stands.
    isResting_ = true;
    isWalking_ = false;
    setRoleState(roleResting);

    if (!practiceGlow_)
        practiceGlow_ = helper()->createAnimationWithPlist("特效_练功效果.plist", practiceSeconds, true);
    // A rest can be issued again, for late frames or a new look; without this a second glow would
    // lie over the first.
    removeEffectWithTag(practiceTag);
    if (!practiceGlow_) return;
    addEffectWithAnimate(RepeatForever::create(Animate::create(practiceGlow_.get())), practiceTag)
        ->setY(practiceHeight);
}

// Who sits down on his way stays there: arriving, he would stand up, which ends the practice.
void ZVRoleSprite::breakOffWalk() {
    stopAllActions();
    followers_.halt();
    if (mainRole() == this && roleLayer()) roleLayer()->cleanTargetArrow();
}

// Standing up would end the practice on the server, and a walker would slide on without a step.
void ZVRoleSprite::showNewLook() {
    // The flag is cleared first, or setRest() would take the figure for settled and return without
    // the new look. It sets the flag again itself.
    if (std::exchange(isResting_, false)) return setRest();
    if (isWalking_) return setWalk({});
    setStand(facesRight_);
}

void ZVRoleSprite::endRest() {
    // Read and cleared in one step, so the cancel goes out once for a rest, however often the
    // figure is told to stand or walk.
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
    // Chosen once the mount's own walk is in place, since that names what the rider does. Boxed so
    // that the delayed call can carry it.
    Object* const gait = box(mount_.riderAction("walk", "ride_run"));

    std::vector<IntervalAction*> steps;
    // With a delay the legs start together with the move, not before it. Without a path there is
    // no sequence to wait in, so the gait starts at once.
    if (delay > 0 && !path.empty())
        steps = {Delay::create(delay), weakCallObject(this, &ZVRoleSprite::block_set_walk, gait)};
    else
        block_set_walk(gait);

    float seconds = 0;
    Point from = getPosition();
    for (const Point& to : path) {
        // The time goes by the length of the leg, so the pace is even along the path: from (0, 0)
        // to (30, 40) are 50 units, at 0.002 s each 0.1 s. The exchange makes this point the start
        // of the next leg.
        steps.push_back(MoveTo::create((to - std::exchange(from, to)).length() * secondsPerUnit(), to));
        seconds += steps.back()->getDuration();
    }
    if (!path.empty()) {
        if (arrived) steps.push_back(arrived);
        // The earlier walk goes together with its `arrived`, which then never runs.
        stopAllActions();
        run(Sequence::create(steps));
        // The last point decides the direction for the whole way, even if a leg in between leads
        // back.
        setDir(path.back().x > getX());
        roleAlign();
        transportAlign();
    }
    if (mount_.trail()) scheduleOnce(&ZVRoleSprite::update_transport_follow, 0);
    // The followers get the walking time alone; the delay isn't in it.
    setFollowerWalk(path, seconds);
    isWalking_ = true;
}

// On foot a figure of its usual size crosses half the window in a second.
float ZVRoleSprite::secondsPerUnit() const {
    const float roleScale = action_ ? action_->getRoleScale() : 1;
    // What is left of the body's scale is extraScale_: a figure drawn twice as large gets 0.5 and
    // needs half the time. In a window 1000 wide a usual one takes 1/500 s a unit, before the
    // ratios of mount and walk.
    const float smallness = body_->getScale() > 0 ? fittedScale() * roleScale / body_->getScale() : 1;
    return smallness / (Director::getWindowSize().width / 2) * walk_transport_ratio() * walkRatio_;
}

// Frames that run already go on: a new goal doesn't make the legs stumble.
void ZVRoleSprite::block_set_walk(Object* action) {
    // Held by a Ref, because getActionWithName() replaces action_ and the old animation is still
    // to be compared. The animations are compared, as the STAction is a new one each time.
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
    // Asked again, since this runs later than setWalk() and the walk or the mount may have ended
    // by then.
    if (!isWalking_ || !mount_.trail() || !layer) return;
    // Converted to the layer, where the trail stays behind while the figure walks on. The offset
    // is turned round with the figure: 40 becomes -40 when it faces right.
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

// Null while the frames are missing; the effect is then not shown later by itself, so the caller
// has to ask again.
ZVUIBase* ZVRoleSprite::addEffectWithName(const std::string& name, int tag) {
    Animate* effect = getEffectWithName(name);
    return effect ? addEffectWithAnimate(effect, tag) : nullptr;
}

void ZVRoleSprite::removeEffectWithTag(int tag) {
    effects_->removeChild(effects_->childByTag(tag));
}

}  // namespace Zelvan
