// Who is told when a gateway connection is up and when it was given up. Always on the main thread.
#pragma once

namespace Zelvan {

class ZVNetwork;
class ZVStNetwork;

class ZVNetworkDelegateMethods {
public:
    virtual ~ZVNetworkDelegateMethods() = default;
    virtual void didConnectToHost(ZVNetwork* network) = 0;
    virtual void didDisonnectToHost(ZVNetwork* network) = 0;
};

class ZVStNetworkDelegateMethods {
public:
    virtual ~ZVStNetworkDelegateMethods() = default;
    virtual void didConnectToStHost(ZVStNetwork* network) = 0;
    virtual void didDisonnectToStHost(ZVStNetwork* network) = 0;
};

}  // namespace Zelvan
