// The screen against the design of the panels, which is 640 high.
#pragma once

namespace Zelvan {

inline constexpr float designHeight = 640;

bool isPhone();
float uiScale();  // of everything designed; 1 off the phone

}  // namespace Zelvan
