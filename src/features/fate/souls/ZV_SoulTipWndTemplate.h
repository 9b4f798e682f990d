// The tip of a soul: its lines, its price, and the buttons that move and reroll it. Its data: "soul_info",
// "soul_base_info", "remove_soul" (it sits in a socket) and "location_id" (the number of its cell).
#pragma once

#include "game/tips/ZV_NormalTipWndTemplate.h"

namespace Zelvan {

class ZV_SoulTipWndTemplate : public ZV_NormalTipWndTemplate {
public:
    static constexpr int moveAsked = 189;  // under this tag the soul panel gets "remove_soul" and "location_id"

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void onTouchBtn1();
    void onTouchBtn2();
};

}  // namespace Zelvan
