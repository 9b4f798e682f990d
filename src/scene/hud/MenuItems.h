// What the menu bar offers: where each item stands, what it looks like and where it leads.
#pragma once

#include <string>

namespace Zelvan {

// The id of a game function (core/FunctionIds.h), or one of these.
using e_QNTMenuItemType = int;
namespace menuItem {
inline constexpr int role = -1, bag = -2, quests = -3, system = -4, dragonball = 99999;
}

// The row runs from left to right, the column from top to bottom. -1: the item gets no button.
int getOrderIdByType(e_QNTMenuItemType type);
bool standsInColumn(e_QNTMenuItemType type);
// A picture of "ui_menu"; "" when the item has none.
std::string getMenuResName(e_QNTMenuItemType type, bool halo);

void openMenuItem(e_QNTMenuItemType type);

}  // namespace Zelvan
