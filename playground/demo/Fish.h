// Swims about and jumps away from a finger.
#pragma once

#include "engine/actions/CallAction.h"
#include "engine/input/TouchDelegate.h"
#include "engine/nodes/Sprite.h"

class Fish : public engine::Sprite, public engine::TouchDelegate {
public:
    explicit Fish(engine::CallAction* caught);

    void onEnter() override;
    void onExit() override;
    bool touchBegan(engine::Touch* touch) override;

private:
    void swim();

    engine::Ref<engine::CallAction> caught_;
};
