#include "features/faction/requests/ZV_UIFactionVerifyPage.h"

#include "features/faction/requests/ZV_UIFactionVerifyCell.h"

namespace Zelvan {

void ZV_UIFactionVerifyPage::config() {
    setConstants({{"width", 543}, {"height", 385}});
    setConstants({{"sep_y", 385}, {"sep_y_off", 77}, {"cell_y", 383}, {"cell_y_off", 77}});
}

void ZV_UIFactionVerifyPage::loadUIFace() {
    addRows(rows, shortRule, [] { return autoreleased(new ZV_UIFactionVerifyCell); });
}

}  // namespace Zelvan
