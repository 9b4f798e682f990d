// The tip of a gold oil: what it can gild. Its data: "name", "oil_lv", and of the equipment "item_lv" and "equip" (its
// quality in words).
#pragma once

#include "game/tips/ZV_NormalTipWndTemplate.h"

namespace Zelvan {

class ZV_OilTipWndTemplate : public ZV_NormalTipWndTemplate {
public:
    void loadUIFace() override;
};

}  // namespace Zelvan
