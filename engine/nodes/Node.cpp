/*
 * Keeps the tree of nodes, their places, and their stay in a running scene. A parent's list holds
 * a reference to each child and is copied before a change while somebody walks it, so handlers may
 * alter the tree at any point. enter, finishEntering and leave guard the virtual handlers with
 * flags, and the base handlers pass each step down to the children. Loops check parent_ again,
 * since a child in the walked list may have gone meanwhile. Timers and actions are handed to
 * Scheduler and ActionRunner with the node as their owner.
 */
#include "engine/nodes/Node.h"

#include "engine/actions/ActionRunner.h"
#include "engine/drawing/Draw.h"
#include "engine/input/Touch.h"
#include "engine/nodes/Director.h"
#include "engine/nodes/Scheduler.h"
#include "engine/platform/MainThread.h"
#include "engine/platform/View.h"

#include <algorithm>
#include <cassert>
#include <cmath>

namespace engine {

namespace {
using Nodes = std::vector<Node*>;

// Runs when the last holder of a list lets go: each list, copies included, owns one reference to
// each of its nodes.
void releaseAll(Nodes* nodes) {
    for (Node* node : *nodes) node->release();
    delete nodes;
}
}  // namespace

const Nodes& Children::all() const {
    static const Nodes none;
    return nodes_ ? *nodes_ : none;
}

Node::Node() = default;
Node* Node::create() {
    return autoreleased(new Node);
}

Node::~Node() {
    stopAllActions();
    unscheduleAll();
    // A child held elsewhere outlives its parent and must not keep a pointer to it.
    for (Node* child : getChildren()) child->parent_ = nullptr;
}

void Node::destroy() {
    MainThread::destroy(this);
}

// Place

void Node::setPosition(const Point& position) {
    position_ = position;
}

void Node::setAnchorPoint(const Point& anchor) {
    anchor_ = anchor;
}

void Node::setContentSize(const Size& size) {
    contentSize_ = size;
}

void Node::setScale(float scale) {
    scaleX_ = scaleY_ = scale;
}

void Node::setScaleX(float scale) {
    scaleX_ = scale;
}

void Node::setScaleY(float scale) {
    scaleY_ = scale;
}

void Node::setRotation(float degreesClockwise) {
    rotation_ = degreesClockwise;
}

void Node::standOnCorner(bool yes) {
    onCorner_ = yes;
}

Transform Node::nodeToParent() const {
    Transform t{scaleX_, 0, 0, scaleY_, 0, 0};
    if (rotation_ != 0) {
        // Turns clockwise degrees into the counter-clockwise angle that a space with y up needs.
        const float angle = -rotation_ * float(M_PI) / 180, cosine = std::cos(angle), sine = std::sin(angle);
        t = {scaleX_ * cosine, scaleX_ * sine, -scaleY_ * sine, scaleY_ * cosine, 0, 0};
    }
    // Size 100 by 50, anchor 0.5 each way, scale 2, position (10, 10): the pivot is (50, 25) and
    // the translation (-90, -40), which puts the pivot on the position. Standing on its corner the
    // pivot goes to (60, 35) instead, and the translation is (-40, -15).
    const Point pivot(anchor_.x * contentSize_.width, anchor_.y * contentSize_.height);
    const Point stand = onCorner_ ? position_ + pivot : position_;
    t.tx = stand.x - (t.a * pivot.x + t.c * pivot.y);
    t.ty = stand.y - (t.b * pivot.x + t.d * pivot.y);
    return t;
}

Transform Node::nodeToWorld() const {
    Transform t = nodeToParent();
    for (const Node* node = parent_; node; node = node->parent_) t = t.within(node->nodeToParent());
    return t;
}

Point Node::toWorld(const Point& local) const {
    return nodeToWorld().apply(local);
}

Point Node::toLocal(const Point& world) const {
    return nodeToWorld().inverse().apply(world);
}

Point Node::toLocal(const Touch* touch) const {
    return touch ? toLocal(touch->location()) : Point();
}

Rect Node::boundingBox() const {
    return nodeToParent().apply(Rect({}, contentSize_));
}

// Family

void Node::addChild(Node* child) {
    if (child) addChild(child, child->zOrder_, child->tag_);
}

void Node::addChild(Node* child, int zOrder) {
    if (child) addChild(child, zOrder, child->tag_);
}

void Node::addChild(Node* child, int zOrder, int tag) {
    assert(MainThread::isCurrent());
    // A node can go neither into itself nor into one of its descendants; the walks up the parents
    // would not end.
    if (!child || isWithin(child)) return;
    // Leaving the old parent may drop the last other reference to either node.
    const Ref<Node> held(child), self(this);
    // The child is being added from within its own removal: it is taken off here, and the cleared
    // flag tells the outer removeChild neither to clean up nor to detach. It enters anew when its
    // leave is done.
    if (std::exchange(child->beingRemoved_, false))
        child->parent_->detach(child);
    else if (child->parent_)
        child->parent_->removeChild(child, false);
    if (child->parent_ || isWithin(child)) return;  // its onExit had other plans
    child->zOrder_ = zOrder;
    child->tag_ = tag;
    attach(child);
    child->join();
}

void Node::removeChild(Node* child, bool cleanup) {
    if (!child || child->parent_ != this || child->beingRemoved_) return;
    const Ref<Node> held(child), self(this);
    // The child keeps its parent and its place in the list during onExit; the flag stops a second
    // removal and a new enter meanwhile.
    child->beingRemoved_ = true;
    child->leave();
    if (cleanup && child->beingRemoved_) child->cleanup();
    // Unless it was added anew meanwhile, here or elsewhere.
    if (std::exchange(child->beingRemoved_, false)) detach(child);
}

void Node::removeFromParent(bool cleanup) {
    if (parent_) parent_->removeChild(this, cleanup);
}

void Node::removeAllChildren(bool cleanup) {
    // Walks the list as it stood at the start, so children added by a handler meanwhile stay.
    for (Node* child : getChildren()) removeChild(child, cleanup);
}

void Node::reorderChild(Node* child, int zOrder) {
    if (!child || child->parent_ != this) return;
    child->zOrder_ = zOrder;
    Nodes& children = changeChildren();
    // Erasing leaves the list's reference in place; attach takes another, and the release at the
    // end evens it out.
    children.erase(std::find(children.begin(), children.end(), child));
    attach(child);
    child->release();
}

Node* Node::childByTag(int tag) const {
    const Nodes& children = getChildren();
    const auto found =
        std::find_if(children.begin(), children.end(), [tag](Node* child) { return child->tag_ == tag; });
    return found == children.end() ? nullptr : *found;
}

void Node::setZOrder(int zOrder) {
    if (parent_) return parent_->reorderChild(this, zOrder);
    zOrder_ = zOrder;
}

bool Node::isWithin(const Node* node) const {
    const Node* each = this;
    while (each && each != node) each = each->parent_;
    return each;
}

std::vector<Node*>& Node::changeChildren() {
    // One holder means nobody is walking the list, so it can be changed in place. Otherwise the
    // walkers keep the old list, and the copy takes references of its own.
    if (children_ && children_.use_count() == 1) return *children_;
    auto* nodes = children_ ? new Nodes(*children_) : new Nodes;
    for (Node* node : *nodes) node->retain();
    children_ = std::shared_ptr<Nodes>(nodes, releaseAll);
    return *children_;
}

void Node::attach(Node* child) {
    Nodes& children = changeChildren();
    const auto behind = [](int zOrder, Node* other) { return zOrder < other->zOrder_; };
    // Upper bound puts the child behind its equals: a new 1 among 0, 1, 1, 2 goes just before the
    // 2.
    children.insert(std::upper_bound(children.begin(), children.end(), child->zOrder_, behind), child);
    child->retain();
    child->parent_ = this;
}

void Node::detach(Node* child) {
    Nodes& children = changeChildren();
    // The list's reference outlives the erasure and is given up at the end, at once or through the
    // pool.
    children.erase(std::find(children.begin(), children.end(), child));
    child->parent_ = nullptr;
    childDetached(child);
    // Handlers go on using what they removed until their frame ends.
    if (Director::isHandling())
        child->autorelease();
    else
        child->release();
}

// A stay in a running scene

bool Node::takesPart() const {
    return running_ && !leaving_;
}

void Node::enter() {
    if (inside_ || leaving_ || beingRemoved_) return;
    inside_ = true;
    // Restored afterwards rather than cleared, because onEnter may lead to a leave and a nested
    // enter of the same node.
    const bool outer = std::exchange(entering_, true);
    onEnter();
    entering_ = outer;
}

void Node::finishEntering() {
    if (!inside_ || finished_ || leaving_) return;
    finished_ = true;
    onEnterTransitionDidFinish();
}

void Node::leave() {
    if (!inside_ || leaving_) return;
    leaving_ = true;
    onExit();
    inside_ = running_ = finished_ = leaving_ = false;
    if (!beingRemoved_) join();  // added anew or moved meanwhile
}

void Node::join() {
    const Node* parent = parent_;
    // With a parent not yet running nothing happens here: its own onEnter will enter the child.
    if (!parent || !parent->takesPart()) return;
    enter();
    // A latecomer gets both calls in a row; otherwise the parent passes on the second one when its
    // time comes.
    if (parent_ == parent && parent->finished_) finishEntering();
}

void Node::onEnter() {
    // An override may have removed the node first; leave has then cleared inside_, and going on
    // would mark a node outside the scene as running.
    const bool wasTakenAway = entering_ && !inside_;  // before the base was called
    if (running_ || wasTakenAway) return;
    inside_ = running_ = true;
    // A child added during the walk is missing from this list, but running_ is already set, so its
    // join enters it.
    for (Node* child : getChildren())
        if (running_ && child->parent_ == this) child->enter();
    if (running_) Scheduler::resume(this);
}

void Node::onEnterTransitionDidFinish() {
    finished_ = true;
    for (Node* child : getChildren())
        if (finished_ && child->parent_ == this) child->finishEntering();
}

void Node::onExit() {
    if (!running_) return;
    const bool alone = !leaving_;  // called by its owner, without a parent
    // Set before the children leave, so that no child added by their handlers can join.
    leaving_ = true;
    for (Node* child : getChildren())
        if (child->parent_ == this) child->leave();
    Scheduler::pause(this);
    running_ = finished_ = false;
    // Without leave around this call nobody else would reset these flags, and the node could not
    // enter again.
    if (alone) inside_ = leaving_ = false;
}

void Node::cleanup() {
    stopAllActions();
    unscheduleAll();
    for (Node* child : getChildren())
        if (child->parent_ == this) child->cleanup();
}

// Drawing

void Node::draw() {}
bool Node::clipRect(Rect&) const {
    return false;
}

void Node::setDebugDraw(bool on, const Color4& color) {
    debugDraw_ = on;
    debugColor_ = color;
}

void Node::visit() {
    if (!visible_) return;
    const Transform outer = Draw::transform();
    const Transform own = nodeToParent().within(outer);
    // Holding the list keeps the children alive until the walk is over, whatever draw does.
    const Children children = getChildren();
    auto child = children.begin();
    const auto end = children.end();

    Draw::setTransform(own);
    // Children with a negative z order come before the node's own draw and so lie behind it; the
    // rest follow in front.
    for (; child != end && (*child)->zOrder_ < 0; ++child)
        if ((*child)->parent_ == this) (*child)->visit();
    if (View::shared()->canDraw()) {
        draw();
        if (debugDraw_) Draw::outline(Rect({}, contentSize_), debugColor_);
    }
    for (; child != end; ++child)
        if ((*child)->parent_ == this) (*child)->visit();
    Draw::setTransform(outer);
}

// Timers and actions

void Node::schedule(CallDt member, float seconds) {
    // A timer set while the node is not running starts at rest, and the resume in onEnter wakes
    // it.
    Scheduler::schedule(member, this, seconds, !running_);
}

void Node::scheduleOnce(CallDt member, float delay) {
    Scheduler::scheduleOnce(member, this, delay, !running_);
}

void Node::unschedule(CallDt member) {
    Scheduler::unschedule(member, this);
}

void Node::unscheduleAll() {
    Scheduler::unscheduleAll(this);
}

void Node::start(Action* action) {
    ActionRunner::start(action, this);
}

void Node::stopAllActions() {
    ActionRunner::stopAll(this);
}

int Node::actionCount() const {
    return ActionRunner::count(this);
}

void Node::stopAction(Action* action) {
    // An action that runs on another node is left alone.
    if (action && ActionRunner::nodeOf(action) == this) ActionRunner::stop(action);
}

void Node::stopTagged(int tag) {
    ActionRunner::stopTagged(this, tag);
}

}  // namespace engine
