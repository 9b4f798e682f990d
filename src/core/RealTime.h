// For what happens at its hour, wherever the player is: a feast ends, a battle begins. All other timers rest while the
// phone is put away.
#pragma once

#include "core/Names.h"

#include <functional>

namespace engine {
class Node;
}

namespace Zelvan {

// As `after` (core/Callbacks.h), but by the clock.
void afterRealTime(Node* node, double seconds, std::function<void()> fn, int key = 0);

}  // namespace Zelvan
