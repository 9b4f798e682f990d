// What drifts by behind the choice of a role: flights of cranes above, an unbroken band of clouds below.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace engine {
class Animation;
}

namespace Zelvan {

class CranesAndClouds : public ZVUIBase {
public:
    explicit CranesAndClouds(const Size& size);
    ~CranesAndClouds() override;

    void config() override;

private:
    void spawn_bird(float = 0);
    float addCrane();  // answers how long it flies
    void spawn_cloud(bool isFirst);

    Ref<Animation> wingBeat_;
};

}  // namespace Zelvan
