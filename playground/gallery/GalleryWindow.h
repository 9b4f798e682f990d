// A window whose buttons open what may lie upon it.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class GalleryWindow : public ZVWindows {
public:
    static constexpr int type = 51;  // no panel of the game has it

    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
};

}  // namespace Zelvan
