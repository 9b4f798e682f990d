/*
 * Stacks cells upwards from the corner, taking the list backwards so that the first ends on top,
 * and returns the greatest width and the summed height.
 */
#include "UI/layouts/ZVVBoxLayout.h"

#include "UI/layouts/ZVLayoutItem.h"

#include <algorithm>

namespace Zelvan {

Size ZVVBoxLayout::arrange(const Point& corner, bool isPlacing) {
    Size size;
    for (auto item = getItems().rbegin(); item != getItems().rend(); ++item) {
        if (isSkipped(item->get())) continue;
        if (isPlacing) (*item)->placeAt(corner + Point(0, size.height));
        const Size cell = (*item)->getFinalSize();
        size = {std::max(size.width, cell.width), size.height + cell.height};
    }
    return size;
}

}  // namespace Zelvan
