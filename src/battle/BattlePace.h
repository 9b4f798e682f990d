// How fast and how large the open stage shows its battle. What plays on it follows.
#pragma once

namespace Zelvan {

// Both are 1 without a stage.
float battleSpeed();  // multiplies durations: smaller is faster
float battleScale();

}  // namespace Zelvan
