#include "features/faction/log/ZV_UIFactionLogListPage.h"

#include "features/faction/log/ZV_UIFactionLogListCell.h"

namespace Zelvan {

void ZV_UIFactionLogListPage::config() {
    setConstants({{"width", 543}, {"height", 406}});
    setConstants({{"sep_y", 406}, {"sep_y_off", 47}, {"cell_y", 404}, {"cell_y_off", 47}});
}

void ZV_UIFactionLogListPage::loadUIFace() {
    addRows(rows, shortRule, [] { return autoreleased(new ZV_UIFactionLogListCell); });
}

}  // namespace Zelvan
