/*
 * Turns news of the faction war into world values, fresh requests and window updates. A new war or
 * a finished round brings no data that is used here: the handler asks for the cup list, just as
 * the gift push asks for the gift detail. That detail goes to the activity strip and to the gift
 * window.
 */
#include "protocol/Module_Faction_war.h"

#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/panels/ZVUIController.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "protocol/MainScreen.h"
#include "protocol/Replies.h"
#include "scene/SceneAccess.h"
#include "scene/hud/ActivityStrip.h"

using namespace Zelvan;

int Module_Faction_war::procNotify_status(Dictionary* push) {
    constexpr int atWar = 3;
    const bool isAtWar = numOf(push, "status") == atWar;
    // A status other than 3 counts as no war, so 0 or 4 brings up the notice if the war window is
    // open; the world values below are written in either case.
    if (!isAtWar && findPanel(panel::factionWarView)) askOk("帮派战已全部结束", [this] { block_close_scene(); });
    world()->set(box(isAtWar), key::activity_flag_faction_war);
    world()->set(memberOf(push, "status"), key::factionwar_notify_status_status);
    return 1;
}

void Module_Faction_war::block_close_scene() {
    ZVUIController::_instance()->closeInSceneEmpty();
}

int Module_Faction_war::procNotify_begin_faction_war(Dictionary*) {
    sendCup_list();
    return 1;
}

int Module_Faction_war::procNotify_round_over(Dictionary*) {
    sendCup_list();
    return 1;
}

int Module_Faction_war::procNotify_faction_war_gift(Dictionary*) {
    sendGet_faction_war_gift_detail();
    return 1;
}

int Module_Faction_war::procGet_faction_war_gift_detail(Dictionary* reply) {
    tellStrip(currentHud(), reply, factionWarGiftReply);
    return forwardReply(reply, {{panel::factionWarGift, reply::faction_war::get_faction_war_gift_detail}});
}

int Module_Faction_war::procGive_faction_war_gift(Dictionary* reply) {
    constexpr int handedOut = 0;
    forwardReply(reply, {{panel::factionWarGift, reply::faction_war::give_faction_war_gift}});
    // For the strip, which must not offer them any longer, however soon the window was closed.
    if (numOf(reply, "result") == handedOut) sendGet_faction_war_gift_detail();
    return 1;
}
