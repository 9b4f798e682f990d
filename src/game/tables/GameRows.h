// Items, roles, quests and fate stones by id. Rows are read once and shared: nobody changes them. An unknown id gives
// null or "".
#pragma once

#include "core/Names.h"

#include <string>

namespace engine {
class Dictionary;
}

namespace Zelvan {

Dictionary* itemRow(int id);
std::string itemName(int id);
float itemIconScale();  // of all item icons

Dictionary* roleRow(int roleId);   // "sign", "name", "job", "head"
std::string roleName(int roleId);  // the player's own role bears his name
Dictionary* questRow(int id);
std::string fateName(int id);

}  // namespace Zelvan
