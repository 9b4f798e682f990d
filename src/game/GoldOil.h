// Gold oils: items that gild a piece of equipment, which then grows faster. An oil's id is its item id.
#pragma once

#include "core/Names.h"

#include <string>

namespace engine {
class Dictionary;
}

namespace Zelvan::GoldOil {

// {"name", "item_lv", "oil_lv", "get_state_point"} by oil id; null without the table.
Dictionary* kinds();
Dictionary* kindOf(int goldOilId);

int oil_lv_by_id(int goldOilId);         // 0 for an unknown oil
std::string star_text_by_lv(int level);  // 三星

// What the oil adds to the growth a level ("item_attack_up", …) on a piece of that item type: a copy, or null. The job
// counts for weapons only.
Dictionary* oil_attr(int goldOilId, int typeId, int jobId);

}  // namespace Zelvan::GoldOil
