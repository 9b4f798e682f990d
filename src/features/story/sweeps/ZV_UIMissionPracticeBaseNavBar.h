// The top bar of a sweep.
#pragma once

#include "features/story/missions/StaminaNavBar.h"

namespace Zelvan {

class ZV_UIMissionPracticeBaseNavBar : public StaminaNavBar {
public:
    static ZV_UIMissionPracticeBaseNavBar* object();

    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
};

}  // namespace Zelvan
