#include "features/story/quests/ZV_UIQuestPage.h"

#include "UI/Build.h"
#include "features/story/quests/ZV_UIQuestCell.h"

namespace Zelvan {

void ZV_UIQuestPage::config() {
    setConstants({{"width", 882}, {"height", 508}, {"cell_y", 428}, {"cell_y_inc", 172}});
}

void ZV_UIQuestPage::loadUIFace() {
    for (int i = 0; i < cellCount; ++i) {
        const float y = getFloatConfig("cell_y") - i * getFloatConfig("cell_y_inc");
        cells_.push_back(place(autoreleased(new ZV_UIQuestCell), center, getContentSize().width / 2, y, this));
        cells_.back()->setVisible(false);
    }
}

void ZV_UIQuestPage::async_handle_custom_quest_list(std::span<const Ref<Dictionary>> entries) {
    for (std::size_t i = 0; i < cells_.size(); ++i) {
        cells_[i]->setVisible(i < entries.size());
        if (i < entries.size()) cells_[i]->async_handle_custom_quest_list(entries[i].get());
    }
}

}  // namespace Zelvan
