// What the lantern of the festival gives, in words. Its window and the banner both tell it.
#pragma once

#include "core/Names.h"

#include <string>

namespace engine {
class Dictionary;
}

namespace Zelvan {

// Of "type", "award_id" and "count": "获得了铜钱x5000".
std::string parse_award_info(Dictionary* award);

}  // namespace Zelvan
