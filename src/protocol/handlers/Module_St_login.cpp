/*
 * Takes the answer to the realm login: a refusal leads back out, a welcome into the realm's town.
 */
#include "protocol/Module_St_login.h"

#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "protocol/TownPlayers.h"

using namespace Zelvan;

int Module_St_login::procLogin(Dictionary* reply) {
    constexpr int welcome = 0;
    world()->set(memberOf(reply, "player_id"), key::st_main_player_id);
    if (numOf(reply, "result") != welcome) {
        leaveRealm("进入失败");
        return 1;
    }
    // Flag and player id are both stored before the town is entered.
    world()->set(box(true), key::login_st_world);
    world()->enterTown(realmTown);
    return 1;
}
