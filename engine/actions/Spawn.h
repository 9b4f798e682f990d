// Actions side by side. Done when the longest is.
#pragma once

#include "engine/actions/IntervalAction.h"
#include "engine/objects/Ref.h"

#include <vector>

namespace engine {

class Array;

class Spawn : public IntervalAction {
public:
    explicit Spawn(const std::vector<IntervalAction*>& parts);
    static Spawn* create(const std::vector<IntervalAction*>& parts) { return autoreleased(new Spawn(parts)); }
    static Spawn* create(const Array* parts);

    void prepare(Node* node) override;
    void startWithTarget(Node* node) override;
    float step(float dt) override;
    void update(float t) override { stepTo(t); }
    void leaveTarget() override;

private:
    struct Part {
        Ref<IntervalAction> action;
        bool done;
    };
    std::vector<Part> parts_;
};

// The actions among an array's objects.
std::vector<IntervalAction*> actionsOf(const Array* objects);

}  // namespace engine
