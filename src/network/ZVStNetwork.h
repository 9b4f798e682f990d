// The connection to the cross-server realm's gateway.
#pragma once

#include "network/ZVGateway.h"
#include "network/ZVNetworkDelegateMethods.h"

namespace Zelvan {

class ZVStNetwork : public ZVGateway {
public:
    static ZVStNetwork* _instance();
    static void _purgeRelease();

    void setDelegate(ZVStNetworkDelegateMethods* delegate) { delegate_ = delegate; }
    ZVStNetworkDelegateMethods* getDelegate() const { return delegate_; }
    void reConnect() override;

private:
    ZVStNetwork();
    bool hasDelegate() const override { return delegate_ != nullptr; }
    void tellConnected() override;
    void tellGivenUp() override;

    ZVStNetworkDelegateMethods* delegate_ = nullptr;
};

}  // namespace Zelvan
