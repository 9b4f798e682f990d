// The tip of a piece of equipment that a shop offers. Its data: "info", with "base_info" (the offer) and "db_info"
// (the item's row).
#pragma once

#include "game/tips/EquipmentTip.h"

namespace Zelvan {

class ZV_EQTipSellTipWndTemplate : public EquipmentTip {
public:
    void loadUIFace() override;

private:
    void showEQInfos();
};

}  // namespace Zelvan
