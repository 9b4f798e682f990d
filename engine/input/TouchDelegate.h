// Who is offered touches, once TouchDispatcher::add registered it. It makes its own hit test and answers true to claim
// one; for a node: return Rect({}, getContentSize()).contains(toLocal(touch));
#pragma once

namespace engine {

class Touch;

class TouchDelegate {
public:
    virtual ~TouchDelegate();  // leaves the dispatcher
    virtual bool touchBegan(Touch*) { return false; }
    // It follows one finger at a time. A second one that comes down on it meanwhile is nobody's, if it swallows
    // touches.
    virtual bool isUnder(Touch*) { return false; }
    virtual void touchMoved(Touch*) {}
    virtual void touchEnded(Touch*) {}
    virtual void touchCancelled(Touch*) {}
};

}  // namespace engine
