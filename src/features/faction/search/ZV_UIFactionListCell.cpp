#include "features/faction/search/ZV_UIFactionListCell.h"

#include "UI/Panels.h"
#include "UI/text/FitColumn.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/faction/FactionPanels.h"
#include "features/faction/common/FactionFaces.h"
#include "features/faction/search/ZV_UIFactionView.h"

namespace Zelvan {

namespace {
enum { viewTouched = 30, pendingTouched = 31 };
}  // namespace

ZV_UIFactionListCell::ZV_UIFactionListCell() {
    config();
    takeConfiguredSize();
    initControls();
}

void ZV_UIFactionListCell::config() {
    setConstants({{"width", 921}, {"height", 87}, {"view_x", 830}, {"request_x", 830}});
    setConstants({{"rank_x", 54}, {"faction_x", 197}, {"master_x", 363}, {"level_x", 503}, {"number_x", 649}});
}

void ZV_UIFactionListCell::initControls() {
    rank_ = addColumn("rank_x");
    rank_->setAnchorPoint(centerLeft);
    name_ = addColumn("faction_x");
    master_ = addColumn("master_x");
    level_ = addColumn("level_x");
    members_ = addColumn("number_x");
    for (Label* column : {rank_, name_, master_, level_, members_}) column->setColor(yellow);

    const float middle = getContentSize().height / 2;
    view_ = wordsButton("〈点击查看〉", green, 1, this, viewTouched);
    pending_ = wordsButton("〈申请中...〉", green, 2, this, pendingTouched);
    place(view_, center, getFloatConfig("view_x"), middle, this);
    place(pending_, center, getFloatConfig("request_x"), middle, this);
}

void ZV_UIFactionListCell::fill(Dictionary* entry) {
    Dictionary* faction = dictOf(entry, "list_faction_info");
    rank_->setString(textOf(entry, "custom_rank"));
    name_->setString(textOf(faction, "faction_name"));
    master_->setString(textOf(faction, "faction_master"));
    for (Label* name : {name_, master_}) fitColumn(name, getFloatConfig("master_x") - getFloatConfig("faction_x"));
    level_->setString(textOf(faction, "faction_level"));
    members_->setString(formatText("%d/%d", numOf(faction, "member_number"), numOf(faction, "max_member")));
    showLink(numOf(faction, "faction_request_id"));
}

void ZV_UIFactionListCell::showLink(int requestId) {
    view_->setVisible(requestId == 0);
    pending_->setVisible(requestId != 0);
}

// The record is that of the list's last reply, which so stays true.
bool ZV_UIFactionListCell::set_custom_request_status(Dictionary* update) {
    Dictionary* faction = dictOf(getEntry(), "list_faction_info");
    if (!faction || numOf(faction, "faction_id") != numOf(update, "faction_id")) return false;
    const int requestId = numOf(update, "faction_request_id");
    faction->set(box(requestId), "faction_request_id");
    showLink(requestId);
    return true;
}

void ZV_UIFactionListCell::ZVOnTouch(Object*, int tag) {
    if (tag == viewTouched || tag == pendingTouched) event_view();
}

void ZV_UIFactionListCell::event_view() {
    if (auto* details = pushPanel<ZV_UIFactionView>(panel::factionView)) details->set_faction_info(getEntry());
}

}  // namespace Zelvan
