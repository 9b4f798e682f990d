/*
 * Lines cells up from the corner to the right and returns their summed width and greatest height;
 * a skipped cell takes no room.
 */
#include "UI/layouts/ZVHBoxLayout.h"

#include "UI/layouts/ZVLayoutItem.h"

#include <algorithm>

namespace Zelvan {

Size ZVHBoxLayout::arrange(const Point& corner, bool isPlacing) {
    Size size;
    for (const auto& item : getItems()) {
        if (isSkipped(item.get())) continue;
        if (isPlacing) item->placeAt(corner + Point(size.width, 0));
        const Size cell = item->getFinalSize();
        size = {size.width + cell.width, std::max(size.height, cell.height)};
    }
    return size;
}

}  // namespace Zelvan
