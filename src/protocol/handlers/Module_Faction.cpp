#include "protocol/Module_Faction.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "core/FunctionIds.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVSceneType.h"
#include "protocol/FactionLoss.h"
#include "protocol/MainScreen.h"
#include "protocol/Replies.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_City.h"
#include "scene/hud/ActivityStrip.h"
#include "scene/hud/ZVLeftGodCell.h"
#include "scene/places/ZVFactionLayer.h"

using namespace Zelvan;

namespace {
constexpr int done = 2, impeached = 30;

// True when it has worked. What follows from that is up to the caller: the dialog may be closed by now.
bool tellDialog(Dictionary* reply, const Target& dialog, int success = done) {
    forwardReply(reply, {dialog});
    return numOf(reply, "result") == success;
}

int rewriteFaction(Dictionary* reply, const Target& dialog) {
    if (tellDialog(reply, dialog)) Module_Faction::_instance()->sendMy_faction_info();
    return 1;
}

int changeMaster(Dictionary* reply, const Target& dialog, int success) {
    if (!tellDialog(reply, dialog, success)) return 1;
    Module_Faction::_instance()->sendMy_faction_info();
    Module_Faction::_instance()->sendMember_list(box(worldNum(key::faction_id)), box(""));
    return 1;
}

int leaveFaction(Dictionary* reply, const Target& dialog) {
    if (!tellDialog(reply, dialog)) return 1;
    showOwnFaction("");
    if (!leaveFactionHall()) Module_Faction::_instance()->sendMy_faction_info();
    return 1;
}

void showCoinBonus(int bonus) {
    if (auto* god = sideCell<ZVLeftGodCell>(currentHud(), godCell)) god->setCoinAdd(bonus);
}

ZVFactionLayer* feast() {
    const ZVScene_City* town = townScene();
    return town ? town->getFactionLayer() : nullptr;
}
}  // namespace

int Module_Faction::procFound_faction(Dictionary* reply) {
    forwardReply(reply, {{panel::faction, reply::faction::found_faction}});
    Dictionary* founded = dictOf(valueAt(reply, "faction_list/0/my_faction_info"));
    if (founded && numOf(reply, "result") == done) showOwnFaction(textOf(founded, "faction_name"));
    return 1;
}

int Module_Faction::procDisband_faction(Dictionary* reply) {
    return leaveFaction(reply, {panel::factionManageMaster, reply::faction::disband_faction});
}

int Module_Faction::procQuit_faction(Dictionary* reply) {
    return leaveFaction(reply, {panel::factionManageMember, reply::faction::quit_faction});
}

int Module_Faction::procMaster_transfer(Dictionary* reply) {
    return changeMaster(reply, {panel::factionManageMaster, reply::faction::master_transfer}, done);
}

int Module_Faction::procSeize_the_throne(Dictionary* reply) {
    return changeMaster(reply, {panel::factionManageMember, reply::faction::seize_the_throne}, impeached);
}

int Module_Faction::procModify_faction_notice(Dictionary* reply) {
    return rewriteFaction(reply, {panel::factionManageMaster, reply::faction::modify_faction_notice});
}

int Module_Faction::procModify_faction_desc(Dictionary* reply) {
    return rewriteFaction(reply, {panel::factionManageMaster, reply::faction::modify_faction_desc});
}

int Module_Faction::procMy_faction_info(Dictionary* reply) {
    showOwnFaction(textOf(valueAt(reply, "faction_list/0/my_faction_info/faction_name")));
    return forwardReply(reply, {{panel::chat, reply::faction::my_faction_info_chat},
                                {panel::chat, reply::faction::my_faction_info_channel},
                                {panel::activityBoard, reply::faction::my_faction_info_activityBoard},
                                {panel::faction, reply::faction::my_faction_info_faction}});
}

int Module_Faction::procFaction_message_notify(Dictionary* push) {
    constexpr int expelled = 40;
    if (numOf(push, "type") == expelled && numOf(push, "player_id") == worldNum(key::main_player_id)) loseFaction();
    return 1;
}

// The god's window may be closed by now; his blessings come on screen all the same.
int Module_Faction::procIncense(Dictionary* reply) {
    constexpr int burnt = 30;
    if (numOf(reply, "result") == burnt && isFunctionOpen(function::faction)) sendGet_blessing_count();
    return forwardReply(reply, {{panel::factionGod, reply::faction::incense}});
}

int Module_Faction::procGet_blessing_count(Dictionary* reply) {
    showBlessings<ZVLeftGodCell>(currentHud(), godCell, numOf(reply, "blessing_times"));
    showCoinBonus(numOf(reply, "coin_add"));
    return 1;
}

int Module_Faction::procBlessing_count_change(Dictionary* push) {
    enum { blessingsLeft = 36, coinBonus = 37 };
    const int changed = numOf(push, "result"), value = numOf(push, "value");
    if (changed == blessingsLeft) showBlessings<ZVLeftGodCell>(currentHud(), godCell, value);
    if (changed == coinBonus) showCoinBonus(value);
    return 1;
}

int Module_Faction::procCall_eat_info(Dictionary* reply) {
    if (findPanel(panel::activityBoard))
        return forwardReply(reply, {{panel::activityBoard, reply::faction::call_eat_info}});
    return tellStrip(townHud(), reply, factionFeastReply);
}

int Module_Faction::procCall_eat_detailed_info(Dictionary* reply) {
    if (feast()) feast()->handle_call_eat_detailed_info(reply);
    return 1;
}

int Module_Faction::procJoin_eat(Dictionary* reply) {
    if (feast()) feast()->handle_join_eat(reply);
    return 1;
}

int Module_Faction::procGet_faction_level(Dictionary* reply) {
    forwardReply(reply, {{panel::activityBoard, reply::faction::get_faction_level}});
    return tellStrip(townHud(), reply, factionLevelReply);
}
