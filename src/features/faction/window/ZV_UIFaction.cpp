#include "features/faction/window/ZV_UIFaction.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/FullScreen.h"
#include "core/Clock.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "features/faction/FactionPanels.h"
#include "features/faction/common/FactionRules.h"
#include "features/faction/manage/ZV_UIFactionManageMaster.h"
#include "features/faction/window/FactionDeeds.h"
#include "features/faction/window/FactionNavBar.h"
#include "protocol/Module_Faction.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
constexpr long long longAbsence = 7 * 24 * 3600;

// By FactionTab.
constexpr struct Page {
    bool isMember;
    int type;
} pages[] = {
    {false, panel::factionList}, {false, panel::factionCreate}, {true, panel::factionMine}, {true, panel::factionList}};
}  // namespace

ZV_UIFaction::ZV_UIFaction() {
    setContentSize(getVirtualContentSize());
    setAnchorPoint(bottomLeft);
    scalePanel(this);
}

void ZV_UIFaction::appearDidFinish() {
    if (!bar_) {  // its tabs come with the answer
        bar_ = make<FactionNavBar>();
        bar_->loadUIFace();
        place(bar_.get(), topLeft, 0, getContentSize().height, this);
    }
    Module_Faction::_instance()->sendMy_faction_info();
    if (getContent()) getContent()->appearDidFinish();
}

void ZV_UIFaction::showBar(bool isMember) {
    change_navbar(isMember ? panel::factionNavBarMine : panel::factionNavBarSearch);
}

// A new bar brings up the page of its first tab.
void ZV_UIFaction::change_navbar(int type) {
    if (replace(bar_, type)) place(bar_.get(), topLeft, 0, getContentSize().height, this);
}

void ZV_UIFaction::change_content(int type) {
    if (!replace(content_, type)) return;
    const Size face = getContentSize();
    place(getContent(), topCenter, face.width / 2, face.height - bar_->getHeight(), this);
    shrinkToScreen(getContent());
    getContent()->appearDidFinish();
}

void ZV_UIFaction::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == tabChosen) return async_handle_button_click(reply);
    // It carries the new faction. The founding page may have gone by now.
    const bool isFounded = tag == reply::faction::found_faction && numOf(reply, "result") == factionDone;
    if (isFounded) tag = reply::faction::my_faction_info_faction;
    if (tag == reply::faction::my_faction_info_faction) async_handle_my_faction_info(reply);
    if (tag == reply::faction::member_list_faction) async_handle_member_list(reply);
    tellFactionDeed(reply, tag);
    forwardToContent(reply, tag);
}

void ZV_UIFaction::async_handle_button_click(Dictionary* choice) {
    const Page page = itemAt(pages, numOf(choice, "type"));
    if (page.type == panel::none) return;
    showBar(page.isMember);
    change_content(page.type);
}

void ZV_UIFaction::async_handle_my_faction_info(Dictionary* reply) {
    if (Dictionary* faction = factionRecordOf(reply)) {
        Object* id = box(numOf(faction, "faction_id"));
        set(faction, "my_faction_info");
        set(id, "faction_id");
        set(box(worldNum(key::main_player_id) == numOf(faction, "faction_master_id")), "main_player_is_master");
        world()->set(id, key::faction_id);
    } else {
        del("faction_id");
        del("main_player_is_master");
        world()->del(key::faction_id);
    }
    // Nobody goes on managing what is no longer his to manage.
    const bool isMaster = isOwnFactionMaster(), isMember = ownFactionId() != 0;
    if (!isMaster) closePanel(panel::factionManageMaster);
    if (isMaster || !isMember) closePanel(panel::factionManageMember);
    showBar(!entriesOf(dictOf(reply, "faction_list")).empty());
}

void ZV_UIFaction::async_handle_member_list(Dictionary* reply) {
    Dictionary* members = dictOf(reply, "member_list");
    if (!members || !isAbout("faction_id", ownFactionId())) return;
    set(members, "member_list");
    if (auto* dialog = openPanel<ZV_UIFactionManageMaster>(panel::factionManageMaster)) dialog->showHeirs();
    for (const Entry& entry : entriesOf(members)) {
        Dictionary* member = dictOf(entry.value, "faction_member");
        const long long absence = serverNow() - numOf(member, "last_login_time");
        if (numOf(member, "job_id") == factionMaster && absence != 0)
            return setMasterNotLoggedLongTime(absence > longAbsence);
    }
}

ZV_UIFaction* factionWindow() {
    return openPanel<ZV_UIFaction>(panel::faction);
}

Object* factionWindowValue(const char* property) {
    const ZV_UIFaction* window = factionWindow();
    return window ? window->get(property) : nullptr;
}

void postToFactionWindow(Dictionary* data, AsyncDataTag_ tag) {
    if (ZV_UIFaction* window = factionWindow()) window->asyncProcessData(data, tag);
}

int ownFactionId() {
    return numOf(factionWindowValue("faction_id"));
}

bool isOwnFactionMaster() {
    return boolOf(factionWindowValue("main_player_is_master"));
}

void requestFactionMembers(int factionId) {
    if (factionId != 0) Module_Faction::_instance()->sendMember_list(box(factionId), box(""));
}

}  // namespace Zelvan
