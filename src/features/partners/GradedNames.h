// Stunts and powers carry their grade in their names: "镇魂3级". Icons and labels are named without it.
#pragma once

#include "core/Names.h"

#include <string>

namespace engine {
class Dictionary;
}

namespace Zelvan {

enum class Strip {
    secondGrade,    // every "2级"
    everyGrade,     // every number with its "级"
    lastGrade,      // only one at the end
    fromFirstDigit  // and all that follows
};
std::string stripLevel(const std::string& name, Strip mode);

// What the pictures of a table's row are called after: its "origin_name", else its "name".
std::string originName(Dictionary* row);

}  // namespace Zelvan
