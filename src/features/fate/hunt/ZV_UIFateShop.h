// The inn where hunters are hired to find fate stones. What they found waits in a strip above them, to be picked up or
// sold.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "features/fate/stones/FateTables.h"

namespace Zelvan {

class ZVButton;
class ZVCheckBox;
class ZVLeftProArea;
class ZV_UIFateCell;
class ZV_UIFateNPC;

class ZV_UIFateShop : public ZVContentPlaneBase, public AsksServer {
public:
    ZV_UIFateShop();
    ~ZV_UIFateShop() override;

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void askServer() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;
    void onExit() override;

private:
    enum Touched {
        huntAllTouched = 1,
        pickUpAllTouched,
        sellAllTouched,
        bagTouched,
        closeTouched,
        hunterTouched,
        stoneTouched,
        autoMixTouched
    };
    enum Hunter { firstHunter = 1, lastHunter = 5 };
    using Cells = std::vector<ZV_UIFateCell*>;

    void buildBg();
    void buildFunc();
    void addHunters();
    void addOneKeyButtons(float x, float y);
    ZVUIBase* addAutoMix(float y);
    void borrowMoneyBar();
    static void event_openbag();
    void event_auto_mix();
    void block_auto_mix();
    void setAutoMix(bool on);

    // The strip (ZV_UIFateShop_strip.cpp).
    static void askForFinds();
    void addTempFate(int tempId, int kind);
    ZV_UIFateCell* tempFate(int tempId) const;
    Cells tempFatesWhere(bool (*test)(const ZV_UIFateCell*)) const;
    void reorderTempFate();
    void event_fate(ZV_UIFateCell* cell);
    void event_onekey_pickup();
    void event_onekey_sale();
    void pickUp(Cells cells);
    void sell(const Cells& cells);
    void showSaleAnimate(const ZV_UIFateCell* cell);
    void showPickupAnimate(ZV_UIFateCell* cell, float delay);
    void async_handle_get_temp_fate(Dictionary* reply);
    void async_handle_pickup_fate(Dictionary* reply);

    // The hunters (ZV_UIFateShop_hunters.cpp).
    static bool enable_one_key_fate();
    ZV_UIFateNPC* hunter(int id) const;
    void setCurNPC();
    void event_npc(ZV_UIFateNPC* npc);
    void event_onekey_fate();
    bool isHuntingOn() const;  // with one key; not after an answer that never came
    static void hire(int id);
    void huntOn();
    void offerSummon(ZV_UIFateNPC* npc);
    bool takeFind(int hired, Dictionary* reply);
    void showAppointAnimate(const ZV_UIFateNPC* hired, int fateId, int met);
    void async_handle_get_fate_npc(Dictionary* reply);
    void async_handle_appoint_fate_npc(Dictionary* reply);
    void async_handle_buy_fate_npc(Dictionary* reply);

    FateTables tables_;
    ZVButton* openBagButton_ = nullptr;  // children
    ZVCheckBox* autoMixCheckBox_ = nullptr;
    Cells tempFateCells_;
    std::vector<ZV_UIFateNPC*> npcButtons_;
    const Ref<ZVUIBase> npcBubble_;
    Ref<ZVLeftProArea> moneyBar_;  // the head-up display's
    bool autoMixOn_ = false, isOneKeyFate_ = false;
    int curNpcId_ = firstHunter;
};

}  // namespace Zelvan
