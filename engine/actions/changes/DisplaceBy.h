// Puts its node a distance further, at once: a step of sequences.
#pragma once

#include "engine/actions/changes/MoveBy.h"

namespace engine {

class DisplaceBy : public MoveBy {
public:
    explicit DisplaceBy(const Point& by) : MoveBy(0, by) {}
    static DisplaceBy* create(const Point& by) { return autoreleased(new DisplaceBy(by)); }
};

}  // namespace engine
