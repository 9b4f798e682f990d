// A column: cells from top to bottom on one left edge.
#pragma once

#include "UI/layouts/ZVLayout.h"

namespace Zelvan {

class ZVVBoxLayout : public ZVLayout {
public:
    // What so many cells take, with or without the room under the last one.
    float widgetsLength(int start, int count) const { return lengthOf(start, count, &Size::height, &ZVMargin::b); }
    float widgetsLengthPlusLastSpacing(int start, int count) const { return lengthOf(start, count, &Size::height); }

protected:
    Size arrange(const Point& corner, bool isPlacing) override;
};

}  // namespace Zelvan
