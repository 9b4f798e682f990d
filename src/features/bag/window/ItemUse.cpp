#include "features/bag/window/ItemUse.h"

#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/FunctionIds.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/objects/Dictionary.h"
#include "features/bag/BagPanels.h"
#include "features/bag/gilding/ZV_UIOilUse.h"
#include "game/items/ItemTypes.h"
#include "game/tables/GameRows.h"
#include "game/tips/ZV_NormalTipWndTemplate.h"
#include "protocol/Module_Item.h"
#include "protocol/Module_Red_envelopes.h"
#include "protocol/Requests.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int done = 0;

// The kinds about which the client knows nothing but that the server can use them.
constexpr int usedByServer[] = {itemType::consumable,
                                itemType::giftPack,
                                itemType::levelGiftPack,
                                itemType::eventGiftPack,
                                12000,
                                13000,
                                16000,
                                19000,
                                21000};

void askToUse(const ItemCell* cell) {
    if (Module_Item::_instance()->sendPlayer_use_grid_item(box(gridOf(cell))))
        noteWithRequest("item_id", memberOf(rowIn(cell), "id"));
}

void pushWindow(int type, Dictionary* data) {
    pushPanel(type, ZV_DLG_INFO::with(data));
}

// Of gift packs only those of a level tell what was in them.
std::string successText(Dictionary* row) {
    switch (numOf(row, "type_id")) {
        case itemType::levelGiftPack: return ZV_NormalTipWndTemplate::parse_info(textOf(row, "description"));
        case itemType::giftPack:
        case itemType::eventGiftPack: return "";
        default: return "使用成功";
    }
}
}  // namespace

void useGridItem(const ItemCell* cell, int playerRoleId) {
    if (!itemIn(cell)) return;
    const int type = numOf(rowIn(cell), "type_id"), itemId = numOf(rowIn(cell), "id");
    const int playerItemId = numOf(itemIn(cell), "player_item_id");
    if (std::ranges::count(usedByServer, type) > 0) return askToUse(cell);

    switch (type) {
        case itemType::mount: return isFunctionOpen(function::mounts) ? askToUse(cell) : showHint("坐骑通关京城后开启");
        case itemType::pet:
            askToUse(cell);
            Module_Red_envelopes::_instance()->sendGet_players_pet_info(boxedList({worldNum(key::main_player_id)}));
            return;
        case itemType::elixirReel:
        case itemType::equipmentReel:
            return pushWindow(panel::itemFactureReel, record({{"reel_id", box(itemId)},
                                                              {"player_reel_item_id", box(playerItemId)},
                                                              {"reel_type_id", box(type)},
                                                              {"player_role_job_id", box(0)}}));
        case itemType::strengthElixir:
        case itemType::stuntElixir:
        case itemType::magicElixir: return useElixir(gridOf(cell), itemId, playerRoleId);
        case itemType::reforgeStone:
            return pushWindow(panel::changeAttackItem, record({{"player_item_id", box(playerItemId)}}));
        case itemType::goldOil:
            if (auto* window = pushPanel<ZV_UIOilUse>(panel::oilUse)) window->set_gold_oil(itemId, playerItemId);
    }
}

void useElixir(int gridId, int itemId, int playerRoleId) {
    if (Module_Item::_instance()->sendPlayer_use_grid_elixir(box(gridId), box(playerRoleId)))
        noteWithRequest("item_id", box(itemId));
}

Dictionary* async_handle_use(Dictionary* reply) {
    Dictionary* row = itemRow(numOf(asked(), "item_id"));
    const int result = showResult(reply, {{9, "等级不够，无法打开"},
                                          {11, "背包格子是空的"},
                                          {20, "物品不能使用"},
                                          {21, "背包已满"},
                                          {22, "职业不匹配"},
                                          {23, "正在阵营战中"},
                                          {24, "正在帮派战中"},
                                          {25, "正在群英战中"},
                                          {26, "命格背包满"},
                                          {27, "灵件背包满"}});
    if (result != done) return nullptr;
    if (const std::string text = successText(row); !text.empty()) showHint(text, successIcon);
    return dictOf(reply, "from_grids_list");
}

}  // namespace Zelvan
