// The festival's lantern. A touch asks for a spin; it stops on the figure that the server names.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <functional>

namespace engine {
class Animation;
}

namespace Zelvan {

class ZV_UILanternFestivalContent : public ZVContentPlaneBase {
public:
    ZV_UILanternFestivalContent();
    static ZV_UILanternFestivalContent* object();

    int getFreeSpins() const { return freeSpins_; }
    void setFreeSpins(int spins) { freeSpins_ = spins; }
    void setPrice(int ingots) { price_ = ingots; }

    // Spins; the award is told when it has stopped, or the player leaves.
    void async_handle_getaward(Dictionary* award, std::function<void()> stopped);

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void onExit() override;

private:
    void fitTo(const Animation* figure);
    void lantern_start_rolling();
    void stop();

    ZVUIBase* lantern_ = nullptr;  // child
    int freeSpins_ = 0, price_ = 0;
    std::function<void()> tellAward_;  // while it spins
};

}  // namespace Zelvan
