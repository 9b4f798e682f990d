// The colours of a sweep's texts.
#pragma once

#include "engine/geometry/Color3.h"

namespace Zelvan::sweepInk {

inline constexpr engine::Color3 heading(245, 228, 159), note(120, 94, 61), list(114, 89, 58);

}  // namespace Zelvan::sweepInk
