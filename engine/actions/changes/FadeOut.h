// Fades its node out from full opacity, whatever it was.
#pragma once

#include "engine/actions/changes/FadeTo.h"

namespace engine {

class FadeOut : public FadeTo {
public:
    explicit FadeOut(float seconds) : FadeTo(seconds, 0) {}
    static FadeOut* create(float seconds) { return autoreleased(new FadeOut(seconds)); }

    void startWithTarget(Node* node) override;
};

}  // namespace engine
