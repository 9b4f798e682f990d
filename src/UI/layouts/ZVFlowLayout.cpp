#include "UI/layouts/ZVFlowLayout.h"

#include "UI/layouts/ZVLayoutItem.h"

#include <algorithm>

namespace Zelvan {

// The cells hang from the top of their line, and how high that is only the whole run tells.
Size ZVFlowLayout::arrange(const Point& corner, bool isPlacing) {
    const float height = hang({}, false);
    if (isPlacing) hang(corner + Point(0, height), true);
    return {returnWidth_, height};
}

float ZVFlowLayout::hang(const Point& top, bool isPlacing) {
    float x = 0, done = 0, line = 0;
    lines_ = 1;
    for (const auto& item : getItems()) {
        if (isSkipped(item.get())) continue;
        const Size cell = item->getFinalSize();
        if (x + cell.width > returnWidth_) {
            done += line;
            line = 0;
            x = indent_;
            ++lines_;
        }
        if (isPlacing) item->placeAt(top + Point(x, -done - cell.height));
        line = std::max(line, cell.height);
        x += cell.width;
    }
    if (done + line == 0) lines_ = 0;
    return done + line;
}

}  // namespace Zelvan
