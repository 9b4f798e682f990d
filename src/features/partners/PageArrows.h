// The arrows beside a row of pages with one partner each.
#pragma once

#include "core/Names.h"

namespace Zelvan {

class ZVButton;
class ZVFlipPlane;
class ZVTouchSelector;

// It reports its step, -1 to the left or +1 to the right, as its data.
ZVButton* pageArrow(int step, ZVTouchSelector* target, int tag);
bool turnPage(ZVFlipPlane* pages, int step);  // false at the ends

}  // namespace Zelvan
