// Moves its children at shares of its own pace. On screen a child stands at: this position x ratio + offset.
#pragma once

#include "engine/nodes/Node.h"

namespace engine {

class ParallaxNode : public Node {
public:
    struct Entry {
        Node* child;
        Point ratio, offset;
    };

    static ParallaxNode* create();
    using Node::addChild;
    void addChild(Node* child, int zOrder, const Point& ratio, const Point& offset);
    std::vector<Entry>& entries() { return entries_; }
    void placeAnew() { placed_ = false; }  // at the next visit

    void visit() override;

private:
    void childDetached(Node* child) override;

    std::vector<Entry> entries_;
    Point placedFor_;
    bool placed_ = false;
};

}  // namespace engine
