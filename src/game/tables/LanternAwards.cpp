/*
 * Joins a fixed opening, the name that belongs to the award's type, and the count into one
 * sentence.
 */
#include "game/tables/LanternAwards.h"

#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "game/tables/GameRows.h"

namespace Zelvan {

namespace {
// Most awards have two numbers.
std::string awardName(int type, int id) {
    // The id matters only for types 1, 2 and 12; an unknown type adds no name.
    if (type == 0 || type == 11) return "铜钱";
    if (type == 1) return "物品 " + itemName(id);
    if (type == 2 || type == 12) return "命格 " + fateName(id);
    if (type == 3 || type == 10) return "境界点";
    if (type == 4 || type == 13) return "仙令";
    if (type == 5 || type == 14) return "武魂";
    return "";
}
}  // namespace

std::string parse_award_info(Dictionary* award) {
    const int count = numOf(award, "count");
    // A count of 5 adds "x5"; 1 or less adds nothing.
    const std::string times = count > 1 ? formatText("x%d", count) : "";
    return "获得了" + awardName(numOf(award, "type"), numOf(award, "award_id")) + times;
}

}  // namespace Zelvan
