// Moves a value of the node's own, by name: the node is a TweenTarget.
#pragma once

#include "engine/actions/IntervalAction.h"

#include <string>

namespace engine {

class TweenTarget;

class Tween : public IntervalAction {
public:
    Tween(float seconds, const char* key, float from, float to);
    static Tween* create(float seconds, const char* key, float from, float to) {
        return autoreleased(new Tween(seconds, key, from, to));
    }

    void startWithTarget(Node* node) override;
    void update(float t) override;
    void leaveTarget() override;

private:
    std::string key_;
    float from_, to_;
    TweenTarget* tweened_ = nullptr;
};

}  // namespace engine
