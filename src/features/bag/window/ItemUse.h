// What using an item of the bag does, by its kind: a request, or a window of its own.
#pragma once

#include "game/bag/Cells.h"

namespace Zelvan {

void useGridItem(const ItemCell* cell, int playerRoleId);
void useElixir(int gridId, int itemId, int playerRoleId);

Dictionary* async_handle_use(Dictionary* reply);  // the grids that have changed, or null

}  // namespace Zelvan
