// The treasure bowl: trades ingots for copper, a few times a day.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_UIAgate : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    enum Bowl { small, big };  // as the server counts them

    void addUsesLeft();
    void addOffers();
    void addPot();

    void event_buy(Bowl bowl);

    void async_handle_agateinfo(Dictionary* reply);
    void async_handle_agateuse(Dictionary* reply);

    void effect_empty();
    void effect_award();
    void effect_star();

    int smallPrice_ = 0, bigPrice_ = 0;  // in ingots
    int uses_ = 0;                       // that are left today

    // Children; the effects stand on the pot.
    Label *usesLeft_ = nullptr, *smallOffer_ = nullptr, *bigOffer_ = nullptr;
    ZVUIBase *pot_ = nullptr, *effect_ = nullptr, *stars_[2] = {};
};

}  // namespace Zelvan
