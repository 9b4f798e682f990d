// What a dungeon's treasure box holds. However it is closed, the player takes all of it and goes home.
#pragma once

#include "battle/results/ClosingWindow.h"

#include <array>

namespace Zelvan {

class ZV_UICollectWindows : public ClosingWindow {
public:
    ZV_UICollectWindows();
    void config() override;
    void loadUIFace() override;

    // Each replaces what that cell, 0 to 2, showed.
    void setCoinCell(int index, int coins);
    void setIngotCell(int index, int ingots);
    void setItemCell(int index, int itemId, int number);

    void pickupItem() { closeWindow(); }
    void ZVOnTouch(Object*, int) override { pickupItem(); }

protected:
    std::function<void()> stepAfterClosing() override;

private:
    void build_cell(int index, const std::string& iconSheet, const std::string& name, const Color3& colour, int count);

    std::array<ZVButton*, 3> cells_{};  // children
};

}  // namespace Zelvan
