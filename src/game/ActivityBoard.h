// The board of the day's activities, as those see it who change what it lists.
#pragma once

#include "core/Names.h"

namespace engine {
class Dictionary;
}

namespace Zelvan {

inline constexpr int boardRowChanged = 404;  // the tag under which the board gets such news

// News for one row, which "type" names. Nothing happens while the board is closed.
void tellActivityBoard(Dictionary* row);

}  // namespace Zelvan
