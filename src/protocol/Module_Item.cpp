#include "protocol/Module_Item.h"

#include "UI/ContentTypes.h"
#include "features/activities/ZV_UIActivityArea.h"
#include "protocol/MainScreen.h"
#include "protocol/Replies.h"
#include "scene/SceneAccess.h"

using namespace Zelvan;

int Module_Item::procGet_item_basical_infos(Dictionary* reply) {
    forwardReply(listOf(reply, "infos"), {{panel::propShop, 113}});
    return forwardReply(reply, {{panel::luckyShop, 275}});
}

int Module_Item::procGet_player_pack_item_list(Dictionary* reply) {
    return forwardReply(listOf(reply, "infos"),
                        {{panel::roleBag, 33}, {panel::propShop, 112}, {panel::changeAttackItem, 368}});
}

int Module_Item::procGet_npc_recycle_item_list(Dictionary* reply) {
    return forwardReply(listOf(reply, "npc_recycle_items"), {{panel::propShop, 111}});
}

int Module_Item::procPlayer_get_super_gift(Dictionary* reply) {
    return tellStrip(townHud(), reply, takenGiftReply);
}

int Module_Item::procNotify_super_gift_items(Dictionary* push) {
    return tellStrip(townHud(), push, giftItemsReply);
}
