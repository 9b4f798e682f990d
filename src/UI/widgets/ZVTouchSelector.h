// Who is told of touches: controls report to the selector they are bound to, or to their parent.
#pragma once

#include "core/Names.h"
#include "engine/objects/Ref.h"

namespace Zelvan {

class ZVTouchSelector {
public:
    virtual void ZVOnTouch(Object* data, int tag) {}      // a tap
    virtual void ZVOnBegin(Object* data, int tag) {}      // a finger came down
    virtual void ZVOnDbTouch(Object* data, int tag) {}    // two taps
    virtual void ZVOnCancel(Object* data, int tag) {}     // the finger moved away
    virtual void ZVOnLongTouch(Object* data, int tag) {}  // a long press

protected:
    ~ZVTouchSelector() = default;
};

// A selector that a control keeps without holding it, since it is mostly the panel around the control.
class WeakSelector {
public:
    using Event = void (ZVTouchSelector::*)(Object* data, int tag);

    WeakSelector(ZVTouchSelector* selector = nullptr);
    bool isBound() const { return selector_ != nullptr; }
    // Does nothing once the selector is gone. It lives at least until the event has returned.
    void tell(Event event, Object* data, int tag) const;

private:
    ZVTouchSelector* selector_;
    Weak<Object> owner_;
};

}  // namespace Zelvan
