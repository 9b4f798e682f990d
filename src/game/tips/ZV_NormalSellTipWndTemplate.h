// The tip of an item that a shop offers and that is no equipment. Its data: "info", with "db_info" (the item's row).
#pragma once

#include "game/tips/TipBody.h"

namespace Zelvan {

class ZV_NormalSellTipWndTemplate : public TipBody {
public:
    void loadUIFace() override;
};

}  // namespace Zelvan
