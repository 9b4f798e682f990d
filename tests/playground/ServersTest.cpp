#include "Wire.h"
#include "core/Files.h"
#include "core/Settings.h"
#include "core/Values.h"
#include "engine/platform/Jni.h"
#include "network/BigEndian.h"
#include "network/FrameCutter.h"
#include "network/PostForm.h"
#include "network/WarReport.h"
#include "network/ZVHTTPRequest.h"
#include "playground/server/Server.h"
#include "playground/server/StandIn.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using namespace std::string_literals;

namespace {
std::string text(const std::string& value) {
    std::string bytes;
    appendNumber(bytes, value.size(), 2);
    return bytes + value;
}

// A game reduced to its line.
class Client {
public:
    Client(const char* host, int port) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = inet_addr(host);
        address.sin_port = htons(static_cast<std::uint16_t>(port));
        const timeval patience{5, 0};
        setsockopt(line_, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
        EXPECT_EQ(connect(line_, reinterpret_cast<sockaddr*>(&address), sizeof address), 0);
    }
    ~Client() { close(line_); }

    void say(const std::string& message) {
        std::string frame;
        appendNumber(frame, message.size(), 4);
        frame += message;
        for (const char byte : frame) send(line_, &byte, 1, MSG_NOSIGNAL);  // however they fall
    }
    std::string hear() {
        for (char piece[512]; received_.first().empty();) {
            const ssize_t count = recv(line_, piece, sizeof piece, 0);
            if (count <= 0) return "";
            received_.add({piece, static_cast<std::size_t>(count)});
        }
        std::string plain;
        plain = std::string(unpackedMessage(received_.first(), plain));
        received_.dropFirst();
        return plain;
    }

private:
    const int line_ = socket(AF_INET, SOCK_STREAM, 0);
    FrameCutter received_;
};

struct Servers : testing::Test {
    Servers() {
        changeSettings(stand.settings());
        stand.set("neighbours_stir", 0);
    }
    ~Servers() override {
        Jni::standIn("ZVJniCommon", "getUniqueDeviceUUID", {});
        changeSettings(released);
    }

    // Each on a phone of his own.
    std::string numberOf(const std::string& uuid) {
        std::string number;
        Jni::standIn("ZVJniCommon", "getUniqueDeviceUUID", [uuid](auto&) { return uuid; });
        accountPost("logon_by_uuid", record({{"uuid", box(uuid)}}),
                    [&](Dictionary* reply) { number = textOf(reply, "player_id"); });
        return number;
    }
    // Answers the token of the session.
    std::string logIn(Client& client, const std::string& number) {
        client.say("\x64\0\0\0\x1f\x41"s);
        client.say("\0\0"s + text(number) + text("hash") + text("1") + text("") + "\0\0\0\1"s);
        const std::string token = client.hear();
        EXPECT_EQ(token.substr(0, 2), "\x64\0"s);
        EXPECT_EQ(client.hear(), message("player.login", {{"player_id", std::stoi(number)}, {"result", 0}}));
        return token.substr(2);
    }
    std::string message(const char* name, const nlohmann::json& fields) { return wire.reply(name, fields).message(); }

    const Settings released = settings();
    const TemporaryFolder folder;
    const messages::Wire wire{"src/protocol/messages"};
    StandIn stand{{"playground/answers", "src/protocol/messages", folder.path, folder.path + "server"}};
    const int port = stand.settings().gatewayPort;
    const std::string enterTown = "\1\0\0\0\0\1"s, askForPlayers = "\1\3"s;
};
}  // namespace

TEST_F(Servers, BringPlayersTogetherAndTakeThemBackAfterALostLine) {
    const std::string first = numberOf("first"), second = numberOf("second");
    EXPECT_NE(first, second);
    EXPECT_EQ(numberOf("first"), first);

    Client watcher("127.0.0.1", port);
    logIn(watcher, first);
    watcher.say(enterTown);
    EXPECT_EQ(watcher.hear().substr(0, 2), "\1\0"s);
    std::string token;
    {
        Client walker("127.0.0.1", port);
        token = logIn(walker, second);
        walker.say(enterTown);
        EXPECT_EQ(watcher.hear().substr(0, 2), "\1\0"s) << "he sees the other arrive";
        walker.say("\1\2\0\1\0\2\0\3\0\4"s);
        const nlohmann::json walk = {
            {"player_id", std::stoi(second)}, {"from_x", 1}, {"from_y", 2}, {"to_x", 3}, {"to_y", 4}};
        EXPECT_EQ(watcher.hear(), message("town.move_to", walk));
    }
    EXPECT_EQ(watcher.hear(), message("town.leave_town", {{"player_id", std::stoi(second)}}));

    Client walker("127.0.0.1", port);
    walker.say("\x64\1"s + token);
    EXPECT_EQ(watcher.hear().substr(0, 2), "\1\0"s) << "he is back";
    walker.say(askForPlayers);
    EXPECT_NE(walker.hear().find("青衣剑客"), std::string::npos) << "one who always stands there";

    Client stranger("127.0.0.2", port);
    stranger.say("\x64\1"s + token);
    EXPECT_EQ(stranger.hear(), "\x64\1"s) << "the realm knows other sessions";
    std::string number;
    appendNumber(number, std::stoul(second), 4);
    stranger.say("\x5d\0"s + text("s1") + number + text("云中客" + second) + "\0\0\0\0"s + text("pass"));
    EXPECT_EQ(stranger.hear().substr(0, 2), "\x64\0"s);
    EXPECT_EQ(stranger.hear(), message("st_login.login", {{"player_id", 500000 + std::stoi(second)}, {"result", 0}}));
}

TEST_F(Servers, GiveOutBattleReports) {
    server::Server earlier("playground/answers", "src/protocol/messages", folder.path + "server");
    server::Call call(earlier, "a fight", {}, earlier.players.withUuid("he"), false);
    ASSERT_EQ(call.publish("chaos_pk.get_player_war_report", {{"war_result", {{"winner_player_id", 1}}}}), 1);
    const std::string address =
        "http://127.0.0.1:" + std::to_string(settings().reportPort) + "/s1/route.php?m=wr&a=g&id=";
    EXPECT_EQ(fetchWarReport(nullptr, address + "1", 47, 4), Fetched::Handed);
    EXPECT_EQ(fetchWarReport(nullptr, address + "2", 47, 4), Fetched::Empty);
}

TEST_F(Servers, GiveTheRestOfADownload) {
    folder.write("0a.png", "0123456789");
    const auto get = [&](const std::string& name) {
        ZVHTTPRequest request(stand.settings().cdn + "/" + name + "?1", nullptr);
        request.setWriteFile(folder.path + "copy");
        request.perform();
        return request.getResponseCode();
    };
    folder.write("copy.zvfile", "0123");
    EXPECT_EQ(get("0a.png"), 206);
    EXPECT_EQ(md5File(folder.path + "copy"), md5File(folder.path + "0a.png"));
    EXPECT_EQ(get("0b.png"), 404);
}
