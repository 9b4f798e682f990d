// The festival's lantern. A touch asks for a spin; it stops on the figure that the server names.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "network/PendingQueue.h"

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

    void spinAnswered() { asked_.take(); }
    // Spins; the award is told when it has stopped.
    void async_handle_getaward(Dictionary* award, std::function<void()> stopped);

    void config() override;
    void loadUIFace() override;
    void touchEnded(Touch* touch) override;

private:
    void fitTo(const Animation* figure);
    void lantern_start_rolling();
    void requestSpin();
    void show_award_tip(const std::string& text);

    ZVUIBase* lantern_ = nullptr;  // child
    int freeSpins_ = 0, price_ = 0;
    bool rolling_ = false;
    PendingQueue<bool> asked_;  // a second tap would pay for a spin of its own
};

}  // namespace Zelvan
