// Names that other players have chosen, made fit for a row or a banner.
#pragma once

#include "core/Values.h"
#include "game/ZVCommonFunctions.h"

#include <algorithm>
#include <string>

namespace Zelvan {

// On one line, and cut where no real name ends.
inline std::string shownName(Object* record, const char* key) {
    constexpr int longest = 48;
    std::string name = ZVCommonFunctions::shorten_text(textOf(record, key), longest);
    std::ranges::replace_if(
        name, [](unsigned char byte) { return byte < ' '; }, ' ');
    return name;
}

}  // namespace Zelvan
