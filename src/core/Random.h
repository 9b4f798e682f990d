// Chance that a seed repeats: main thread only, see engine/platform/Random.h.
#pragma once

namespace Zelvan {

double random01();  // 0 to below 1
int randomSign();   // 1 or -1

}  // namespace Zelvan
