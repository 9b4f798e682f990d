// The top bar of the mission panel and of the sweeps: the player's stamina, and a button to buy more.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"

namespace Zelvan {

class StaminaNavBar : public ZV_UITopNavBarEx {
public:
    static bool takes(AsyncDataTag_ tag);  // of the replies that come to its panel

    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;
    void onTouchClose(void*) override;

protected:
    struct Offer {
        int left_buy_times = 0, next_buy_ingot = 0, recovery_power = 0;
    };

    void addStaminaCells(int buyTag);
    const Offer& offer() const { return offer_; }

private:
    void async_handle_get_buy_power_data(Dictionary* reply);
    void async_handle_buy_power(Dictionary* reply);

    Offer offer_;
};

}  // namespace Zelvan
