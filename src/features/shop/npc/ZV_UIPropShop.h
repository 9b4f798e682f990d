// The shop of a town's merchant: his goods and what can be bought back on the left, the player's bag on the right.
// Its open info may have "npc_id", "npc_name" and "is_card_shop".
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "game/items/BagActions.h"

namespace Zelvan {

class BagView;
class ZV_UIPropShopMainContent;
class ZV_UIPropShopTopBar;

class ZV_UIPropShop : public ZVContentPlaneBase, public ItemBuyer, public AsksServer {
public:
    ZV_UIPropShop();
    ~ZV_UIPropShop() override;

    // There, goods that name a card item are paid with it.
    bool getIsCardShop() const { return isCardShop_; }

    // None of them asks the player first.
    void playerBuyNPCItem(int itemId, bool forIngots);
    void playerBuyBackItem(int recycleId);
    void playerSellItem(short gridId) override;

    void config() override;
    void setDialogInfo(ZV_DLG_INFO* info) override;
    void appearDidFinish() override;
    void askServer() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void addBag();
    void askForGoods();
    void playerBuyNPCItemHandler(Dictionary* reply);
    void playerSellItemHandler(Dictionary* reply);
    void playerBuyBackItemHandler(Dictionary* reply);

    ZV_UIPropShopTopBar* topBar_;      // child
    ZV_UIPropShopMainContent* goods_;  // child
    Ref<BagView> bag_;
    int npcId_ = 0;
    bool isCardShop_ = false;
};

}  // namespace Zelvan
