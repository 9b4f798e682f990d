// What the tutorial points with: an arrow that moves to and fro, with a few words.
#pragma once

#include "core/Names.h"

#include <string>

namespace engine {
struct Point;
}

namespace Zelvan {

class ZVUIBase;

// The icon is a picture of "roledecorate"; null without it. The words stand in the arrow's box, moved by the offset.
ZVUIBase* guideMark(const std::string& icon, const std::string& words, const Point& offset);

}  // namespace Zelvan
