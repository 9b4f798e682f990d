// Cards of one size, side by side in the middle of a window.
#pragma once

#include <vector>

namespace Zelvan {

class ZVUIBase;

// The window's constant "cell_space" is the gap between them, "black_off" how far below its middle they stand.
void addCardRow(ZVUIBase* window, const std::vector<ZVUIBase*>& cards);

}  // namespace Zelvan
