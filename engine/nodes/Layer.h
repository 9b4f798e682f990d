// A window-sized sheet of a scene that may take touches.
#pragma once

#include "engine/input/TouchDelegate.h"
#include "engine/nodes/Node.h"

namespace engine {

// Nothing in the game listens to keys or movement; layers only carry the interfaces.
class KeypadDelegate {
public:
    virtual ~KeypadDelegate() = default;
};
class AccelerometerDelegate {
public:
    virtual ~AccelerometerDelegate() = default;
};

class Layer : public Node, public TouchDelegate, public KeypadDelegate, public AccelerometerDelegate {
public:
    Layer();
    ~Layer() override;
    static Layer* create();

    void setTouchEnabled(bool enabled);
    bool isTouchEnabled() const { return touchEnabled_; }
    // Called on entering while touches are on; registers with priority 0, swallowing.
    virtual void registerTouches();

    void onEnter() override;
    void onExit() override;

private:
    bool touchEnabled_ = false;
};

}  // namespace engine
