// Two objects and a number that belong together.
#pragma once

#include "core/Names.h"
#include "engine/objects/Ref.h"

namespace Zelvan {

class ZVPair : public Object {
public:
    int getTag() const { return tag_; }
    void setTag(int tag) { tag_ = tag; }

    // Unused.
    Object* getFirst() const { return first_.get(); }
    void setFirst(Object* object) { first_ = object; }
    Object* getSecond() const { return second_.get(); }
    void setSecond(Object* object) { second_ = object; }

private:
    Ref<Object> first_, second_;
    int tag_ = 0;
};

}  // namespace Zelvan
