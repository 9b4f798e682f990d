// Lanterns over a pond and a fish to catch: a little of everything that the layer draws, moves and listens to.
#pragma once

#include "engine/nodes/Scene.h"

namespace engine {
class Label;
}

class DemoScene : public engine::Scene {
public:
    DemoScene();

private:
    void addLantern(int number);
    void addFish();
    void caught();
    void countSeconds(float);

    engine::Label* score_;
    engine::Label* clock_;
    int fish_ = 0, seconds_ = 0;
};
