// A grid of fixed cells, row by row from the top. Its columns line up when their cells are equally wide.
#pragma once

#include "UI/layouts/ZVLayout.h"

namespace Zelvan {

// The base class knows the cells as one list, and column and row are turned into an index there.
// Changing the number of columns therefore moves contents to other places, while changing the rows
// leaves those that remain where they are.
class ZVGridLayout : public ZVLayout {
public:
    void setXAxisNum(int columns);
    void setYAxisNum(int rows);
    int getEmptyCellNum() const;
    void setAllCellSize(float width, float height);

    ZVLayoutItem* itemByPoint(int column, int row) const { return itemByIndex(indexAt(column, row)); }
    Point pointOfWidget(const Node* widget) const { return indexToPoint(indexOfWidget(widget), columns_); }

    static Point indexToPoint(int index, int columns);  // (column, row); without columns (-1, 0)
    // The column must lie below the number of columns, or the index falls into a later row.
    static int pointToIndex(int column, int row, int columns) { return column + row * columns; }

    // Unused.
    int getXAxisNum() const { return columns_; }
    int getYAxisNum() const { return rows_; }
    void setWidgetByPoint(Node* widget, int column, int row) { setWidgetByIndex(widget, indexAt(column, row)); }
    void setLayoutByPoint(ZVLayout* layout, int column, int row) { setLayoutByIndex(layout, indexAt(column, row)); }
    ZVMargin* marginByPoint(int column, int row) const { return marginByIndex(indexAt(column, row)); }
    // Takes the cell itself out, so later ones move up by one index and the last place has no cell
    // until allocCells() runs again.
    void removeItemByPoint(int column, int row) { removeItemByIndex(indexAt(column, row)); }

protected:
    Size arrange(const Point& corner, bool isPlacing) override;
    void allocCells() override;
    bool hasFixedCells() const override { return true; }

private:
    int indexAt(int column, int row) const { return pointToIndex(column, row, columns_); }
    Size hang(const Point& top, bool isPlacing);

    int columns_ = 0, rows_ = 0;
};

}  // namespace Zelvan
