#include "features/bosses/melee/ZV_UIChaosPKPage.h"

#include "UI/Build.h"
#include "features/bosses/melee/ZV_UIChaosPKCell.h"

#include <algorithm>

namespace Zelvan {

void ZV_UIChaosPKPage::config() {
    setConstants({{"width", 921}, {"height", 498}});
    setConstants({{"cell_y", 440}, {"cell_y_inc", 125}, {"sep_y", 0}, {"sep_y_inc", 126}});
}

void ZV_UIChaosPKPage::loadUIFace() {
    const float middle = getWidth() / 2;
    for (int i = 0; i < places; ++i) {
        cells_.push_back(place(autoreleased(new ZV_UIChaosPKCell), center, middle,
                               getFloatConfig("cell_y") - float(i) * getFloatConfig("cell_y_inc"), this));
        cells_.back()->setVisible(false);
        place(picture("ui_chaos_pk", "大乱斗_底框线.png"), bottomCenter, middle,
              getFloatConfig("sep_y") + float(i) * getFloatConfig("sep_y_inc"), this);
    }
}

// News change the first two fights, or push them down.
bool ZV_UIChaosPKPage::showsAlready(std::span<const MeleeFight> fights) const {
    if (fights.size() != shown_) return false;
    for (std::size_t i = 0; i < std::min<std::size_t>(shown_, 2); ++i)
        if (fights[i].reportId != cells_[i]->getReportId()) return false;
    return true;
}

void ZV_UIChaosPKPage::async_handle_chaos_pk_list(std::span<const MeleeFight> fights) {
    if (fights.size() > cells_.size() || showsAlready(fights)) return;  // their countdowns go on
    shown_ = fights.size();
    for (std::size_t i = 0; i < cells_.size(); ++i) {
        cells_[i]->setVisible(i < shown_);
        if (i < shown_) cells_[i]->async_handle_class_player_chaos_pk_info(fights[i]);
    }
}

}  // namespace Zelvan
