// The connection to the game server's gateway.
#pragma once

#include "network/ZVGateway.h"
#include "network/ZVNetworkDelegateMethods.h"

namespace Zelvan {

class ZVNetwork : public ZVGateway {
public:
    static ZVNetwork* _instance();
    static void _purgeRelease();

    void setDelegate(ZVNetworkDelegateMethods* delegate) { delegate_ = delegate; }
    ZVNetworkDelegateMethods* getDelegate() const { return delegate_; }
    void reConnect() override;
    // Requests of the realm's modules go on to ZVStNetwork.
    bool sendPacket(const std::string& module, const std::string& action, Dictionary& fields) override;

private:
    ZVNetwork();
    bool hasDelegate() const override { return delegate_ != nullptr; }
    void tellConnected() override;
    void tellGivenUp() override;

    ZVNetworkDelegateMethods* delegate_ = nullptr;
};

}  // namespace Zelvan
