// The player's bets in the server contest, as the cup knows them when this window opens.
#pragma once

#include "core/Values.h"
#include "game/contest/ContestWindow.h"

namespace Zelvan {

class ZV_UIServerWarMyBet : public ContestWindow {
public:
    void config() override;
    void loadUIFace() override;

private:
    void handle_player_bet(ZVScroll* list);
    ZVUIBase* rowOf(Object* bet) const;
    void addSummary(const std::vector<Entry>& bets);
};

}  // namespace Zelvan
