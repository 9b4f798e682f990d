// What using an item of the bag does, by its kind: a request, or a window of its own.
#pragma once

#include "game/bag/Cells.h"
#include "network/PendingQueue.h"

namespace Zelvan {

struct Elixir {
    int type, itemId, playerRoleId;
};

class ItemUse {
public:
    void useGridItem(const ItemCell* cell, int playerRoleId);
    void useElixir(int gridId, const Elixir& elixir);
    void askElixirGain(const Elixir& elixir);

    Dictionary* async_handle_use(Dictionary* reply);               // the grids that have changed, or null
    std::optional<Elixir> async_handle_elixir(Dictionary* reply);  // the one that has been taken
    std::optional<Elixir> takeElixirOfGain() { return gains_.take(); }

private:
    void askToUse(const ItemCell* cell);

    // No reply names its item.
    PendingQueue<int> uses_;
    PendingQueue<Elixir> elixirs_, gains_;
};

}  // namespace Zelvan
