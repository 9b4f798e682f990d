// Fades its node from the present opacity to another. Children keep theirs.
#pragma once

#include "engine/actions/IntervalAction.h"

namespace engine {

class ColorNode;

class FadeTo : public IntervalAction {
public:
    FadeTo(float seconds, unsigned char opacity);
    static FadeTo* create(float seconds, unsigned char opacity) { return autoreleased(new FadeTo(seconds, opacity)); }

    void startWithTarget(Node* node) override;
    void update(float t) override;
    void leaveTarget() override;

protected:
    float from_ = 0, to_;

private:
    ColorNode* faded_ = nullptr;
};

}  // namespace engine
