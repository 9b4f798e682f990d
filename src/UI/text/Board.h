// The dark board of a text that lies over other texts. It is there before the words when they fade in, and longer.
#pragma once

#include "core/Names.h"
#include "engine/geometry/Color3.h"
#include "engine/geometry/Size.h"

#include <string>

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace Zelvan {

// From the text's own draw, before the words.
void drawBoard(const Sprite& text, const Size& margin);

Label* boardedLabel(const std::string& text, float fontSize, const Color3& color);

}  // namespace Zelvan
