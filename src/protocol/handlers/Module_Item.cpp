/*
 * Hands item lists to the windows that show them, and news of super gifts to the activity strip in
 * town. Lists under "infos" or "npc_recycle_items" are taken out of the reply before they go on,
 * except that the lucky shop gets its reply whole.
 */
#include "protocol/Module_Item.h"

#include "UI/ContentTypes.h"
#include "engine/objects/Dictionary.h"
#include "protocol/MainScreen.h"
#include "protocol/Replies.h"
#include "scene/SceneAccess.h"
#include "scene/hud/ActivityStrip.h"

using namespace Zelvan;

int Module_Item::procGet_item_basical_infos(Dictionary* reply) {
    forwardReply(listOf(reply, "infos"), {{panel::propShop, reply::item::get_item_basical_infos_propShop}});
    return forwardReply(reply, {{panel::luckyShop, reply::item::get_item_basical_infos_luckyShop}});
}

int Module_Item::procGet_player_pack_item_list(Dictionary* reply) {
    // One list serves three windows, and each has a tag of its own to know the reply by.
    return forwardReply(listOf(reply, "infos"),
                        {{panel::roleBag, reply::item::get_player_pack_item_list_roleBag},
                         {panel::propShop, reply::item::get_player_pack_item_list_propShop},
                         {panel::changeAttackItem, reply::item::get_player_pack_item_list_changeAttackItem}});
}

int Module_Item::procGet_npc_recycle_item_list(Dictionary* reply) {
    return forwardReply(listOf(reply, "npc_recycle_items"),
                        {{panel::propShop, reply::item::get_npc_recycle_item_list}});
}

int Module_Item::procPlayer_get_super_gift(Dictionary* reply) {
    return tellStrip(townHud(), reply, takenGiftReply);
}

int Module_Item::procNotify_super_gift_items(Dictionary* push) {
    return tellStrip(townHud(), push, giftItemsReply);
}
