// The player's fights in the knockout by which his server chooses its team. It asks for nothing itself.
#pragma once

#include "game/contest/StandingsWindow.h"

namespace Zelvan {

class ZV_UIWorldFactionWarMyStandings : public StandingsWindow {
public:
    void loadUIFace() override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void event_eliminate_report(int reportId) override;
    void async_handle_get_standings(Dictionary* reply);
    void async_handle_get_player_war_report(Dictionary* reply);
};

}  // namespace Zelvan
