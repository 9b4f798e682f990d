/*
 * Takes the window's size from Director on construction, so that size must be known by then.
 */
#include "engine/nodes/Scene.h"

#include "engine/nodes/Director.h"

namespace engine {

Scene::Scene() {
    standOnCorner(true);
    setAnchorPoint({0.5f, 0.5f});
    Node::setContentSize(Director::getWindowSize());
}

Scene* Scene::create() {
    return autoreleased(new Scene);
}

}  // namespace engine
