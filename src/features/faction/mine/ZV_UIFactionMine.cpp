#include "features/faction/mine/ZV_UIFactionMine.h"

#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVOption.h"
#include "UI/text/FitColumn.h"
#include "core/Text.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "features/faction/FactionPanels.h"
#include "features/faction/common/FactionFaces.h"
#include "features/faction/common/FactionRules.h"
#include "features/faction/window/ZV_UIFaction.h"
#include "protocol/Module_Faction.h"
#include "protocol/TownPlayers.h"

#include <algorithm>

namespace Zelvan {

namespace {
enum { agoraTouched = 20, manageTouched = 21, tabTouched = 22 };
constexpr Color3 captionInk(198, 131, 0);
constexpr int experienceRun = 7;  // of the facts
constexpr float mostDigits = 17;

enum { membersTab = 0, requestsTab = 3 };
constexpr struct Page {
    const char* caption;
    int type;
} pages[] = {{"成员", panel::factionMemberList},
             {"日志", panel::factionLogList},
             {"活动", panel::factionActivity},
             {"审核", panel::factionVerify}};
}  // namespace

void ZV_UIFactionMine::config() {
    setConstants({{"name_x", 182}, {"name_y", 498}, {"desc_s", 20}, {"desc_x", 36}, {"desc_y", 466}, {"exp_y", 276}});
    setConstants({{"notice_w", 300}, {"notice_x", 36}, {"notice_y", 230}});
    setConstants({{"agora_x", 110}, {"agora_y", 62}, {"manage_x", 258}, {"manage_y", 62}});
    setConstants({{"content_x", 359}, {"content_y", 22}, {"option_x", 369}, {"option_y", 487}, {"option_x_inc", 132}});
}

void ZV_UIFactionMine::loadUIFace() {
    setBackground("ui_faction_mine_bg", "我的帮派_背景.png");
    name_ = placeAt(label(""), center, "name", this);
    const float width = getFloatConfig("notice_w");
    facts_ = factSheet({"帮派等级  ", "\n帮派排名  ", "\n帮派人数  ", "\n帮派经验  "}, captionInk, width,
                       getFloatConfig("desc_s"));
    placeAt(facts_, topLeft, "desc", this);
    contribution_ = place(label("", 21, green), topLeft, getFloatConfig("desc_x"), getFloatConfig("exp_y"), this);
    notice_ = placeAt(factSheet({"帮派公告  "}, captionInk, width, 0), topLeft, "notice", this);

    // The two stand so close that a touch between them would be for both.
    placeAt(bigButton("集会所", this, agoraTouched), center, "agora", this)->setSwallowsTouches(true);
    placeAt(bigButton("帮派管理", this, manageTouched), center, "manage", this)->setSwallowsTouches(true);
    addTabs();
    showPage(membersTab);
}

void ZV_UIFactionMine::appearDidFinish() {
    getContent()->appearDidFinish();
    Module_Faction::_instance()->sendMy_faction_info();
}

void ZV_UIFactionMine::addTabs() {
    for (const Page& page : pages) {
        const int index = int(tabs_.size());
        const float x = getFloatConfig("option_x") + float(index) * getFloatConfig("option_x_inc");
        ZVOption* tab = factionTab(page.caption, this, tabTouched, index);
        // The last one lies within the reach of the bar's close button, so a tab keeps every touch on it for itself.
        tab->setTouchPriority(tab->getTouchPriority() - 1);
        tab->setSwallowsTouches(true);
        tab->setSelCanTouch(true);
        tabs_.push_back(place(tab, bottomLeft, x, getFloatConfig("option_y"), this));
    }
    tabs_[requestsTab]->setVisible(false);
}

bool ZV_UIFactionMine::showPage(int index) {
    selectOnly(tabs_, itemAt(tabs_, index));
    const Page page = itemAt(pages, index);
    if (page.type == panel::none || !replace(content_, page.type)) return false;
    placeAt(getContent(), bottomLeft, "content", this);
    return true;
}

void ZV_UIFactionMine::ZVOnTouch(Object* data, int tag) {
    if (tag == agoraTouched) event_agora();
    if (tag == manageTouched) event_manage();
    if (tag == tabTouched) event_option(numOf(data));
}

void ZV_UIFactionMine::event_option(int index) {
    if (showPage(index)) getContent()->appearDidFinish();
}

void ZV_UIFactionMine::event_manage() {
    if (!isOwnFactionMaster() && awaits(this, reply::faction::member_list_faction)) return;  // may he impeach?
    pushPanel(isOwnFactionMaster() ? panel::factionManageMaster : panel::factionManageMember);
}

void ZV_UIFactionMine::event_agora() {
    if (isInRealmTown()) return showHint("仙界场景不允许进入集会所");
    if (worldNum(key::town_id) == factionTown) return closeAllPanels();
    world()->enterTown(factionTown);
}

void ZV_UIFactionMine::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::faction::my_faction_info_faction) async_handle_my_faction_info(reply);
    forwardToContent(reply, tag);
}

void ZV_UIFactionMine::async_handle_my_faction_info(Dictionary* reply) {
    Dictionary* faction = factionRecordOf(reply);
    name_->setString(textOf(faction, "faction_name"));
    fitColumn(name_, 2 * (getFloatConfig("name_x") - getFloatConfig("desc_x")));
    const std::string experience = formatText("%d/%d", numOf(faction, "exp"), numOf(faction, "require_exp"));
    const float share = std::min(1.f, mostDigits / float(experience.size()));  // more would take a second line
    facts_->setFontSize(21 * share, experienceRun);
    showFacts(facts_, {textOf(faction, "faction_level"), textOf(faction, "ranking"), textOf(faction, "member_number"),
                       experience});
    contribution_->setString(formatText("本周累计贡献%d经验", numOf(faction, "now_week_con")));
    showFacts(notice_, {textOf(faction, "faction_notice")});
    const int job = numOf(faction, "job_id");
    const bool decides = job == factionMaster || job == factionViceMaster;
    tabs_[requestsTab]->setVisible(decides);
    if (!decides && getContent()->getUIType() == panel::factionVerify) event_option(membersTab);  // he has lost his job
}

}  // namespace Zelvan
