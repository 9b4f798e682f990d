// What happens to a node over time. An action kept by its maker may run again, also on another node.
#pragma once

#include "engine/objects/Object.h"

namespace engine {

class Node;

class Action : public Object {
public:
    static constexpr int noTag = -1;

    // Called when its turn comes: in its first frame, or when the steps before it are done.
    virtual void startWithTarget(Node* node) { target_ = node; }
    // Moves on by dt seconds. Answers the time left over when it is done, below 0 while it goes on.
    virtual float step(float dt) = 0;
    // Given to a node by run; its first frame is still to come.
    virtual void prepare(Node*) {}
    // Done or stopped. Actions made of others pass it on.
    virtual void leaveTarget() { target_ = nullptr; }

    Node* getTarget() const { return target_; }  // null when it does not run
    int getTag() const { return tag_; }
    void setTag(int tag) { tag_ = tag; }

protected:
    static constexpr float goesOn = -1;

    Node* target_ = nullptr;

private:
    friend class ActionRunner;
    int tag_ = noTag;
    bool started_ = false;
    int place_ = -1;  // in the order of stepping
    Node* node_ = nullptr;
    Action *previous_ = nullptr, *next_ = nullptr;  // on the same node
};

}  // namespace engine
