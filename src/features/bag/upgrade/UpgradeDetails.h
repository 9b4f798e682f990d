// The right side of the upgrade window: a piece, its attributes now and a level higher, and the price of that level.
#pragma once

#include "UI/widgets/ZVUIBase.h"

#include <array>

namespace Zelvan {

// Its parts stand in the space of the window's body.
class UpgradeDetails : public ZVUIBase {
public:
    UpgradeDetails();

    void show(Dictionary* piece, int roleJob);  // nothing changes for an unknown item

    void config() override;

private:
    struct Line {
        Label *now, *nextName, *nextValue;
    };

    void addEquipmentBox();
    void addLines();

    // Children.
    ZVUIBase* icon_;
    Label *name_, *level_, *cost_;
    std::array<Line, 2> lines_;
};

}  // namespace Zelvan
