#include "features/activities/newyear/GiftAwards.h"

#include "core/Values.h"
#include "game/tables/GameRows.h"

#include <algorithm>

namespace Zelvan {

namespace {
enum Kind { fame = 4, copper, skill, item, fateStone, ingots, stamina, rareItem, statePoints, smallGift };
constexpr int notableItems[] = {390, 406, 424, 452, 475, 501, 1197}, notableFates[] = {35, 44, 52};
}  // namespace

GiftAward giftAward(FestivalGift gift, Object* award) {
    const int count = numOf(award, "count"), id = numOf(award, "award_id");
    const bool isBig = gift == FestivalGift::big;
    switch (numOf(award, "type")) {
        case fame: return {"声望", count > (isBig ? 687 : 87)};
        case copper: return {"铜钱", count > 659999};
        case skill: return {"阅历", !isBig && count > 1599};
        case item: return {itemName(id), std::ranges::count(notableItems, id) > 0};
        case fateStone: return {fateName(id), std::ranges::count(notableFates, id) > 0};
        case ingots: return {"元宝", true};
        case stamina: return {"体力", isBig && count > 59};
        case rareItem: return {itemName(id), true};
        case statePoints: return {"境界点", isBig && count > 59};
        case smallGift: return {"圣诞礼物", true};
        default: return {};
    }
}

}  // namespace Zelvan
