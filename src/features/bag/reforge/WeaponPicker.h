// A small window with a list of weapons, to one side over the reforge window.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZVUIListBase;

class WeaponPicker : public ZVWindows {
public:
    void loadUIFace() override;
    IntervalAction* appearAnimate(UIAnimateTag_ tag) override;

protected:
    enum Side { left = -1, right = 1 };
    WeaponPicker(const char* titleFrame, Side side) : titleFrame_(titleFrame), side_(side) {}

    ZVUIListBase* list() const { return list_; }

private:
    const char* titleFrame_;
    Side side_;
    ZVUIListBase* list_ = nullptr;  // child
};

}  // namespace Zelvan
