/*
 * Bends t by a power: at rate 2, 0.5 becomes 0.25.
 */
#include "engine/actions/changes/EaseIn.h"

#include <cmath>

namespace engine {

float EaseIn::paced(float t) const {
    return std::pow(t, rate_);
}

}  // namespace engine
