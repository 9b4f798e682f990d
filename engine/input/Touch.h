// One finger, from its beginning to its end.
#pragma once

#include "engine/geometry/Point.h"
#include "engine/objects/Object.h"

namespace engine {

class Touch : public Object {
public:
    Touch(int id, const Point& inView) : id_(id), now_(inView), before_(inView) {}

    int getId() const { return id_; }
    // y up, as in scenes.
    Point location() const;
    Point previousLocation() const;
    // y down, as in the window.
    Point locationInView() const { return now_; }
    Point previousLocationInView() const { return before_; }

    void moveTo(const Point& inView) {
        before_ = now_;
        now_ = inView;
    }

private:
    int id_;
    Point now_, before_;
};

}  // namespace engine
