// Where a block of text ends: the place of a cursor. Any thread.
#pragma once

#include "engine/geometry/Point.h"

namespace engine {

struct TextItem;

// Behind the last letter, at half the height of its line; from the lower left of the item's picture.
Point endOfText(const TextItem& item);

}  // namespace engine
