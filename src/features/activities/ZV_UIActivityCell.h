// An entrance of the activity strip.
#pragma once

namespace Zelvan {

class ZV_UIActivityCell {
public:
    virtual ~ZV_UIActivityCell() = default;
    virtual void setCount(int count) {}  // 0: no badge
};

}  // namespace Zelvan
