/*
 * Bends t with a cubic from 0 to 1; 0.5 already gives about 1.09.
 */
#include "engine/actions/changes/EaseBackOut.h"

namespace engine {

float EaseBackOut::paced(float t) const {
    const float left = t - 1;
    return 1 + 2.70158f * left * left * left + 1.70158f * left * left;
}

}  // namespace engine
