// Actions one after another: run(Sequence::create({Delay::create(1), call(this, &Panel::opened)})). Time left over goes
// to the next one, so calls between moves cost no frame.
#pragma once

#include "engine/actions/IntervalAction.h"
#include "engine/objects/Ref.h"

#include <vector>

namespace engine {

class Array;

class Sequence : public IntervalAction {
public:
    explicit Sequence(const std::vector<IntervalAction*>& steps);
    static Sequence* create(const std::vector<IntervalAction*>& steps) { return autoreleased(new Sequence(steps)); }
    static Sequence* create(const Array* steps);

    void prepare(Node* node) override;
    void startWithTarget(Node* node) override;
    float step(float dt) override;
    void update(float t) override { stepTo(t); }
    void leaveTarget() override;

private:
    std::vector<Ref<IntervalAction>> steps_;
    std::size_t now_ = 0;
    bool begun_ = false;
};

}  // namespace engine
