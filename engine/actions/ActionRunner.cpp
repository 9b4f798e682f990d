/*
 * Keeps each running action in two places: a vector in starting order, which owns it and is used
 * for stepping, and a chain of plain pointers on its node, used for stopping and counting. place_
 * leads from the action to its slot. stop only empties the slot, so indices hold during a frame,
 * and step closes the gaps at its end. beginFrame comes before step and fixes how many slots are
 * due.
 */
#include "engine/actions/ActionRunner.h"

#include "engine/actions/Action.h"
#include "engine/nodes/Node.h"
#include "engine/platform/MainThread.h"

#include <cassert>

namespace engine {

namespace {
struct Running {
    std::vector<Ref<Action>> actions;  // null: stopped
    std::size_t due = 0;               // how many of them this frame steps
    // The slot being stepped, or -1.
    int now = -1;
    Ref<Action> stoppedInItsStep;
    bool hasGaps = false;
};

Running& running() {
    static Running all;
    return all;
}
}  // namespace

void ActionRunner::start(Action* action, Node* node) {
    assert(MainThread::isCurrent());
    if (!action) return;
    // If the action runs already, the vector may have its only reference, which stop would let go.
    const Ref<Action> held(action);
    stop(action);
    action->started_ = false;
    action->node_ = node;
    action->next_ = node->actions_;
    if (action->next_) action->next_->previous_ = action;
    node->actions_ = action;
    action->place_ = int(running().actions.size());
    running().actions.push_back(held);
    action->prepare(node);
}

void ActionRunner::stop(Action* action) {
    if (!action || !action->node_) return;
    (action->previous_ ? action->previous_->next_ : action->node_->actions_) = action->next_;
    if (action->next_) action->next_->previous_ = action->previous_;
    action->previous_ = action->next_ = nullptr;
    action->node_ = nullptr;
    action->leaveTarget();

    Running& all = running();
    const int place = std::exchange(action->place_, -1);
    all.hasGaps = true;
    // Moved out first, so the slot is empty and the chain mended before the release can destroy
    // the action.
    const Ref<Action> last = std::move(all.actions[place]);
    // Its step is still on the stack; this reference keeps it alive until that returns.
    if (place == all.now) all.stoppedInItsStep = last;
}

// An action may be all that holds its node, and letting one go may stop others: so the chain is read anew each time.
void ActionRunner::stopAll(Node* node) {
    if (!node->actions_) return;
    const Ref<Node> held(node);
    while (node->actions_) stop(node->actions_);
}

void ActionRunner::stopTagged(Node* node, int tag) {
    const Ref<Node> held(node);
    for (Action* action = node->actions_; action;) {
        const bool matches = action->tag_ == tag;
        if (matches) stop(action);
        // stop has cleared next_ and may have led to more stops, so the walk begins again at the
        // head.
        action = matches ? node->actions_ : action->next_;
    }
}

int ActionRunner::count(const Node* node) {
    int count = 0;
    for (const Action* action = node->actions_; action; action = action->next_) ++count;
    return count;
}

Node* ActionRunner::nodeOf(const Action* action) {
    return action->node_;
}

void ActionRunner::beginFrame() {
    running().due = running().actions.size();
}

void ActionRunner::step(float dt) {
    Running& all = running();
    for (std::size_t i = 0; i < all.due; ++i) {
        Action* action = all.actions[i].get();
        // Actions of a node that is not running keep their slot and miss this dt.
        if (!action || !action->node_->isRunning()) continue;
        const Ref<Node> held(action->node_);
        all.now = int(i);
        if (!std::exchange(action->started_, true)) action->startWithTarget(held.get());
        // startWithTarget may have stopped or restarted the action; its place_ then differs from i
        // and it is not stepped here.
        const bool done = action->place_ == int(i) && action->step(dt) >= 0;
        // Checked again, since a step that restarts its own action has moved it to a new slot,
        // which must go on.
        if (done && action->place_ == int(i)) stop(action);
        all.now = -1;
        all.stoppedInItsStep = nullptr;
    }
    if (!std::exchange(all.hasGaps, false)) return;
    std::erase_if(all.actions, [](const Ref<Action>& action) { return !action; });
    for (std::size_t i = 0; i < all.actions.size(); ++i) all.actions[i]->place_ = int(i);
}

void ActionRunner::forgetAll() {
    for (const Ref<Action>& action : running().actions) {
        if (!action) continue;
        // This reference is not given back here, so the loop destroys none of the actions.
        action->retain();
        stop(action.get());
    }
    running().actions.clear();
}

}  // namespace engine
