// What lies above what in a scene, below the panels and hints of UI/Layers.h.
#pragma once

namespace Zelvan::layer {

inline constexpr int map = 10;
inline constexpr int blackBars = 51;
inline constexpr int goHint = 51;
inline constexpr int awardBox = 62;
inline constexpr int banner = 999;
inline constexpr int hud = 1000;
inline constexpr int corner = 1001;  // the quest tracker, or the back button
inline constexpr int questStatus = 1002;
inline constexpr int guide = 1003;

}  // namespace Zelvan::layer
