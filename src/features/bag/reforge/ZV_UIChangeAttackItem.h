// The reforge window: with a stone from the bag, one of the player's weapons becomes another that the server offers.
#pragma once

#include "UI/panels/ZVWindows.h"
#include "features/bag/reforge/SourceAttackItemInfo.h"

#include <vector>

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIChangeAttackItem : public ZVWindows {
public:
    // From the pickers, which these close.
    void onSourceItemChanged(SourceAttackItemInfo* weapon);
    void onTargetItemChanged(AttackItemInfo* weapon);

    void config() override;
    void setDialogInfo(ZV_DLG_INFO* info) override;  // "player_item_id": the stone
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    using Sources = std::vector<Ref<SourceAttackItemInfo>>;
    struct Wearer {
        Ref<Dictionary> role;
        Sources weapons;
    };
    struct Slot {
        ZVButton* button = nullptr;
        ZVUIBase* icon = nullptr;
        ZV_UITextSprite* text = nullptr;

        void show(const AttackItemInfo* weapon) const;  // null: none
    };
    enum class Stage { choosing, reforged, done };

    Slot addSlot(const char* caption, float aside, float offset, int tag);
    static Sources processPackItemList(Dictionary* list, Dictionary* wearer);
    void fillPickers();  // those that are open
    void takeOverSource(const Sources& all);
    void setSource(SourceAttackItemInfo* weapon);

    void convertItemFun();
    void convertableItemFun();
    void confirmConvert();

    void async_handle_roles(Dictionary* roles);
    void async_handle_worn(Dictionary* reply);
    void async_handle_targets(Dictionary* reply);
    void async_handle_result(Dictionary* reply);

    void showItemChangedSpecialEffect();
    void flyToTarget();
    void arrive();
    void finish();

    int stoneId_ = 0;
    Stage stage_ = Stage::choosing;
    Sources inBag_;
    std::vector<Wearer> wearers_;
    Ref<SourceAttackItemInfo> source_;
    Ref<AttackItemInfo> target_;

    ZVContentPlaneBase* plane_ = nullptr;  // child, with all that follows
    Slot sourceSlot_, targetSlot_;
    ZVButton* confirm_ = nullptr;
    Label* hint_ = nullptr;
};

}  // namespace Zelvan
