// Figures of the player's, such as his ingots, told to whatever shows them.
#pragma once

#include "core/Names.h"

#include <functional>

namespace engine {
class Node;
class Object;
}  // namespace engine

namespace Zelvan {

//     watch(key::player_ingot, this, [this](int ingots) { setIngot(ingots); });
// Tells the figure that the world knows by that key at once, unless it is still to come, and again each time that the
// server has told it, changed or not. Ends with the node.
void watch(const char* key, Node* node, std::function<void(long long)> tell);

// The world's own, when it has been set.
void tellWatchers(const char* key, Object* figure);

}  // namespace Zelvan
