// Steps all running actions in the order in which they were started. Behind Node::run and its kin.
#pragma once

namespace engine {

class Action;
class Node;

class ActionRunner {
public:
    static void start(Action* action, Node* node);
    static void stop(Action* action);
    static void stopAll(Node* node);
    static void stopTagged(Node* node, int tag);
    static int count(const Node* node);
    static Node* nodeOf(const Action* action);  // null when it does not run

private:
    friend class Director;
    static void beginFrame();  // what is started from here on waits for the next frame
    static void step(float dt);
    static void forgetAll();
};

}  // namespace engine
