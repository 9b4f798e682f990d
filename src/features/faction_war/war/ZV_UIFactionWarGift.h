// The gift packs that a faction has won in the war: its master chooses a member for each, and hands them out.
#pragma once

#include "UI/panels/ZVWindows.h"

#include <array>
#include <map>

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIFactionWarGift : public ZVWindows {
public:
    // For the picker. False when the member can't have that slot, as when he has another.
    bool select_player(int playerId, int slot);

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    struct Slot {
        int playerId = 0;
        // Children.
        Label* gift = nullptr;
        ZVButton* button = nullptr;
        ZVUIBase* head = nullptr;
        ZV_UITextSprite* text = nullptr;
    };

    void addSlot(int index);
    void showMember(Slot& slot, Object* member);
    std::vector<int> chosen() const;
    std::vector<Object*> unchosen() const;  // the highest level first

    void event_player(int slot);
    void event_ok();

    void async_handle_get_faction_war_gift_detail(Dictionary* reply);
    void async_handle_give_faction_war_gift(Dictionary* reply);

    std::array<Slot, 3> slots_;
    std::map<int, Ref<Object>> candidates_;  // by player id
    int gifts_ = 0;
};

}  // namespace Zelvan
