/*
 * Finds rows of the item, role, quest and fate tables by id, and reads names out of them.
 */
#include "game/tables/GameRows.h"

#include "core/Tables.h"
#include "core/Values.h"
#include "core/WorldKeys.h"

namespace Zelvan {

namespace {
constexpr int itemWithIconScale = 7;
}

Dictionary* itemRow(int id) {
    return rowById("item", "item", id);
}

std::string itemName(int id) {
    return textOf(itemRow(id), "name");
}

float itemIconScale() {
    // One item's row sets the scale for all icons; a scale that isn't above 0 is replaced by 1.
    const float scale = numOf<float>(itemRow(itemWithIconScale), "scale");
    return scale > 0 ? scale : 1;
}

Dictionary* roleRow(int roleId) {
    Dictionary* const roles = worldDict(key::map_roles);  // since the login
    // The choice is between whole tables: a role that the world's table lacks isn't looked up in
    // the file.
    return dictOf(roles ? roles : gameTable("map_角色.plist"), std::to_string(roleId));
}

std::string roleName(int roleId) {
    return roleId == worldNum(key::player_main_role_id) ? worldText(key::player_nickname)
                                                        : textOf(roleRow(roleId), "name");
}

Dictionary* questRow(int id) {
    return rowById("quest", "quest", id);
}

std::string fateName(int id) {
    return textOf(tableRow("map_fate.plist", id), "name");
}

}  // namespace Zelvan
