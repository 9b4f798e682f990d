#include "protocol/Module_Server_war.h"

#include "UI/ContentTypes.h"
#include "features/activities/ZV_UIActivityArea.h"
#include "protocol/MainScreen.h"
#include "protocol/Replies.h"
#include "scene/SceneAccess.h"

using namespace Zelvan;

int Module_Server_war::procGet_race_step(Dictionary* reply) {
    tellStrip(currentHud(), reply, contestStepReply);
    return forwardReply(reply, {{panel::serverWarSignup, 190},
                                {panel::serverWarMyStandings, 190},
                                {panel::serverWarCup, 190}});
}

int Module_Server_war::procGet_player_war_report(Dictionary* reply) {
    return forwardToOpen(reply, {panel::serverWarReport, 196}, {panel::serverWarMyStandings, 196});
}
