// The round gauge in the pet's window: water that rises with the experience of the present stage.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

class ZV_UIPetAnimalWater : public ZVUIBase {
public:
    ZV_UIPetAnimalWater();

    void set_percent(float share);  // 0 to 1

    void config() override;

private:
    ZVUIBase* wave_;  // child
};

}  // namespace Zelvan
