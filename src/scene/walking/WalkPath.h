// The points that a figure walks to, one after another, in the space of its parent. Empty: there is no way.
#pragma once

#include "core/Names.h"
#include "engine/geometry/Point.h"

#include <vector>

namespace Zelvan {

using WalkPath = std::vector<Point>;

}  // namespace Zelvan
