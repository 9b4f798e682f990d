// The tabs of the chat window. Which there are depends on the open functions and on whether the player has a faction.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"

namespace Zelvan {

class ZV_UIChat;

class ZV_UIChatNavBar : public ZV_UITopNavBarEx {
public:
    explicit ZV_UIChatNavBar(ZV_UIChat& window) : window_(window) {}

    // As a touch on that tab. False when there is none, or it is chosen already.
    bool event_channel_world();
    bool event_channel_friend();
    bool event_channel_faction();
    void async_handle_navbar_my_faction_info(Dictionary* reply);

    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void onTouchClose(void*) override;

private:
    void buildTabs(bool withFriends, bool withFaction);
    ZVButton* build_channel(const char* caption, int tag);
    bool choose(ZVButton* tab);
    void delay_show_world_channel();

    ZV_UIChat& window_;                                                            // the parent
    ZVButton *worldTab_ = nullptr, *friendTab_ = nullptr, *factionTab_ = nullptr;  // children
    ZVButton* chosen_ = nullptr;
};

}  // namespace Zelvan
