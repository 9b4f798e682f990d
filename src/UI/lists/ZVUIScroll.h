// A view over one larger node, the area, that the finger moves. Released, it glides back to where it covers the view.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

class ZVUIScroll : public ZVUIBase {
public:
    ZVUIScroll();
    ~ZVUIScroll() override;
    static ZVUIScroll* object();

    void set_area(Node* area);  // centred; null: none
    virtual Node* getArea() const { return area_; }
    void reset_area_pos();
    void move_top();  // the top edges meet
    // Where its anchor point shall stand; the locks and barriers may hold it back.
    void move_area(const Point& place, float seconds = 0);
    void bind_pos(Object* target, Call0 member);  // after every move; the target is not held
    virtual void emit_stop() {}                   // shortly after a release

    virtual void setLock_x(bool locked) { lockX_ = locked; }
    // The area always covers the view.
    virtual void setLock_edge(bool locked) { lockEdge_ = locked; }
    // Other than 0: at least this much of the area stays left of the view's left edge, or below its bottom.
    virtual void setBarrier_y(float height) { barrier_.y = height; }

    void setContentSize(const Size& size) override;
    bool touchBegan(Touch* touch) override;
    void touchMoved(Touch* touch) override;
    void touchEnded(Touch* touch) override;
    void touchCancelled(Touch* touch) override { touchEnded(touch); }

    // Unused.
    virtual bool getLock_x() const { return lockX_; }
    virtual bool getLock_y() const { return lockY_; }
    virtual void setLock_y(bool locked) { lockY_ = locked; }
    virtual bool getLock_edge() const { return lockEdge_; }
    // A note for the owner: the area has no momentum to slow down.
    virtual bool getSlow_down() const { return slowDown_; }
    virtual void setSlow_down(bool slows) { slowDown_ = slows; }
    // How far the area follows the finger.
    virtual float getSpeed_x() const { return speed_.x; }
    virtual void setSpeed_x(float speed) { speed_.x = speed; }
    virtual float getSpeed_y() const { return speed_.y; }
    virtual void setSpeed_y(float speed) { speed_.y = speed; }
    virtual float getBarrier_x() const { return barrier_.x; }
    virtual void setBarrier_x(float width) { barrier_.x = width; }
    virtual float getBarrier_y() const { return barrier_.y; }

private:
    Point allowed(Point place) const;

    Node* area_ = nullptr;  // child
    Ref<CallAction> moved_;
    Point speed_{1, 1}, barrier_;
    bool lockX_ = false, lockY_ = false, lockEdge_ = false, slowDown_ = false;
};

}  // namespace Zelvan
