// The screen against the design of the panels, which is 640 high and, where its width matters, 960 wide.
#pragma once

namespace Zelvan {

inline constexpr float designWidth = 960, designHeight = 640;

bool isPhone();
float uiScale();  // of everything designed; 1 off the phone

}  // namespace Zelvan
