// Cells that hold an item: those of the bag, and the slots of a role. An item is a "pack_item_info" of the server.
#pragma once

#include "UI/drag/ZV_UIEasyDragDrop.h"

namespace Zelvan {

using ItemCell = ZV_UIEasyDragDrop;

// Adds an empty cell to the page, which gets ZVOnTouch and ZVOnDbTouch with the cell and this tag.
void addItemCell(ItemCell* cell, const Point& middle, float size, ZVUIBase* page, int touchTag);

// An item that the item table lacks leaves the cell as it is.
void showItem(ItemCell* cell, Dictionary* item);
void emptyCell(ItemCell* cell);
Dictionary* itemIn(const ItemCell* cell);  // null for an empty one; its "grid_id" may be that of an earlier place
Dictionary* rowIn(const ItemCell* cell);   // of the item table
short gridOf(const ItemCell* cell);        // in the bag, 1 to 100
short slotOf(const ItemCell* cell);        // on a role, 201 to 206

// The item's tip beside the cell. The data say what the tip needs beyond item and row.
void showItemTip(ItemCell* cell, Dictionary* data);
// False when a reply has put another item there since its tip was opened.
bool holdsItemOfTip(const ItemCell* cell);

// Pictures, data and all; the second cell pops.
void swapCells(ZV_UIEasyDragDrop* first, ZV_UIEasyDragDrop* second, bool animate = true);

// A move is shown as soon as its request has gone out, and taken back while its refusal is handled. What has been moved
// on by then is told anew, like everything in the open panels.
void swapAhead(ZV_UIEasyDragDrop* from, ZV_UIEasyDragDrop* to);
void takeSwapBack();
void countMove();  // for what else is shown ahead, as a sale

// For a list that is asked for anew, to take the place of all that the cells show. One that was asked for before the
// last move would take it back.
void noteAnew();    // with the request sent last
bool isAnew();      // the list at hand
bool isOutdated();  // one that is

}  // namespace Zelvan
