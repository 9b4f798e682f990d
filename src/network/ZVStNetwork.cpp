#include "network/ZVStNetwork.h"

#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "core/java/ZVJniCommon.h"
#include "engine/platform/Log.h"

#include <utility>

namespace Zelvan {

namespace {
ZVStNetwork* network = nullptr;
}

ZVStNetwork* ZVStNetwork::_instance() {
    if (!network) network = new ZVStNetwork;
    return network;
}

void ZVStNetwork::_purgeRelease() {
    delete std::exchange(network, nullptr);
}

ZVStNetwork::ZVStNetwork() : ZVGateway({key::keep_st_alive, key::st_reConnect}) {}

// The game's key is set, not the realm's: this connection comes back by itself with a new session. It gets one attempt,
// or a closed realm would keep a player waiting who has left it.
void ZVStNetwork::reConnect() {
    // The new session has no login: whoever still counted as being in the realm would wait there for good.
    if (worldValue(key::st_main_player_id))
        for (const char* login : {key::st_main_player_id, key::login_st_world}) world()->del(login);
    giveSessionUp();
    ZVJniCommon::closeProgressDialog();  // he plays on; a realm that is gone may never answer
    world()->set(box(true), key::st_reConnect);
}

void ZVStNetwork::tellConnected() {
    log(" ZVStNetwork::socketDidConnectToStHost -> delegate->didConnectToStHost() ");
    world()->del(key::st_reConnect);
    if (delegate_) delegate_->didConnectToStHost(this);
}

void ZVStNetwork::tellGivenUp() {
    ZVJniCommon::closeProgressDialog();  // the game goes on without the realm
    if (delegate_) delegate_->didDisonnectToStHost(this);
}

}  // namespace Zelvan
