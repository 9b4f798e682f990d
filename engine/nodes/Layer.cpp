/*
 * Ties touch registration to the stay in a running scene: onEnter registers if touches are on,
 * onExit takes the layer out again.
 */
#include "engine/nodes/Layer.h"

#include "engine/input/TouchDispatcher.h"
#include "engine/nodes/Director.h"

namespace engine {

Layer::Layer() {
    standOnCorner(true);
    setAnchorPoint({0.5f, 0.5f});
    Node::setContentSize(Director::getWindowSize());
}

Layer::~Layer() = default;
Layer* Layer::create() {
    return autoreleased(new Layer);
}

void Layer::setTouchEnabled(bool enabled) {
    if (touchEnabled_ == enabled) return;
    touchEnabled_ = enabled;
    // Outside a stay only the flag changes; onEnter reads it later.
    if (!isRunning()) return;
    if (enabled)
        registerTouches();
    else
        TouchDispatcher::remove(this);
}

void Layer::registerTouches() {
    TouchDispatcher::add(this, 0, true);
}

void Layer::onEnter() {
    // The base enters the children first, so their layers register before this one.
    Node::onEnter();
    if (touchEnabled_) registerTouches();
}

void Layer::onExit() {
    TouchDispatcher::remove(this);
    Node::onExit();
}

}  // namespace engine
