// The result of a game of the tournament, shown when its replay has ended.
#pragma once

#include "battle/tournament/MatchResultWindow.h"

namespace Zelvan {

class ZV_UIWorldFactionWarResult : public MatchResultWindow {
public:
    ZV_UIWorldFactionWarResult();

    void handle_world_faction_war_report(Dictionary* reply);

private:
    void set_faction(bool isWinner, Object* side);
};

}  // namespace Zelvan
