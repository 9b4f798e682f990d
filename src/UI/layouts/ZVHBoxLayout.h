// A row: cells from left to right on one bottom line.
#pragma once

#include "UI/layouts/ZVLayout.h"

namespace Zelvan {

class ZVHBoxLayout : public ZVLayout {
public:
    // What so many cells take, with or without the room to the right of the last one.
    float widgetsLength(int start, int count) const { return lengthOf(start, count, &Size::width, &ZVMargin::r); }
    float widgetsLengthPlusLastSpacing(int start, int count) const { return lengthOf(start, count, &Size::width); }

protected:
    Size arrange(const Point& corner, bool isPlacing) override;
};

}  // namespace Zelvan
