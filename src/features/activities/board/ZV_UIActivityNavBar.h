// The top bar of the activity board: the tabs that the player may choose, with sparks where something waits.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"

namespace Zelvan {

class ZV_UIActivityNavBar : public ZV_UITopNavBarEx {
public:
    enum Tab { worldTab, factionTab, assistantTab, festivalTab, tabCount };

    ZV_UIActivityNavBar();
    static ZV_UIActivityNavBar* object();

    void refresh_particle();  // as the strip of entrances has it
    int getIsRedEnvelopeOn() const { return redEnvelopeStatus_; }
    void setIsRedEnvelopeOn(int status) { redEnvelopeStatus_ = status; }

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void onTouchClose(void*) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void showTabs(bool inFaction);
    void set_particle(Tab tab, bool on);
    void event_button(int index);
    void async_handle_navbar_my_faction_info(Dictionary* reply);
    void async_handle_is_red_envelope_on(Dictionary* reply);

    std::vector<ZVButton*> tabs_;  // children
    int selected_ = worldTab;
    int redEnvelopeStatus_ = 0;
};

}  // namespace Zelvan
