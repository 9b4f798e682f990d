// Signing up for the server's own selection, with its rules and dates; outside its days, those of the tournament.
#pragma once

#include "game/contest/SignupWindow.h"

namespace Zelvan {

class ZV_UIWorldFactionWarSignup : public SignupWindow {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override { askForSelection(); }
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void event_apply() override;
    void event_link(Node* link) override;
    void async_handle_server_faction_war_get_race_step(Dictionary* reply);
    void async_handle_world_faction_war_get_race_step(Dictionary* reply);
    void async_handle_apply(Dictionary* reply);
    void showStatusAt(int step, bool signedUp);
    void askForSelection();
};

}  // namespace Zelvan
