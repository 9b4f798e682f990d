#include "features/faction/search/ZV_UIFactionList.h"

#include "UI/lists/ZVFlipPlane.h"
#include "engine/actions/CallAction.h"
#include "features/faction/FactionPanels.h"
#include "features/faction/common/FactionFaces.h"
#include "features/faction/common/FactionPagedPanel.h"
#include "features/faction/search/ZV_UIFactionListPage.h"
#include "protocol/Module_Faction.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int perScreen = ZV_UIFactionListPage::rows, screensPerServerPage = 2;

// The server counts its pages from 1.
int serverPageOf(int screenPage) {
    return screenPage / screensPerServerPage + 1;
}

int serverPageIn(Dictionary* reply) {
    return std::max(numOf(reply, "page_current"), 1);
}
}  // namespace

void ZV_UIFactionList::config() {
    setConstants({{"rank_x", 71}, {"faction_x", 197}, {"master_x", 363}, {"level_x", 503}, {"number_x", 649}});
    setConstants({{"rank_y", 496}, {"faction_y", 496}, {"master_y", 496}, {"level_y", 496}, {"number_y", 496}});
    setConstants({{"flip_w", 921}, {"flip_h", 445}, {"flip_y", 1}});
}

void ZV_UIFactionList::loadUIFace() {
    setBackground("ui_bg_921_546", "背景_921_546.png");
    addHeadings(this, {255, 149, 1},
                {{"排名", "rank"}, {"帮派", "faction"}, {"帮主", "master"}, {"等级", "level"}, {"人数", "number"}});
    pages_ = addFactionPages(this);
    pages_->bindFlipEvent(weakCall(this, &ZV_UIFactionList::event_flip));
    pages_->bindPeekEvent([this](int page) { refresh_faction_list(page); });
}

void ZV_UIFactionList::appearDidFinish() {
    Module_Faction::_instance()->sendFaction_list(box(""), box(""), box(0), box(serverPageOf(pages_->getCurFlipNum())));
}

// The last reply holds two pages: what it knows of this one is shown at once.
void ZV_UIFactionList::event_flip() {
    refresh_faction_list(pages_->getCurFlipNum());
    appearDidFinish();
}

void ZV_UIFactionList::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::faction::faction_list) return async_handle_faction_list(reply);
    pages_->asyncProcessDispatch(panel::factionListPage, reply, tag);
}

void ZV_UIFactionList::async_handle_faction_list(Dictionary* reply) {
    lastReply_ = reply;
    const int count = int(entriesOf(dictOf(reply, "faction_list")).size());
    refresh_page_num(serverPageIn(reply), numOf(reply, "page_total"), count);
    refresh_faction_list(pages_->getCurFlipNum());
}

// Only the last server page tells whether its second half exists.
void ZV_UIFactionList::refresh_page_num(int serverPage, int serverPages, int count) {
    const bool endsEarly = serverPage == serverPages && count <= perScreen;
    const long long screens = 1LL * screensPerServerPage * serverPages - (endsEarly ? 1 : 0);
    const int wanted = int(std::clamp<long long>(screens, 0, ZVFlipPlane::mostPages));
    while (pages_->getTotalFlipNum() > wanted) pages_->removeContentTemplate(pages_->getTotalFlipNum() - 1);
    pages_->setContentTemplate(panel::factionListPage, wanted - pages_->getTotalFlipNum());
}

void ZV_UIFactionList::refresh_faction_list(int screenPage) {
    auto* page = static_cast<ZV_UIFactionListPage*>(pages_->getTemplateByFlipNumber(screenPage));
    if (!page || serverPageIn(lastReply_.get()) != serverPageOf(screenPage)) return;
    std::vector<Entry> factions = entriesOf(dictOf(lastReply_.get(), "faction_list"));
    if (screenPage % screensPerServerPage == 1) {
        if (factions.size() <= perScreen) return;
        factions.erase(factions.begin(), factions.begin() + perScreen);
    }
    page->showFactions(factions, screenPage);
}

}  // namespace Zelvan
