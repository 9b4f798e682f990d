// The kinds of dragonballs. The server only tells a ball's kind; all else about it stands here. Main thread.
#pragma once

#include "core/Names.h"

#include <string_view>

namespace engine {
class Dictionary;
}

namespace Zelvan::DragonballTable {

// By id: "name", "quality_id", "effect_id", "price", "green_count" to "gold_count", and, by level, "effect", "exp" and
// "cost". Read once; empty without its file.
Dictionary* map_dragonball_info();
Dictionary* kindOf(int dragonballId);  // or null

// That table from the file's kinds, whose "level_3", "3_exp" and "3_costs" go into the sub-tables. Autoreleased.
Dictionary* regrouped(Dictionary* kinds);

int getNumberFromString(std::string_view text);  // all its digits as one number

}  // namespace Zelvan::DragonballTable
