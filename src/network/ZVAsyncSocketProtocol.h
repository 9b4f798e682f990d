// Who hears what happens to a socket. Always on the main thread.
#pragma once

namespace Zelvan {

class ZVAsyncSocket;

class ZVAsyncSocketProtocol {
public:
    virtual ~ZVAsyncSocketProtocol() = default;
    virtual void socketDidConnectToHost(ZVAsyncSocket* socket, const char* host, int port) = 0;
    virtual void socketDidReadData(ZVAsyncSocket* socket, const void* data, unsigned length) = 0;
    // Closed by disconnect(), or an attempt that failed. The other side's close is not told: the heartbeat finds it.
    virtual void socketDidDisconnect(ZVAsyncSocket* socket) = 0;
};

}  // namespace Zelvan
