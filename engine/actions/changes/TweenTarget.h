#pragma once

namespace engine {

// A node whose own value a Tween moves.
class TweenTarget {
public:
    virtual ~TweenTarget() = default;
    virtual void updateTweenAction(float value, const char* key) = 0;
};

}  // namespace engine
