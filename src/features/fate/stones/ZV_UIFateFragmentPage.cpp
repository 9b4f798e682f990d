#include "features/fate/stones/ZV_UIFateFragmentPage.h"

#include "UI/Build.h"
#include "features/fate/stones/ZV_UIFateFragmentCell.h"

namespace Zelvan {

void ZV_UIFateFragmentPage::config() {
    ZVContentPlaneBase::config();
    setConstants({{"width", 722}, {"height", 456}, {"sep_y", 39}, {"sep_y_inc", 104}});
    setConstants({{"cell_x", 36}, {"cell_y", 400}, {"cell_x_inc", 358}, {"cell_y_inc", 102}});
}

void ZV_UIFateFragmentPage::loadUIFace() {
    for (int row = 0; row < rows; ++row)
        place(picture("ui_fateshop", "命格兑换_分割线.png"), bottomCenter, getContentSize().width / 2,
              getFloatConfig("sep_y") + float(row) * getFloatConfig("sep_y_inc"), this);
}

void ZV_UIFateFragmentPage::addCell(const FateOffer& offer) {
    if (cells_ == capacity) return;
    const Point at = gridPlace(cells_++, rows, {getFloatConfig("cell_x"), getFloatConfig("cell_y")},
                               {getFloatConfig("cell_x_inc"), -getFloatConfig("cell_y_inc")}, GridOrder::ColumnFirst);
    place(autoreleased(new ZV_UIFateFragmentCell(offer)), centerLeft, at.x, at.y, this);
}

}  // namespace Zelvan
