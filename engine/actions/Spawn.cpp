/*
 * Gives every unfinished part the same dt and ends when the last one has ended. Its helper also
 * turns an Array into a list of actions, for Sequence as well.
 */
#include "engine/actions/Spawn.h"

#include "engine/objects/Array.h"

#include <algorithm>

namespace engine {

std::vector<IntervalAction*> actionsOf(const Array* objects) {
    std::vector<IntervalAction*> actions;
    if (!objects) return actions;
    // An object of another type becomes null here, which the constructors of Sequence and Spawn
    // skip.
    for (Object* object : *objects) actions.push_back(dynamic_cast<IntervalAction*>(object));
    return actions;
}

Spawn::Spawn(const std::vector<IntervalAction*>& parts) {
    float longest = 0;
    for (IntervalAction* part : parts) {
        if (!part) continue;
        parts_.push_back({part, false});
        longest = std::max(longest, part->getDuration());
    }
    initWithDuration(longest);
}

Spawn* Spawn::create(const Array* parts) {
    return create(actionsOf(parts));
}

void Spawn::prepare(Node* node) {
    for (const Part& part : parts_) part.action->prepare(node);
}

void Spawn::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    for (Part& part : parts_) {
        part.done = false;
        part.action->startWithTarget(node);
    }
}

float Spawn::step(float dt) {
    float left = dt;
    bool done = true;
    for (Part& part : parts_) {
        // Stepping a finished part again would repeat its call.
        if (part.done) continue;
        const float own = part.action->step(dt);
        if (!target_) return goesOn;
        part.done = own >= 0;
        done = done && part.done;
        // The part that ends last leaves the least: 0.3 and 0.1 left over give 0.1. While a part
        // still runs, left is not used.
        left = std::min(left, own);
    }
    return done ? left : goesOn;
}

void Spawn::leaveTarget() {
    IntervalAction::leaveTarget();
    for (const Part& part : parts_) part.action->leaveTarget();
}

}  // namespace engine
