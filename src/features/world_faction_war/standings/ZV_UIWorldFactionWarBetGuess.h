// A bet on one faction of the tournament's coming pairing. The tournament panel opens and fills it.
#pragma once

#include "features/world_faction_war/TournamentState.h"
#include "game/contest/BetWindow.h"

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIWorldFactionWarBetGuess : public BetWindow {
public:
    // Null: not known.
    void set_cup_faction_info(const TournamentFaction* leftFaction, const TournamentFaction* rightFaction, int step,
                              int team);
    void set_can_bet_list(const std::vector<int>& coins);  // the three lowest are offered

    void config() override;
    void loadUIFace() override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void addCard(Side side, float x);
    void set_faction(Side side, const TournamentFaction& faction);
    void block_send_bet(const Match& match, int applyId, int coin) override;
    void async_handle_bet(Dictionary* reply);

    std::array<ZV_UITextSprite*, 2> cards_{};  // children
};

}  // namespace Zelvan
