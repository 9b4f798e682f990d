// The reel window: makes what a reel from the bag describes, from materials or at once for ingots.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_UIItemFactureReelContent;

class ZV_UIItemFactureReel : public ZVWindows {
public:
    void refresh();  // asks for the recipe; until it comes nothing can be made, nor paid for

    void config() override;
    // "reel_id", "reel_type_id", "player_reel_item_id", "player_role_job_id"; for a reel that is used on a worn piece
    // also that piece's "player_eq_item_id" and "need_eq_item_id".
    void setDialogInfo(ZV_DLG_INFO* info) override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void hideButtons();
    void setMakeButton(bool canMake);
    void onTouchMake(int makeType);
    void async_handle_recipe(Dictionary* reply);
    void async_handle_made(Dictionary* reply);

    int reelId_ = 0, playerReelId_ = 0, jobId_ = 0, ingots_ = 0;
    int wornPieceId_ = 0;      // 0: the reel is used by itself
    bool keepsLevel_ = false;  // what the price is for

    // Children.
    ZV_UIItemFactureReelContent* content_ = nullptr;
    ZVButton *cannotMake_ = nullptr, *make_ = nullptr, *makeAtOnce_ = nullptr;
};

}  // namespace Zelvan
