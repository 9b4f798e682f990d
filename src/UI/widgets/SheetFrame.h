// Pictures by sheet and name, as the current scene loads them. Null when there is none.
#pragma once

#include "core/Names.h"

#include <string>

namespace engine {
class SpriteFrame;
}

namespace Zelvan {

SpriteFrame* sheetFrame(const std::string& sheet, const std::string& frame);
// The picture of a sheet that has only one: heads, items.
std::string onlyFrameOf(const std::string& sheet);

// Told by the scenes at the start of the game; before, only pictures of loaded sheets are found.
using FrameLoader = SpriteFrame* (*)(const std::string& sheet, const std::string& frame);
void setFrameLoader(FrameLoader loader);

}  // namespace Zelvan
