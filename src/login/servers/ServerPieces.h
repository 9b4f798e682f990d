// What the lists of servers and roles are put together from.
#pragma once

#include "core/Names.h"

#include <string>

namespace Zelvan {

class ZVContentPlaneBase;

// Both lists stand in the same three columns.
namespace serverGrid {
inline constexpr int columns = 3;
inline constexpr float width = 880, columnWidth = width / columns, rowHeight = 64;
inline constexpr float columnMiddle(int place) {
    return columnWidth / 2 + float(place % columns) * columnWidth;
}
inline constexpr int rowsFor(int places) {
    return (places + columns - 1) / columns;
}
}  // namespace serverGrid

// A heading between two rules.
ZVContentPlaneBase* createTitleWithText(const std::string& text, float width, float height);

}  // namespace Zelvan
