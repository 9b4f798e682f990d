// What lies above what, and whose touch comes first.
#pragma once

#include <limits>

namespace Zelvan {

// Z orders within the scene.
namespace layer {
inline constexpr int hint = std::numeric_limits<int>::max();
inline constexpr int panels = hint - 1;
inline constexpr int background = -1;  // within a panel
inline constexpr int mask = std::numeric_limits<int>::min();
}  // namespace layer

// Base priorities for changeTouchPriority, lowest first: within one panel drags come before buttons, buttons before
// other widgets, and those before the window.
namespace touchBase {
inline constexpr int drag = -100;
inline constexpr int button = -85;
inline constexpr int widget = -15;
inline constexpr int window = -4;
inline constexpr int controller = -3;
inline constexpr int levelStep = 100000;  // from a panel to the one on top of it
}  // namespace touchBase

}  // namespace Zelvan
