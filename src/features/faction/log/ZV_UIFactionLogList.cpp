#include "features/faction/log/ZV_UIFactionLogList.h"

#include "features/faction/FactionPanels.h"
#include "features/faction/common/FactionFaces.h"
#include "features/faction/common/FactionRules.h"
#include "features/faction/log/ZV_UIFactionLogListPage.h"
#include "protocol/Module_Faction.h"

namespace Zelvan {

void ZV_UIFactionLogList::config() {
    setConstants({{"width", 543}, {"height", 468}, {"log_x", 16}, {"log_y", 428}, {"time_x", 476}, {"time_y", 428}});
    setConstants({{"flip_w", 543}, {"flip_h", 406}, {"flip_y", 1}});
}

void ZV_UIFactionLogList::loadUIFace() {
    placeAt(label("成员贡献记录", 21, headingInk), centerLeft, "log", this);
    placeAt(label("时间", 21, headingInk), center, "time", this);
    addPages(panel::factionLogListPage, ZV_UIFactionLogListPage::rows);
}

void ZV_UIFactionLogList::appearDidFinish() {
    Module_Faction::_instance()->sendFaction_contribution_list();
}

void ZV_UIFactionLogList::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::faction::faction_contribution_list) async_handle_faction_contribution_list(reply);
}

void ZV_UIFactionLogList::async_handle_faction_contribution_list(Dictionary* reply) {
    setEntries(sortedEntries(dictOf(reply, "faction_contribution_list"), sort_contribution_list));
}

}  // namespace Zelvan
