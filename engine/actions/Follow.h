// Moves its node, a scene's ground, so that another node stays at the window's centre; the area always covers the
// window. Ends when the followed node leaves the scene.
#pragma once

#include "engine/actions/Action.h"
#include "engine/geometry/Rect.h"
#include "engine/objects/Ref.h"

namespace engine {

class Follow : public Action {
public:
    Follow(Node* followed, const Rect& area);
    static Follow* create(Node* followed, const Rect& area) { return autoreleased(new Follow(followed, area)); }

    float step(float dt) override;

private:
    Weak<Node> followed_;
    Rect area_;
};

}  // namespace engine
