/*
 * Stores the tower key figure and the soul stone count in the world, and hands an item's details
 * to the windows.
 */
#include "protocol/Module_Seal_soul.h"

#include "UI/ContentTypes.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "protocol/Replies.h"

using namespace Zelvan;

int Module_Seal_soul::procGet_tower_key(Dictionary* reply) {
    world()->set(box(numOf(reply, "tower_key")), key::tower_key);
    return 1;
}

int Module_Seal_soul::procDay_stone_count(Dictionary* reply) {
    world()->set(box(numOf(reply, "count")), key::soul_stone_count);
    return 1;
}

int Module_Seal_soul::procGet_item_info_by_player_item_id(Dictionary* reply) {
    constexpr int tag = reply::seal_soul::get_item_info_by_player_item_id;
    // The soul window gets the whole reply, while the tip window gets just the player_soul list
    // from it, under the same tag.
    forwardReply(reply, {{panel::soulPlane, tag}});
    return forwardReply(listOf(reply, "player_soul"), {{panel::tipWindows, tag, panel::eqTipWndTemplate}});
}
