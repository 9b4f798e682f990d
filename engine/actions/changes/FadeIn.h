// Fades its node in from nothing, whatever its opacity was.
#pragma once

#include "engine/actions/changes/FadeTo.h"

namespace engine {

class FadeIn : public FadeTo {
public:
    explicit FadeIn(float seconds) : FadeTo(seconds, 255) {}
    static FadeIn* create(float seconds) { return autoreleased(new FadeIn(seconds)); }

    void prepare(Node* node) override;
    void startWithTarget(Node* node) override;
};

}  // namespace engine
