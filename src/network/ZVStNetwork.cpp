#include "network/ZVStNetwork.h"

#include "core/WorldKeys.h"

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

// The game's key is set, not the realm's: this connection comes back by itself with a new session.
void ZVStNetwork::reConnect() {
    giveSessionUp();
}

void ZVStNetwork::tellConnected() {
    if (delegate_) delegate_->didConnectToStHost(this);
}

void ZVStNetwork::tellGivenUp() {
    if (delegate_) delegate_->didDisonnectToStHost(this);
}

}  // namespace Zelvan
