// What happens to a node over time. An action kept by its maker may run again, also on another node.
#pragma once

#include "engine/Object.h"

namespace engine {

class Node;

class Action : public Object {
public:
    static constexpr int noTag = -1;

    virtual void startWithTarget(Node* node) { target_ = node; }
    // Moves on by dt seconds. Answers the time left over when it is done, below 0 while it goes on.
    virtual float step(float dt) = 0;
    Node* getTarget() const { return target_; }
    int getTag() const { return tag_; }
    void setTag(int tag) { tag_ = tag; }

protected:
    Node* target_ = nullptr;

private:
    int tag_ = noTag;
};

}  // namespace engine
