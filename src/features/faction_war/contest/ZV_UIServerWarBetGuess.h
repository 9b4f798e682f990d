// A bet on one player of a pairing in the cup.
#pragma once

#include "game/contest/BetWindow.h"

namespace Zelvan {

class ZV_UIServerWarBetGuess : public BetWindow {
public:
    void set_role_id(int leftPlayerId, int rightPlayerId, int step);  // nothing unless the cup knows both

    void config() override;
    void loadUIFace() override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void addCard(Side side, float x);
    void set_role(Side side, Dictionary* player);
    void block_send_bet(const Match& match, int playerId, int coin) override;
    void async_handle_bet(Dictionary* reply);

    struct Card {
        Label *name = nullptr, *level = nullptr, *power = nullptr;  // children
    };
    std::array<Card, 2> cards_;
};

}  // namespace Zelvan
