/*
 * Passes the contest's current step to the activity strip and three contest windows, and a war
 * report to the report or standings window.
 */
#include "protocol/Module_Server_war.h"

#include "UI/ContentTypes.h"
#include "protocol/MainScreen.h"
#include "protocol/Replies.h"
#include "scene/SceneAccess.h"
#include "scene/hud/ActivityStrip.h"

using namespace Zelvan;

int Module_Server_war::procGet_race_step(Dictionary* reply) {
    // The strip gets the reply through a call of its own, as the forwarding below addresses
    // panels.
    tellStrip(currentHud(), reply, contestStepReply);
    constexpr int tag = reply::server_war::get_race_step;
    return forwardReply(
        reply, {{panel::serverWarSignup, tag}, {panel::serverWarMyStandings, tag}, {panel::serverWarCup, tag}});
}

int Module_Server_war::procGet_player_war_report(Dictionary* reply) {
    constexpr int tag = reply::server_war::get_player_war_report;
    return forwardToOpen(reply, {panel::serverWarReport, tag}, {panel::serverWarMyStandings, tag});
}
