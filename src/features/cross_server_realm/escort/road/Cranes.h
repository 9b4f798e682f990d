// The cranes that now and then cross the sky over the road.
#pragma once

#include "core/Names.h"

#include <vector>

namespace engine {
class Node;
}

namespace Zelvan {

class Cranes {
public:
    void settleIn(Node* sky);  // they wait beyond its right edge
    void mayFly();             // once a second

private:
    Node* sky_ = nullptr;
    std::vector<Node*> holders_;  // its children
};

}  // namespace Zelvan
