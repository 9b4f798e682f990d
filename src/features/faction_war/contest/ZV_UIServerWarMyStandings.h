// The player's record in the server contest. Whoever opens it asks for the knockout's games or for all pairings.
#pragma once

#include "UI/panels/AsksServer.h"
#include "game/contest/StandingsWindow.h"

namespace Zelvan {

class ZV_UIServerWarMyStandings : public StandingsWindow, public AsksServer {
public:
    void loadUIFace() override;
    void askServer() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void event_eliminate_report(int reportId) override;
    void event_multi_report(Object* pairing);
    void async_handle_get_standings(Dictionary* reply);
    void async_handle_get_race_standings(Dictionary* reply);

    int raceType_ = 0;
};

}  // namespace Zelvan
