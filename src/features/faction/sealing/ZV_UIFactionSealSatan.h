// Sealing the demon takes seven: members join one by one, and may hire immortals for the places that stay empty.
#pragma once

#include "UI/panels/ZVWindows.h"

#include <array>

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIFactionSealSatan : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void onCloseWindows(Object* data) override;
    void cleanUp() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    struct Place {
        bool isFree = false;  // not before the first list
        // Children.
        ZVButton *icon = nullptr, *join = nullptr, *call = nullptr;
        ZV_UITextSprite* name = nullptr;
    };

    void addPlace(int index);
    void showMember(Place& place, Object* member);  // null: nobody
    void refresh_button(int members);

    void event_icon(int index);
    void event_join();
    void event_call();

    void add_member_list(Dictionary* list);
    void async_handle_seal_satan_call_npc(Dictionary* reply);
    void async_handle_join_seal_satan(Dictionary* reply);
    void async_handle_seal_satan_award_notify(Dictionary* push);

    std::array<Place, 7> places_;
    bool hasJoined_ = false;
    ZV_UITextSprite* description_ = nullptr;  // child
};

}  // namespace Zelvan
