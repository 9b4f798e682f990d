// One connection to a gateway: frames, session handshake, reconnects, packing and unpacking by description files.
// The game's gateway and the cross-server realm's differ only in their world keys and in who is told.
#pragma once

#include "core/Names.h"
#include "engine/objects/Ref.h"
#include "network/ZVAsyncSocketProtocol.h"

#include <string>
#include <string_view>

namespace engine {
class Array;
class Dictionary;
}  // namespace engine

namespace Zelvan {

class ZVGateway : private ZVAsyncSocketProtocol {
public:
    ~ZVGateway() override;

    // The port is the chosen server's and travels in the handshake; TCP always uses the gateway's own.
    void connectToHost(const std::string& host, const std::string& gamePort, float timeout = 0);
    void reconnectTCPGateway();
    // Gives the session up: the delegate decides what follows.
    virtual void reConnect() = 0;
    // The session is taken up again on a new connection, unless it was given up.
    void disConnect();
    void pause();  // stays disconnected until somebody connects
    void resume();

    // True when the frame went out; false when there is no connection, or when the filter of repeats or a missing
    // description dropped it.
    virtual bool sendPacket(const std::string& module, const std::string& action, Dictionary& fields);
    // When a panel opens: what it asks for is no double tap, whatever was asked last.
    static void forgetLastRequest();
    // Decodes one reply body and hands it to its handler. Recorded battles come this way too.
    void processData(const void* body, unsigned length, unsigned module, unsigned action);
    void clearProtocolCache();

    // The descriptions by which bodies are packed, as their files say; null when one is missing or empty.
    Dictionary* getUpProtocol(const char* module, const char* action);
    Dictionary* getDownProtocol(unsigned module, unsigned action);
    // One body by the field list of a description. False when it can't be packed.
    bool packItems(Array* fields, Dictionary* values, std::string& out);
    // Answers how many bytes are left.
    int processPackage(Dictionary* into, Array* fields, const void* position, int remaining);

    bool isConnected() const;  // false once the other side has hung up
    // Each has its own. Replies to the requests of an earlier one don't come any more.
    int getConnectionNumber() const;
    // Called with the first reply after a lost connection, for what may be out of date by then.
    static void registerRefresh(void (*refresh)());

    // 2: large downloads are welcome; 1, 0: not. Any thread.
    static int getNetworkStatus();

    // Unused.
    Dictionary* getResultProtocol(const char* field);  // of a battle result
    static std::string getProtocolFileName(const char* prefix, const char* first, const char* second);

protected:
    struct Keys {               // of the world's store
        const char* token;      // the session's
        const char* reConnect;  // present and true: a lost connection is given up
    };
    explicit ZVGateway(const Keys& keys);
    void giveSessionUp();  // for reConnect

private:
    struct Link;

    virtual bool hasDelegate() const = 0;
    virtual void tellConnected() = 0;
    virtual void tellGivenUp() = 0;

    void socketDidConnectToHost(ZVAsyncSocket* socket, const char* host, int port) override;
    void socketDidReadData(ZVAsyncSocket* socket, const void* data, unsigned length) override;
    void socketDidDisconnect(ZVAsyncSocket* socket) override;

    void connectTo(const std::string& host);
    bool processMessage(std::string_view message);
    void processReply(std::string_view message);

    Ref<Link> link_;
};

}  // namespace Zelvan
