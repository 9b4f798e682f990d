// Moves, swaps and sales of souls. They are shown at once and wait here for their replies, which name nothing and so
// go by order: pack and weapons share the one queue.
#pragma once

#include "features/fate/souls/SoulCell.h"

#include <deque>
#include <optional>

namespace Zelvan {

class SoulMoves {
public:
    // A cell that waits takes part in nothing else: a refusal could not be undone otherwise.
    bool isWaiting(const SoulCell* cell) const;
    void forget() { waiting_.clear(); }

    // `weapon` is the player_item_id of whichever of the two is a socket.
    void move(SoulCell* source, SoulCell* target, int weapon);
    void sell(SoulCell* cell);  // hidden by now; it comes back with the answer

    void soulSwapedOrMovedHandler(Dictionary* reply);
    void sellSoulHandler(Dictionary* reply);

private:
    struct Operation {
        Ref<SoulCell> source, target;  // a sale has no target
    };
    std::optional<Operation> take(bool isSale);

    std::deque<Operation> waiting_;
};

}  // namespace Zelvan
