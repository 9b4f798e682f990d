// A grey picture of a node with all that stands on it; null for an empty one.
#pragma once

#include "core/Names.h"

namespace engine {
class Node;
class Texture;
}  // namespace engine

namespace Zelvan {

Texture* greyPicture(Node* node);

}  // namespace Zelvan
