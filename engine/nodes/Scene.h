// The root of what is shown: as large as the window.
#pragma once

#include "engine/nodes/Node.h"

namespace engine {

class Scene : public Node {
public:
    Scene();
    static Scene* create();
};

}  // namespace engine
