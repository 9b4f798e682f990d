// Both ends of the line: the game in this process and a gateway that the test plays, over a real socket. The messages
// are those of the game.
#pragma once

#include "Descriptions.h"
#include "Reader.h"
#include "Wire.h"
#include "core/Settings.h"
#include "core/Values.h"
#include "core/ZVFileHelper.h"
#include "network/BigEndian.h"
#include "network/ZVNetwork.h"
#include "network/ZVStNetwork.h"
#include "protocol/Replies.h"
#include "tests/MemoryFiles.h"
#include "tests/TestWorld.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>
#include <zlib.h>

#include <chrono>
#include <filesystem>
#include <functional>
#include <thread>

namespace Zelvan {

using namespace std::string_literals;

// Frames of no length, until it is so or five real seconds have gone.
inline bool until(const std::function<bool()>& isSo) {
    const auto deadline = std::chrono::steady_clock::now() + std::chrono::seconds(5);
    while (!isSo()) {
        if (std::chrono::steady_clock::now() > deadline) return false;
        std::this_thread::sleep_for(std::chrono::microseconds(200));
        Director::frame(0);
    }
    return true;
}

class GatewayStandIn {
public:
    GatewayStandIn() { open(); }
    ~GatewayStandIn() {
        hangUp();
        close();
    }

    void open() {
        listener_ = ::socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK, 0);
        const int yes = 1;
        setsockopt(listener_, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        address.sin_port = htons(static_cast<std::uint16_t>(port));
        socklen_t length = sizeof address;
        bind(listener_, reinterpret_cast<sockaddr*>(&address), length);
        listen(listener_, 8);
        getsockname(listener_, reinterpret_cast<sockaddr*>(&address), &length);
        port = ntohs(address.sin_port);
    }
    void close() { ::close(std::exchange(listener_, -1)); }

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

    void say(const std::string& bytes) { send(line_, bytes.data(), bytes.size(), MSG_NOSIGNAL); }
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

    int port = 0;

private:
    int listener_ = -1, line_ = -1;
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
    void didDisonnectToHost(ZVNetwork*) override { ++givenUp; }

    void connect() {
        ZVNetwork::_instance()->connectToHost("127.0.0.1", "8001");
        ASSERT_TRUE(server.answer());
        ASSERT_EQ(server.hear(), "\x64\0\0\0\x1f\x41"s);
    }
    std::string reply(const char* name, const nlohmann::json& fields) const {
        return frame(wire().reply(name, fields).message());
    }
    static const messages::Wire& wire() {
        static const messages::Wire wire(MESSAGES);
        return wire;
    }

    const Settings released = settings();
    const TestWorld world;
    GatewayStandIn server;
    MemoryFiles files{};
    int fresh = 0, givenUp = 0;

private:
    void describe() {
        static const auto modules = [] {
            std::vector<std::string> paths;
            for (const auto& file : std::filesystem::directory_iterator(MESSAGES)) paths.push_back(file.path());
            return messages::Reader().readAll(paths);
        }();
        for (const messages::Module& module : modules)
            for (const auto& [name, text] : messages::descriptionsOf(module)) files.add("Protocols/" + name, text);
    }
};

}  // namespace Zelvan
