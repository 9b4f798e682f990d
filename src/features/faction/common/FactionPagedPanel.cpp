#include "features/faction/common/FactionPagedPanel.h"

#include "UI/lists/ZVFlipPlane.h"
#include "features/faction/common/FactionFaces.h"

#include <algorithm>

namespace Zelvan {

ZVFlipPlane* addFactionPages(ZVUIBase* panel) {
    ZVFlipPlane* pages = ZVFlipPlane::object();
    pages->setFlipV(true);
    pages->setFlipMargin(0);
    pages->setContentSize({panel->getFloatConfig("flip_w"), panel->getFloatConfig("flip_h")});
    return placeMidway(pages, bottomCenter, "flip_y", panel);
}

void FactionPagedPanel::addPages(int pageType, int perPage) {
    pages_ = addFactionPages(this);
    list_ = make<PagedList>(pages_, nullptr, pageType, perPage, [this](ZVContentPlaneBase* page, int first, int count) {
        auto* rows = static_cast<FactionRowPage*>(page);
        preparePage(rows);
        rows->show(std::span(entries_).subspan(std::size_t(first), std::size_t(count)));
    });
}

void FactionPagedPanel::setEntries(const std::vector<Entry>& entries) {
    entries_.clear();
    for (const Entry& entry : entries) entries_.emplace_back(dictOf(entry.value));
    refresh_current_page();
}

void FactionPagedPanel::removeEntry(const std::function<bool(Dictionary*)>& matches) {
    const auto found = std::ranges::find_if(entries_, [&](const auto& entry) { return matches(entry.get()); });
    if (found == entries_.end()) return;
    entries_.erase(found);
    refresh_current_page();
}

void FactionPagedPanel::refresh_current_page() {
    list_->setCount(int(entries_.size()));
}

}  // namespace Zelvan
