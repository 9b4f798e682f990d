// Both ends of the line: the game in this process and a gateway that the test plays, over a real socket. The messages
// are those of the game.
#pragma once

#include "Descriptions.h"
#include "Wire.h"
#include "core/Settings.h"
#include "core/Values.h"
#include "core/resources/ZVFileHelper.h"
#include "engine/platform/MainThread.h"
#include "network/BigEndian.h"
#include "network/ZVNetwork.h"
#include "network/ZVStNetwork.h"
#include "playground/server/Listener.h"
#include "protocol/Replies.h"
#include "tests/support/MemoryFiles.h"
#include "tests/support/ServerReply.h"
#include "tests/support/TestWorld.h"
#include "tests/support/Until.h"

#include <fcntl.h>
#include <gtest/gtest.h>
#include <zlib.h>

namespace Zelvan {

using namespace std::string_literals;

class GatewayStandIn {
public:
    GatewayStandIn() { fcntl(listener_, F_SETFL, O_NONBLOCK); }
    ~GatewayStandIn() {
        hangUp();
        ::close(listener_);
    }

    // While it is shut callers are refused, but nobody else gets its port.
    void open() { listen(listener_, 8); }
    void close() { shutdown(listener_, SHUT_RDWR); }

    // The next caller; false when nobody calls.
    bool answer() {
        hangUp();
        return until([this] { return (line_ = accept4(listener_, nullptr, nullptr, SOCK_NONBLOCK)) >= 0; });
    }
    void hangUp() {
        if (line_ >= 0) ::close(std::exchange(line_, -1));
        heard_.clear();
    }
    bool hasCaller() {
        const int caller = accept4(listener_, nullptr, nullptr, SOCK_NONBLOCK);
        if (caller >= 0) ::close(caller);
        return caller >= 0;
    }

    // How many bytes the line took.
    std::size_t say(const std::string& bytes) {
        return std::max<ssize_t>(0, send(line_, bytes.data(), bytes.size(), MSG_NOSIGNAL));
    }
    // The next frame, without its length; "" when none comes.
    std::string hear() {
        std::string message;
        until([&] {
            char piece[4096];
            const ssize_t got = recv(line_, piece, sizeof piece, 0);
            if (got > 0) heard_.append(piece, static_cast<std::size_t>(got));
            if (heard_.size() < 4 || heard_.size() < 4 + readNumber(heard_.substr(0, 4))) return false;
            message = heard_.substr(4, readNumber(heard_.substr(0, 4)));
            heard_.erase(0, 4 + message.size());
            return true;
        });
        return message;
    }

    const int port = freePort();

private:
    // A socket keeps only a port that was asked for by its number.
    static int freePort() {
        const int listener = listenAt("127.0.0.1", 0), port = portOf(listener);
        ::close(listener);
        return port;
    }

    const int listener_ = listenAt("127.0.0.1", port);
    int line_ = -1;
    std::string heard_;
};

inline std::string frame(const std::string& message) {
    std::string bytes;
    appendNumber(bytes, message.size(), 4);
    return bytes + message;
}

inline std::string packed(const std::string& message) {
    uLongf length = compressBound(message.size());
    std::string bytes(length, '\0');
    compress(reinterpret_cast<Bytef*>(bytes.data()), &length, reinterpret_cast<const Bytef*>(message.data()),
             message.size());
    return bytes.substr(0, length);
}

// What a panel would get.
inline std::vector<Ref<Dictionary>> replies;

struct Line : testing::Test, ZVNetworkDelegateMethods {
    Line() {
        Settings local = released;
        local.gatewayPort = server.port;
        changeSettings(local);
        ZVFileHelper::_instance();  // made later, it would take the place of the test's files
        hooks::files = &files;
        describe();
        replies.clear();
        setPanelRoute([](const Target&, Dictionary* reply) { replies.push_back(reply); });
        ZVNetwork::_instance()->setDelegate(this);
    }
    ~Line() override {
        ZVNetwork::_purgeRelease();
        changeSettings(released);
        replies.clear();
    }

    void didConnectToHost(ZVNetwork*) override { ++fresh; }
    void didDisonnectToHost(ZVNetwork*) override {
        EXPECT_TRUE(MainThread::isCurrent());
        ++givenUp;
    }

    void connect() {
        ZVNetwork::_instance()->connectToHost("127.0.0.1", "8001");
        ASSERT_TRUE(server.answer());
        ASSERT_EQ(server.hear(), "\x64\0\0\0\x1f\x41"s);
    }
    void connect(GatewayStandIn& realm) {
        Settings local = settings();
        local.gatewayPort = realm.port;
        changeSettings(local);
        ZVStNetwork::_instance()->connectToHost("127.0.0.1", "9");
        ASSERT_TRUE(realm.answer());
        ASSERT_EQ(realm.hear(), "\x64\0\0\0\0\x09"s);
    }
    std::string reply(const char* name, const nlohmann::json& fields) const {
        return frame(wire().reply(name, fields).message());
    }
    static const messages::Wire& wire() {
        static const messages::Wire wire("src/protocol/messages");
        return wire;
    }

    const Settings released = settings();
    const TestWorld world;
    GatewayStandIn server;
    MemoryFiles files{};
    int fresh = 0, givenUp = 0;

private:
    void describe() {
        for (const messages::Module& module : allMessages())
            for (const auto& [name, text] : messages::descriptionsOf(module)) files.add("Protocols/" + name, text);
    }
};

}  // namespace Zelvan
