// The top bar of the mission panel. For hero missions it also sweeps them all and buys another go.
#pragma once

#include "UI/Layers.h"
#include "features/story/missions/StaminaNavBar.h"

namespace Zelvan {

class ZV_UIMissionNavBar : public StaminaNavBar {
public:
    static ZV_UIMissionNavBar* object();

    void async_handle_custom_mission_type(bool hero);  // a list has come

    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void addHeroButton(const char* caption, const char* frame, const char* pressedFrame, int tag);
    void event_buy_power();
    static void block_event_buy_power();
    static void event_practice();
    static void block_event_practice();
    static void event_refresh();

    // Of this panel: a question may lie on top when the hero buttons are made.
    bool hasHeroButtons_ = false;
};

}  // namespace Zelvan
