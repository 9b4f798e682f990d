#include "network/ZVNetwork.h"

#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/platform/Log.h"
#include "network/ZVStNetwork.h"

#include <utility>

namespace Zelvan {

namespace {
ZVNetwork* network = nullptr;
}

ZVNetwork* ZVNetwork::_instance() {
    if (!network) network = new ZVNetwork;
    return network;
}

void ZVNetwork::_purgeRelease() {
    delete std::exchange(network, nullptr);
}

ZVNetwork::ZVNetwork() : ZVGateway({key::keepalive, key::reConnect}) {}

void ZVNetwork::reConnect() {
    world()->stopPingPong();
    giveSessionUp();
}

bool ZVNetwork::sendPacket(const std::string& module, const std::string& action, Dictionary& fields) {
    const bool isRealm = module.starts_with("st_");
    return isRealm ? ZVStNetwork::_instance()->sendPacket(module, action, fields)
                   : ZVGateway::sendPacket(module, action, fields);
}

void ZVNetwork::tellConnected() {
    log(" ZVNetwork::socketDidConnectToHost -> delegate->didConnectToHost() ");
    if (delegate_) delegate_->didConnectToHost(this);
}

void ZVNetwork::tellGivenUp() {
    if (delegate_) delegate_->didDisonnectToHost(this);
}

}  // namespace Zelvan
