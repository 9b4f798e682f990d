// The number of a panel, as the toolkit handles it. Those that have names stand in UI/ContentTypes.h.
#pragma once

namespace Zelvan {

using e_ZVUIContentType = int;

namespace panel {
inline constexpr int none = 0;
inline constexpr int controller = 1;  // stands for the current panel when one is looked up
inline constexpr int plain = 163;     // ZVContentPlaneBase; the type of every panel that was given none
}  // namespace panel

}  // namespace Zelvan
