/*
 * Keeps columns times rows cells in one list and places them row by row. Each setter runs
 * allocCells() at once, which adds or cuts cells at the end of the list. Measuring and placing
 * share hang(), so both count the same cells.
 */
#include "UI/layouts/ZVGridLayout.h"

#include "UI/layouts/ZVLayoutItem.h"

#include <algorithm>

namespace Zelvan {

void ZVGridLayout::setXAxisNum(int columns) {
    columns_ = std::max(columns, 0);
    allocCells();
}

void ZVGridLayout::setYAxisNum(int rows) {
    rows_ = std::max(rows, 0);
    allocCells();
}

void ZVGridLayout::allocCells() {
    // From 4 columns by 2 rows to 2 by 4, setting the columns first cuts the list to 4 cells and
    // lets go of what the others held; setting the rows first keeps 8.
    const int wanted = columns_ * rows_;
    while (int(getItems().size()) > wanted) removeItemByIndex(int(getItems().size()) - 1);
    appendCells(wanted - int(getItems().size()));
}

int ZVGridLayout::getEmptyCellNum() const {
    return int(std::count_if(getItems().begin(), getItems().end(), [](const auto& item) { return item->isEmpty(); }));
}

void ZVGridLayout::setAllCellSize(float width, float height) {
    for (const auto& item : getItems()) item->setCellSize({width, height});
}

Point ZVGridLayout::indexToPoint(int index, int columns) {
    // With 3 columns, index 7 gives (1, 2).
    return columns > 0 ? Point(float(index % columns), float(index / columns)) : Point(-1, 0);
}

// The cells hang from the top of their row, and how high that is only the whole grid tells.
Size ZVGridLayout::arrange(const Point& corner, bool isPlacing) {
    const Size size = hang({}, false);
    return isPlacing ? hang(corner + Point(0, size.height), true) : size;
}

Size ZVGridLayout::hang(const Point& top, bool isPlacing) {
    Size size;
    for (int row = 0; row < rows_; ++row) {
        Size line;
        for (int column = 0; column < columns_; ++column) {
            ZVLayoutItem* item = itemByPoint(column, row);
            if (!item || isSkipped(item)) continue;
            // An empty cell has a final size of zero, so its cell size is taken to keep its place
            // open.
            const Size cell = item->isEmpty() ? item->getCellSize() : item->getFinalSize();
            // With rows 20 and 30 high the top is at 50: a cell as high as its row lands at 30 in
            // the first and at 0 in the second.
            if (isPlacing) item->placeAt(top + Point(line.width, -size.height - cell.height));
            line = {line.width + cell.width, std::max(line.height, cell.height)};
        }
        size = {std::max(size.width, line.width), size.height + line.height};
    }
    return size;
}

}  // namespace Zelvan
