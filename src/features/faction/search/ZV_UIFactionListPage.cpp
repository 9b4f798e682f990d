#include "features/faction/search/ZV_UIFactionListPage.h"

#include "features/faction/search/ZV_UIFactionListCell.h"
#include "features/faction/window/ZV_UIFaction.h"

namespace Zelvan {

void ZV_UIFactionListPage::config() {
    setConstants({{"width", 921}, {"height", 445}});
    setConstants({{"sep_y", 445}, {"sep_y_off", 89}, {"cell_y", 443}, {"cell_y_off", 89}});
}

// A server may have hundreds of pages, of which the player sees a few: only those get rows.
void ZV_UIFactionListPage::showFactions(const std::vector<Entry>& factions, int pageIndex) {
    if (getRows().empty()) addRows(rows, longRule, [] { return autoreleased(new ZV_UIFactionListCell); });
    Records ranked;
    for (int rank = pageIndex * rows + 1; const Entry& faction : factions) {
        Dictionary* info = dictOf(faction.value, "list_faction_info");
        ranked.emplace_back(record({{"list_faction_info", info}, {"custom_rank", box(rank++)}}));
    }
    show(ranked);
}

void ZV_UIFactionListPage::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == ZV_UIFaction::requestStatusChanged) async_handle_custom_request_status(reply);
}

void ZV_UIFactionListPage::async_handle_custom_request_status(Dictionary* update) {
    for (FactionRow* row : getRows())
        if (row->isVisible() && static_cast<ZV_UIFactionListCell*>(row)->set_custom_request_status(update)) return;
}

}  // namespace Zelvan
