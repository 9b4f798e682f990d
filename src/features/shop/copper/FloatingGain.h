// How the rune and the bowl tell of a success.
#pragma once

#include "UI/Build.h"

namespace Zelvan {

// A green line that rises from this foot and fades.
inline void messageWithAnimation(Node* window, const std::string& text, const Point& foot) {
    constexpr float halfLine = 12, rise = 13, seconds = 1.3f;
    floatText(window, {foot.x, foot.y + halfLine}, text, green, rise, seconds);
}

}  // namespace Zelvan
