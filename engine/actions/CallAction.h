// A stored call: target, member, perhaps an object. A step of sequences, and run by hand with execute().
#pragma once

#include "engine/actions/IntervalAction.h"
#include "engine/objects/Call.h"
#include "engine/objects/Ref.h"

namespace engine {

class CallAction : public IntervalAction {
public:
    enum Hold { holds, weak };

    CallAction() = default;
    CallAction(Object* target, Call0 member, Hold hold = holds);
    CallAction(Object* target, Call1 member, Object* object, Hold hold = holds);
    CallAction(Object* target, CallNode member, Hold hold = holds);

    // Any number of times, with or without a node.
    virtual void execute();
    void setObject(Object* object) { object_ = object; }
    Object* getObject() const { return object_.get(); }
    Ref<Object> getCallTarget() const;

    float step(float dt) override;
    void update(float t) override;

private:
    CallAction(Object* target, Hold hold);

    Ref<Object> held_;
    Weak<Object> weak_;
    Ref<Object> object_;
    Call0 call0_;
    Call1 call1_;
    CallNode callNode_;
};

// Hold their target: steps of sequences, answers of questions, work for another thread.
CallAction* call(Object* target, Call0 member);
CallAction* callObject(Object* target, Call1 member, Object* object = nullptr);
CallAction* callNode(Object* target, CallNode member);
// Do not, and do nothing once it is gone: all that a node keeps for good and that names itself or an ancestor.
CallAction* weakCall(Object* target, Call0 member);
CallAction* weakCallObject(Object* target, Call1 member, Object* object = nullptr);

}  // namespace engine
