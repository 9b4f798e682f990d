// The front of the item database: records, names, colours, and the lines that tell about an item.
#pragma once

#include "core/Names.h"
#include "engine/geometry/Color3.h"
#include "engine/objects/Array.h"
#include "game/items/ZVGoodsDisplayInfo.h"
#include "game/items/ZVGoodsInfo.h"

#include <string>

namespace Zelvan {

class ZVGoodsConfig : public Object {
public:
    static ZVGoodsConfig* _instance();

    // A record of the caller's own, autoreleased; null for an unknown item. To read only, itemRow
    // (game/tables/GameRows.h).
    static ZVGoodsInfo* getInfoByItemId(int itemId);

    static bool itemIsEquip(int typeId);
    static Color3 itemColorByQuality(int quality);

    // "" for a number that has no name.
    static std::string levelStringByLevel(int upgradeLevel);
    static std::string jobNameById(int job);

    // Autoreleased lists of ZVGoodsDisplayInfo; null for an unknown item, or one about which there is nothing to tell.
    static Array* itemDisplayInfo(int itemId, int upgradeLevel);
    static Array* descriptionDisplayInfo(int itemId);
    static Array* reelDisplayInfo(int itemId);
    static Array* wareReelDisplayInfo(int itemId);
    // What the piece adds in combat, and who may wear it. Never null.
    static Array* equipDisplayInfo(int itemId, int upgradeLevel, int goldOilId, int jobId);

    // Unused.
    static bool itemCanSale(int typeId);
    static std::string equipTypeName(int slot);
};

}  // namespace Zelvan
