#include "features/bag/gilding/ZV_UIOilExchangePage.h"

#include "UI/Build.h"
#include "features/bag/gilding/ZV_UIOilExchangeCell.h"

namespace Zelvan {

void ZV_UIOilExchangePage::config() {
    setConstants({{"width", 722}, {"height", 456}, {"sep_y", 39}, {"sep_y_inc", 104}});
    setConstants({{"cell_x", 36}, {"cell_y", 400}, {"cell_x_inc", 358}, {"cell_y_inc", 102}});
}

void ZV_UIOilExchangePage::loadUIFace() {
    for (int row = 0; row < rows; ++row)
        place(picture("ui_fateshop", "命格兑换_分割线.png"), bottomCenter, getContentSize().width / 2,
              getFloatConfig("sep_y") + float(row) * getFloatConfig("sep_y_inc"), this);
}

void ZV_UIOilExchangePage::fill(const std::vector<int>& oilIds) {
    if (std::exchange(filled_, true)) return;
    const Point first(getFloatConfig("cell_x"), getFloatConfig("cell_y"));
    const Point step(getFloatConfig("cell_x_inc"), -getFloatConfig("cell_y_inc"));
    for (int i = 0; i < std::ssize(oilIds); ++i) {
        const Point at = gridPlace(i, rows, first, step, GridOrder::ColumnFirst);
        place(autoreleased(new ZV_UIOilExchangeCell), centerLeft, at.x, at.y, this)->setOilID(oilIds[i]);
    }
}

}  // namespace Zelvan
