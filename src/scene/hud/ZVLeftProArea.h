// The bar with VIP level, ingots, coins and stamina.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace engine {
class Dictionary;
}

namespace Zelvan {

class ZVLeftProArea : public ZVUIBase {
public:
    virtual void setVip(int level) {}
    virtual void setIngot(int ingots) {}
    virtual void setCoins(long long coins) {}
    virtual void setPower(int power, int maximum) {}

    virtual void handle_get_buy_power_data(Dictionary* reply) {}
};

}  // namespace Zelvan
