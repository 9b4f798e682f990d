// The dark board of a text that lies over other texts. It is there before the words when they fade in, and longer.
#pragma once

#include "core/Names.h"
#include "engine/geometry/Size.h"

namespace engine {
class Sprite;
}

namespace Zelvan {

// From the text's own draw, before the words.
void drawBoard(const Sprite& text, const Size& margin);

}  // namespace Zelvan
