// One connection to a gateway: frames, session handshake, reconnects, packing and unpacking by description files.
// The game's gateway and the cross-server realm's differ only in their keys, filter and routing.
#pragma once

#include "core/Names.h"

#include <memory>
#include <string>

namespace engine {
class Array;
class Dictionary;
}  // namespace engine

namespace Zelvan {

class ZVGateway {
public:
    virtual ~ZVGateway();

    // The port is the chosen server's and travels in the handshake; TCP always uses the gateway's own.
    void connectToHost(const std::string& host, const std::string& gamePort, float timeout = 0);
    void reconnectTCPGateway();
    // Gives the session up: the delegate decides what follows.
    virtual void reConnect() = 0;
    void disConnect();
    void pause();
    void resume();

    // True when the frame went out; false when the filter of repeats or a missing description dropped it.
    virtual bool sendPacket(const std::string& module, const std::string& action, Dictionary& fields);
    // Decodes one reply body and hands it to its handler. Recorded battles come this way too.
    void processData(const void* body, unsigned length, unsigned module, unsigned action);

    // Descriptions of the messages, cached by file; null when missing.
    Dictionary* getUpProtocol(const char* module, const char* action);
    Dictionary* getDownProtocol(unsigned module, unsigned action);
    Dictionary* getResultProtocol(const char* name);
    void clearProtocolCache();
    bool packItems(Array* fields, Dictionary* values, std::string& out);
    int processPackage(Dictionary* into, Array* fields, const void* position, int remaining);

    // 2: large downloads are welcome; 1, 0: not. Any thread.
    static int getNetworkStatus();

protected:
    struct Rules;  // what makes the two gateways differ
    explicit ZVGateway(const Rules& rules);

private:
    struct Link;
    std::unique_ptr<Link> link_;
};

}  // namespace Zelvan
