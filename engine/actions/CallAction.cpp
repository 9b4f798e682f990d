/*
 * Stores a target with one of three kinds of member and calls it, by hand through execute or when
 * stepped as an action. Each public constructor fills one member slot, and execute takes the first
 * that is set. Its duration stays 0.
 */
#include "engine/actions/CallAction.h"

namespace engine {

CallAction::CallAction(Object* target, Call0 member, Hold hold) : CallAction(target, hold) {
    call0_ = member;
}

CallAction::CallAction(Object* target, CallNode member, Hold hold) : CallAction(target, hold) {
    callNode_ = member;
}

CallAction::CallAction(Object* target, Call1 member, Object* object, Hold hold) : CallAction(target, hold) {
    call1_ = member;
    object_ = object;
}

CallAction::CallAction(Object* target, Hold hold) {
    if (hold == holds)
        held_ = target;
    else
        weak_ = target;
}

Ref<Object> CallAction::getCallTarget() const {
    return held_ ? held_ : weak_.lock();
}

// The call may end this action: nothing of it is read afterwards.
void CallAction::execute() {
    // These local references keep target and argument alive until the call returns, even if it
    // destroys this action.
    const Ref<Object> target = getCallTarget(), object = object_;
    if (call0_) return call0_(target.get());
    if (call1_) return call1_(target.get(), object.get());
    callNode_(target.get(), target_);
}

// Hands back the whole of dt, so the next step of a sequence runs in the same frame.
float CallAction::step(float dt) {
    execute();
    return dt;
}

// Used when an Ease paces the call, since step here does not go through update.
void CallAction::update(float t) {
    if (t >= 1) execute();
}

CallAction* call(Object* target, Call0 member) {
    return autoreleased(new CallAction(target, member));
}

CallAction* callNode(Object* target, CallNode member) {
    return autoreleased(new CallAction(target, member));
}

CallAction* callObject(Object* target, Call1 member, Object* object) {
    return autoreleased(new CallAction(target, member, object));
}

CallAction* weakCall(Object* target, Call0 member) {
    return autoreleased(new CallAction(target, member, CallAction::weak));
}

CallAction* weakCallObject(Object* target, Call1 member, Object* object) {
    return autoreleased(new CallAction(target, member, object, CallAction::weak));
}

}  // namespace engine
