// How the rune and the bowl tell of a success.
#pragma once

#include "UI/Build.h"
#include "UI/Hints.h"
#include "engine/nodes/Node.h"

namespace Zelvan {

// A green line that rises from this foot and fades, or a hint when the window has closed.
inline void messageWithAnimation(Node* window, const std::string& text, const Point& foot) {
    if (!window->isRunning()) return showHint(text, successIcon);
    constexpr float halfLine = 12, rise = 13, seconds = 1.3f;
    floatText(window, {foot.x, foot.y + halfLine}, text, green, rise, seconds);
}

}  // namespace Zelvan
