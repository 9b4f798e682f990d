// What NPCs do besides quests: shops, the inn, fate hunting. Their rows have negative ids.
#pragma once

#include "core/Names.h"

#include <string>
#include <vector>

namespace engine {
class Dictionary;
}

namespace Zelvan {

struct NpcService {
    int id;
    std::string title;
};

// By the "origin_name" and "shop_name" of the NPC's role file.
std::vector<NpcService> servicesOf(Dictionary* npcFile, int town);

bool isService(int rowId);
// In place of the NPC's window, unless the player may not use it yet. The shop finds "npc_name", "npc_id" and
// "is_card_shop" in its open info; the merchants of lucky goods and of souls get the property "town_npc_id".
void openService(int rowId, int npcId, const std::string& npcName);

}  // namespace Zelvan
