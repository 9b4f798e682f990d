#include "protocol/Module_Stc_login.h"

#include "UI/Hints.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "network/ZVStNetwork.h"
#include "protocol/Receivers.h"
#include "protocol/Requests.h"
#include "protocol/TownPlayers.h"

using namespace Zelvan;

// With an address the loading scene logs in there.
int Module_Stc_login::procGet_login_info(Dictionary* reply) {
    // Late: he has gone elsewhere, or has got in by asking again.
    if (asked() && !world()->getSceneByKind(sceneCity)) return 1;
    constexpr struct {
        const char *field, *key;
    } parts[] = {{"server_name", key::st_world_server},
                 {"time", key::login_st_world_time},
                 {"pass_code", key::st_world_pass_code},
                 {"server_host", key::st_world_host},
                 {"port", key::st_world_port}};
    for (const auto& part : parts) world()->set(memberOf(reply, part.field), part.key);
    if (textOf(reply, "server_host").empty()) {
        showHint("进入失败");
        return 1;
    }
    world()->set(box(false), key::login_st_world);
    world()->del(key::st_main_player_id);  // with it he would count as logged in, and wait there for good
    world()->changeScene(sceneLoading);
    return 1;
}

int Module_Stc_login::procNotify_change_status(Dictionary* push) {
    constexpr int closed = 2;
    const bool isClosed = numOf(push, "status") == closed;
    if (isClosed && isInRealmTown())
        leaveRealm();
    else if (isClosed)
        ZVStNetwork::_instance()->reConnect();
    handTo(&Announcer::handle_notify_fairyland_change_status, push);
    return 1;
}
