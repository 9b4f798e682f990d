// Shows the frames of an animation on a sprite. It copies them: shared animations are changed for each use.
#pragma once

#include "engine/actions/IntervalAction.h"
#include "engine/drawing/SpriteFrame.h"
#include "engine/objects/Ref.h"

#include <vector>

namespace engine {

class Animation;
class Sprite;

class Animate : public IntervalAction {
public:
    // A total above 0 stretches the frames evenly over as many seconds.
    explicit Animate(const Animation& animation, float total = 0);
    static Animate* create(Animation* animation, float total = 0);  // null without frames

    void startWithTarget(Node* node) override;
    void update(float t) override;
    void leaveTarget() override;

private:
    std::vector<Ref<SpriteFrame>> frames_;
    bool restoring_;
    Sprite* sprite_ = nullptr;
    Ref<SpriteFrame> before_;
    int shown_ = -1;
};

}  // namespace engine
