// Makes its node visible: a step of sequences.
#pragma once

#include "engine/actions/IntervalAction.h"

namespace engine {

class Show : public IntervalAction {
public:
    static Show* create() { return autoreleased(new Show); }

    void update(float t) override;
};

}  // namespace engine
