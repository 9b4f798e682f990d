#include "features/faction/members/ZV_UIFactionMemberListPage.h"

#include "core/Callbacks.h"
#include "features/faction/members/ZV_UIFactionMemberListCell.h"

namespace Zelvan {

void ZV_UIFactionMemberListPage::config_big_style() {
    setConstants({{"width", 543}, {"height", 385}});
    setConstants({{"sep_y", 385}, {"sep_y_off", 77}, {"cell_y", 383}, {"cell_y_off", 77}});
}

void ZV_UIFactionMemberListPage::config_small_style() {
    setConstants({{"width", 543}, {"height", 352}});
    setConstants({{"sep_y", 352}, {"sep_y_off", 44}, {"cell_y", 350}, {"cell_y_off", 44}});
}

void ZV_UIFactionMemberListPage::setStyle(MemberStyle style) {
    if (!getRows().empty()) return;
    if (style == MemberStyle::big)
        config_big_style();
    else
        config_small_style();
    addRows(membersPerPage(style), shortRule, [this, style] {
        auto* row = autoreleased(new ZV_UIFactionMemberListCell(style));
        row->setHideOtherCellHightCallback(ifAlive(this, [this] { hideCellHighlight(); }));
        return row;
    });
}

void ZV_UIFactionMemberListPage::hideCellHighlight() {
    for (FactionRow* row : getRows()) static_cast<ZV_UIFactionMemberListCell*>(row)->show_highlight(false);
}

}  // namespace Zelvan
