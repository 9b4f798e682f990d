// Who is offered touches. It makes its own hit test and answers true to claim one.
#pragma once

namespace engine {

class Touch;

class TouchDelegate {
public:
    virtual ~TouchDelegate();  // leaves the dispatcher
    virtual bool touchBegan(Touch*) { return false; }
    virtual void touchMoved(Touch*) {}
    virtual void touchEnded(Touch*) {}
    virtual void touchCancelled(Touch*) {}
};

}  // namespace engine
