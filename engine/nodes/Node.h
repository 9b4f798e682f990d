// Everything that stands in a scene: a place, a size, children, timers and actions.
#pragma once

#include "engine/geometry/Color4.h"
#include "engine/geometry/Rect.h"
#include "engine/geometry/Transform.h"
#include "engine/nodes/Children.h"
#include "engine/objects/Call.h"
#include "engine/objects/Object.h"
#include "engine/objects/Ref.h"

#include <vector>

namespace engine {

class Action;
class Touch;

class Node : public Object {
public:
    static constexpr int noTag = -2147483647;

    Node();
    ~Node() override;
    static Node* create();

    // Place. The position is where the anchor point stands, in the parent's space: y up, from the parent's lower-left
    // content corner. The anchor is a share of the content size.
    void setPosition(const Point& position);
    void setPosition(float x, float y) { setPosition(Point(x, y)); }
    void setX(float x) { setPosition(x, position_.y); }
    void setY(float y) { setPosition(position_.x, y); }
    const Point& getPosition() const { return position_; }
    float getX() const { return position_.x; }
    float getY() const { return position_.y; }
    void setAnchorPoint(const Point& anchor);
    const Point& getAnchorPoint() const { return anchor_; }
    virtual void setContentSize(const Size& size);
    const Size& getContentSize() const { return contentSize_; }

    virtual void setScale(float scale);
    float getScale() const { return scaleX_; }
    void setScaleX(float scale);
    void setScaleY(float scale);
    float getScaleX() const { return scaleX_; }
    float getScaleY() const { return scaleY_; }
    void setRotation(float degreesClockwise);
    float getRotation() const { return rotation_; }

    void setVisible(bool visible) { visible_ = visible; }
    bool isVisible() const { return visible_; }  // the node's own flag; a parent may still hide it

    // Family. A child without z order or tag keeps its own; one that has a parent is moved over.
    void addChild(Node* child);
    void addChild(Node* child, int zOrder);
    void addChild(Node* child, int zOrder, int tag);
    void removeChild(Node* child, bool cleanup = true);
    void removeFromParent(bool cleanup = true);
    void removeAllChildren(bool cleanup = true);
    void reorderChild(Node* child, int zOrder);  // counts as adding: in front of its equals
    Node* childByTag(int tag) const;
    Node* getParent() const { return parent_; }
    Children getChildren() const { return Children(children_); }  // in the order of drawing; safe to walk
    int getZOrder() const { return zOrder_; }
    void setZOrder(int zOrder);
    int getTag() const { return tag_; }
    void setTag(int tag) { tag_ = tag; }
    void* getUserData() const { return userData_; }
    void setUserData(void* data) { userData_ = data; }

    // A stay in a running scene. Who overrides them calls the base: first in onEnter, last in onExit.
    virtual void onEnter();
    virtual void onEnterTransitionDidFinish();
    virtual void onExit();
    virtual void cleanup();  // the end: stops all timers and actions of the subtree
    bool isRunning() const { return running_; }

    // Drawing.
    virtual void visit();
    virtual void draw();
    // True when the node clips its children, to this rectangle of its own space.
    virtual bool clipRect(Rect& rect) const;
    void setDebugDraw(bool on, const Color4& color = {255, 0, 0, 255});  // outlines the content
    bool isDebugDraw() const { return debugDraw_; }

    // From space to space; every ancestor counts.
    Transform nodeToParent() const;
    Transform nodeToWorld() const;
    Point toWorld(const Point& local) const;
    Point toLocal(const Point& world) const;
    Point toLocal(const Touch* touch) const;
    Rect boundingBox() const;  // in the parent's space

    // Timers: one a member. They rest while the node is out of the running scene and end with clean-up.
    void schedule(CallDt member, float seconds = 0);  // 0: every frame
    void scheduleOnce(CallDt member, float delay);
    void unschedule(CallDt member);
    void unscheduleAll();

    // Actions take their first step in the next frame.
    template <class A>
    A* run(A* action) {
        start(action);
        return action;
    }
    void run(decltype(nullptr)) {}
    void stopAction(Action* action);
    void stopTagged(int tag);
    void stopAllActions();
    int actionCount() const;

protected:
    void destroy() override;
    // Scenes and layers stand on their lower-left corner; their anchor is only the centre of scaling and turning.
    void standOnCorner(bool yes);

private:
    friend class ActionRunner;
    friend class Director;

    void enter();
    void finishEntering();
    void leave();
    void join();  // whatever its parent has had of the present stay
    bool takesPart() const;
    bool isWithin(const Node* node) const;
    std::vector<Node*>& changeChildren();
    void attach(Node* child);
    void detach(Node* child);
    virtual void childDetached(Node*) {}
    void start(Action* action);

    Point position_, anchor_;
    Size contentSize_;
    float scaleX_ = 1, scaleY_ = 1, rotation_ = 0;
    int zOrder_ = 0, tag_ = noTag;
    Node* parent_ = nullptr;
    std::shared_ptr<std::vector<Node*>> children_;  // copied before a change while somebody walks it
    Action* actions_ = nullptr;                     // the first of a chain
    void* userData_ = nullptr;
    Color4 debugColor_;
    bool visible_ = true, onCorner_ = false, debugDraw_ = false;
    // A stay: inside from the call of onEnter on, running from the base's onEnter on, leaving during onExit.
    bool inside_ = false, entering_ = false, running_ = false, finished_ = false, leaving_ = false;
    bool beingRemoved_ = false;
};

}  // namespace engine
