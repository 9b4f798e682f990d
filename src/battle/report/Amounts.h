// Reckoning with a report's numbers, which may be anything.
#pragma once

#include <algorithm>
#include <limits>

namespace Zelvan {

inline int withinInt(long long amount) {
    return int(std::clamp<long long>(amount, -std::numeric_limits<int>::max(), std::numeric_limits<int>::max()));
}

inline int healthAfter(int health, int damage) {
    return std::max(withinInt(0LL + health - damage), 0);
}

}  // namespace Zelvan
