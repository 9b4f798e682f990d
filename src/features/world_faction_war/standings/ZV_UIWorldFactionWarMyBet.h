// The player's bets in the tournament, and what came of them.
#pragma once

#include "features/world_faction_war/standings/ListDialog.h"

namespace Zelvan {

class ZV_UIWorldFactionWarMyBet : public ListDialog {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void async_handle_get_player_bet(Dictionary* reply);
    ZVUIBase* betRow(Object* bet) const;
};

}  // namespace Zelvan
