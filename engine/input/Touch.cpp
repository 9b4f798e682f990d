/*
 * Converts the stored window positions to scene coordinates through Director::toGL on each call.
 */
#include "engine/input/Touch.h"

#include "engine/nodes/Director.h"

namespace engine {

Point Touch::location() const {
    return Director::toGL(now_);
}

Point Touch::previousLocation() const {
    return Director::toGL(before_);
}

}  // namespace engine
