// The tip of a piece of equipment that the player owns, with the buttons that act on it (game/items/BagActions.h).
// Its data: "item_info" (the piece), "item_info_db" (its row), "player_role_job_id"; "is_wear" with "eq_position", or
// "grid_id" with "in_role_bag".
#pragma once

#include "UI/panels/AsksServer.h"
#include "game/tips/EquipmentTip.h"

namespace Zelvan {

class ZV_EQTipWndTemplate : public EquipmentTip, public AsksServer {
public:
    void loadUIFace() override;
    void askServer() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* souls, int tag) override;

private:
    void showEQInfos(std::vector<std::string> soulLines);
    void addButtons(float top);
    void onEQSell(short gridId);
    void onEQRemove(short slot);
    void onEQWear(short gridId);
    void onEQDrop(short gridId);
};

}  // namespace Zelvan
