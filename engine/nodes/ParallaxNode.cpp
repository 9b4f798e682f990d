/*
 * Visiting recomputes the positions of the children that came with a ratio and offset, and only
 * when this node has moved or placeAnew was called since the last time.
 */
#include "engine/nodes/ParallaxNode.h"

#include <algorithm>

namespace engine {

ParallaxNode* ParallaxNode::create() {
    return autoreleased(new ParallaxNode);
}

void ParallaxNode::addChild(Node* child, int zOrder, const Point& ratio, const Point& offset) {
    Node::addChild(child, zOrder);
    // An entry holds a bare pointer, so it is made just for a child that really hangs here;
    // childDetached drops it again.
    if (!child || child->getParent() != this) return;
    entries_.push_back({child, ratio, offset});
    placeAnew();
}

void ParallaxNode::childDetached(Node* child) {
    std::erase_if(entries_, [child](const Entry& entry) { return entry.child == child; });
}

void ParallaxNode::visit() {
    const Point& here = getPosition();
    if (!placed_ || !(placedFor_ == here)) {
        // A child's position counts from this node, hence the subtraction: with here.x 100, ratio
        // 0.25 and offset 10 the child gets -65 and stands at 35.
        for (const Entry& entry : entries_)
            entry.child->setPosition(here.x * entry.ratio.x + entry.offset.x - here.x,
                                     here.y * entry.ratio.y + entry.offset.y - here.y);
        placedFor_ = here;
        placed_ = true;
    }
    Node::visit();
}

}  // namespace engine
