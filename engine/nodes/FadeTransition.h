// Leads from the running scene to the next through black: Director::replace(new FadeTransition(1.2f, scene)).
#pragma once

#include "engine/nodes/Scene.h"

namespace engine {

class FadeTransition : public Scene {
public:
    FadeTransition(float seconds, Scene* next);
    static FadeTransition* create(float seconds, Scene* next);

    float getDuration() const { return seconds_; }
    bool isOver() const;
    void visit() override;

private:
    friend class Director;
    Ref<Scene> previous_, next_;
    float seconds_;
    double gone_ = 0;
};

}  // namespace engine
