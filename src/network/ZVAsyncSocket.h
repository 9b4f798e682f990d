// A TCP connection that works on a thread of its own and knows nothing of frames. Main thread.
#pragma once

#include "core/Names.h"
#include "engine/objects/Object.h"
#include "network/ZVAsyncSocketProtocol.h"

#include <memory>
#include <string>

namespace Zelvan {

class ZVAsyncSocket : public Object {
public:
    explicit ZVAsyncSocket(ZVAsyncSocketProtocol* delegate);
    ~ZVAsyncSocket() override;

    ZVAsyncSocketProtocol* getDelegate() const { return delegate_; }
    void setDelegate(ZVAsyncSocketProtocol* delegate) { delegate_ = delegate; }

    // Ends an open connection first, which the delegate hears.
    void connectToHost(const std::string& host, const std::string& port);
    void disconnect();
    // Whole and in the order of the calls. False without a connection.
    bool writeData(std::string bytes);
    bool isConnected() const { return isConnected_; }

private:
    struct Connection;
    void close();

    ZVAsyncSocketProtocol* delegate_;
    std::shared_ptr<Connection> connection_;  // of the present attempt; what an older one still tells is dropped
    bool isConnected_ = false;
};

}  // namespace Zelvan
