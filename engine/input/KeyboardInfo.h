// Where the soft keyboard moves from and to, in window units, origin lower left. Hidden: y + height = 0.
#pragma once

#include "engine/geometry/Rect.h"

namespace engine {

struct KeyboardInfo {
    Rect begin, end;
    float seconds = 0;
};

}  // namespace engine
