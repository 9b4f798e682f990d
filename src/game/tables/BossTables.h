// The bosses of the realm, which the server names by their order.
#pragma once

#include "core/Names.h"

#include <string>

namespace engine {
class Node;
}

namespace Zelvan::RealmBoss {

// "" for an unknown one.
std::string boss_name_by_id(int order);
std::string boss_plist_by_id(int order);

// The first boss stands in smaller pictures than it strikes in. Scales its sprite up to the latter, or back, and
// answers the ratio of their heights; without the pictures nothing changes, and it is 1.
float change_scale_big(bool big, Node* sprite);

}  // namespace Zelvan::RealmBoss
