#include "protocol/Module_St_login.h"

#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"

using namespace Zelvan;

int Module_St_login::procLogin(Dictionary* reply) {
    enum { welcome = 0, refused = 1 };
    world()->set(memberOf(reply, "player_id"), key::st_main_player_id);
    const int result = numOf(reply, "result");
    if (result == welcome) world()->set(box(true), key::login_st_world);
    if (result == welcome) world()->enterTown(realmTown);
    if (result == refused) world()->enterTown(worldNum(key::last_city_town_id));
    return 1;
}
