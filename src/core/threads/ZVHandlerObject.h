// A call to be made later: a member of a target with one object. The unit of work of the main-thread queue and of the
// worker.
#pragma once

#include "core/Names.h"
#include "engine/objects/Call.h"
#include "engine/objects/Ref.h"

namespace Zelvan {

class ZVHandlerObject : public Object {
public:
    // With autoRelease the queue takes over the maker's reference; else the maker may post it again.
    explicit ZVHandlerObject(bool autoRelease = true) : autoRelease_(autoRelease) {}

    virtual Object* getUserData() const { return userData_.get(); }
    virtual void setUserData(Object* data) { userData_ = data; }
    virtual void DoHandler() { selector_(target_, getUserData()); }

    // The target is not held here; the queues hold it from posting until the call has run.
    void setSelector(Object* target, Call1 selector) {
        target_ = target;
        selector_ = selector;
    }
    Object* getSelectorTarget() const { return target_; }
    bool isAutoRelease() const { return autoRelease_; }

private:
    Ref<Object> userData_;
    Object* target_ = nullptr;
    Call1 selector_;
    bool autoRelease_;
};

}  // namespace Zelvan
