#include "features/cross_server_realm/escort/rob_list/ZV_UITakeBible_listpage.h"

#include "UI/Build.h"
#include "core/Values.h"
#include "features/cross_server_realm/escort/rob_list/ZV_UITakeBible_listcell.h"

namespace Zelvan {

void ZV_UITakeBible_listpage::config() {
    ZVContentPlaneBase::config();
    setConstants({{"width", 840}, {"height", 400}, {"cell_x", 10}, {"cell_diff_x", 168}});
}

void ZV_UITakeBible_listpage::loadUIFace() {
    for (int i = 0; i < cells; ++i) {
        const float x = getFloatConfig("cell_x") + float(i) * getFloatConfig("cell_diff_x");
        cells_.push_back(
            place(autoreleased(new ZV_UITakeBible_listcell), centerLeft, x, getContentSize().height / 2, this));
        cells_.back()->setVisible(false);
    }
}

void ZV_UITakeBible_listpage::async_handle_current_page(const std::vector<Dictionary*>& entries) {
    for (std::size_t i = 0; i < cells_.size(); ++i) {
        cells_[i]->setVisible(i < entries.size());
        if (i < entries.size()) cells_[i]->update_withinfo(entries[i]);
    }
}

}  // namespace Zelvan
