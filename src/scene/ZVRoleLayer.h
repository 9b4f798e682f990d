// The figures of a scene, each a child with the player id as its tag, an NPC with -10 x its id.
#pragma once

#include "core/Names.h"
#include "engine/nodes/Layer.h"

#include <set>
#include <vector>

namespace Zelvan {

class ZVRoleSprite;

class ZVRoleLayer : public Layer {
public:
    virtual std::set<int> getAllPlayers() const { return {}; }
    virtual void moveRole(ZVRoleSprite* role, const std::vector<Point>& path) {}
};

}  // namespace Zelvan
