// The server's numbers for the kinds of attack, and for those stunts and powers that are played in a way of their own.
#pragma once

#include <algorithm>
#include <initializer_list>

namespace Zelvan {

namespace attackType {
inline constexpr int plain = 0, counter = 1, onTheSpot = 2, stunt = 3;
}

namespace stunt {
inline constexpr int selfDestruction = 26;  // right on top of the target
inline constexpr int oneTurnMark = 41;      // gone when its bearer has acted
inline constexpr int phantom = 43, hiding = 44;
inline constexpr int regeneration = 45;
inline constexpr int thorns = 153;
inline constexpr int momentumTheft = 165;
inline constexpr int sparesMomentumBadge = 192;
inline constexpr int teamBlessing = 195;
inline constexpr int seriesHit = 196;
inline constexpr int ironGuard = 201;
}  // namespace stunt

namespace power {
inline constexpr int unshakable = 49;  // neither stunned nor drained
}

inline bool isOneOf(int id, std::initializer_list<int> ids) {
    return std::ranges::find(ids, id) != ids.end();
}

// Most powers come in four grades with numbers in a row.
inline bool isGradeOf(int id, int first) {
    return id >= first && id < first + 4;
}

}  // namespace Zelvan
