// The faces of six dice, which replies tell as "number_1" to "number_6".
#pragma once

#include "core/Names.h"

#include <array>

namespace engine {
class Dictionary;
}  // namespace engine

namespace Zelvan {

inline constexpr int diceCount = 6, facesPerDie = 6;
inline constexpr int luckyFace = 4;

using DiceFaces = std::array<int, diceCount>;
inline constexpr DiceFaces allLucky{luckyFace, luckyFace, luckyFace, luckyFace, luckyFace, luckyFace};

DiceFaces facesOf(Dictionary* reply);  // 1 to 6; 0 for a die of which it tells nothing sound
Dictionary* recordOfFaces(const DiceFaces& faces);

}  // namespace Zelvan
