/*
 * Drives the game's connection to its gateway, and the realm's own, against servers that say and
 * hear raw bytes. A test connects through the Line fixture, sends requests with ask() or speaks
 * for the server, then waits with until() or moves the game on by frames, since replies reach the
 * panels later. A ticket from the server is kept in the world under keepalive, and a lost line is
 * taken up again with it; givenUp counts how often the session was ended instead. That is why
 * several tests wait for the ticket before they cut the line.
 */
#include "Line.h"

#include "application/Game.h"
#include "core/WorldKeys.h"
#include "engine/objects/Array.h"
#include "engine/platform/Clock.h"
#include "engine/platform/Journal.h"
#include "protocol/Module_Farm.h"
#include "protocol/Module_Role.h"
#include "protocol/Module_St_voting.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
// Two bytes of ids, then a text behind its length in two bytes: 0x000a for the ten of ticket-123.
// The s keeps the zero bytes, at which a plain literal would end.
const std::string token = "\x64\0\0\x0aticket-123"s, sessionOver = "\x64\x01"s;

// For "new" this gives 64 01 00 03 and the three letters. The upper byte of the length is fixed at
// 0, so a ticket may have at most 255 bytes.
std::string resume(const std::string& ticket) {
    return "\x64\x01\0"s + static_cast<char>(ticket.size()) + ticket;
}

bool ask(int type) {
    return Module_Farm::_instance()->sendGet_herbs_seed(box<unsigned char>(type));
}

// As the player sees them.
auto losses() {
    const auto entries = Journal::entries();
    return std::count_if(entries.begin(), entries.end(),
                         [](const Journal::Entry& entry) { return entry.text.find("正在连接") != std::string::npos; });
}

bool isWaitingShown() {
    bool isShown = false;
    for (const Journal::Entry& entry : Journal::entries()) {
        if (entry.text.find("showProgressDialog") != std::string::npos) isShown = true;
        if (entry.text.find("dismissProgressDialog") != std::string::npos) isShown = false;
    }
    return isShown;
}

bool arrived(std::size_t count) {
    return until([count] { return replies.size() >= count; });
}
}  // namespace

TEST_F(Line, RequestsAndRepliesCrossItHoweverTheBytesFall) {
    connect();
    EXPECT_EQ(fresh, 1);
    ASSERT_TRUE(ask(3));
    const std::string heard = server.hear();
    EXPECT_EQ(wire().request(heard[0], heard[1], heard.substr(2)).fields, nlohmann::json({{"type", 3}}));

    const std::string seed = reply("farm.get_herbs_seed", {{"herbs_id", 70000}, {"refresh_ingot", 5}});
    const std::string next = reply("farm.get_herbs_seed", {{"herbs_id", 70001}});
    // The cut goes through every place, in the length, the ids and the body, and the rest comes
    // together with a whole second frame. Two replies for two panels make four: 0 and 1 from the
    // first, 2 and 3 from the second.
    for (std::size_t cut = 1; cut < seed.size(); ++cut) {
        replies.clear();
        server.say(seed.substr(0, cut));
        usleep(1000);  // or both pieces arrive as one
        server.say(seed.substr(cut) + next);
        ASSERT_TRUE(arrived(4)) << cut;  // two panels show it
        EXPECT_EQ(numOf(replies[0].get(), "herbs_id"), 70000);
        EXPECT_EQ(numOf(replies[3].get(), "herbs_id"), 70001);
    }

    // A long answer comes packed, in many pieces.
    nlohmann::json plots;
    for (int i = 0; i < 3000; ++i) plots.push_back({{"farmland_id", i * 7919}, {"player_role_name", "草药师"}});
    replies.clear();
    // substr(4) takes the frame's length off, since the packed body gets a new one. The seed
    // behind it shows that the reader finds the end: one reply for the list and two for the seed.
    server.say(frame(packed(reply("farm.get_farmlandinfo_list", {{"farminfo_list", plots}}).substr(4))) + seed);
    ASSERT_TRUE(arrived(3));
    EXPECT_EQ(numOf(valueAt(replies[0].get(), "farminfo_list/2999/farmland_id")), 2999 * 7919);
    EXPECT_EQ(textOf(valueAt(replies[0].get(), "farminfo_list/2999/player_role_name")), "草药师");
}

TEST_F(Line, ManyPushesShareAFrameAndAFloodHasToWait) {
    connect();
    const std::string push = reply("farm.get_farmlandinfo_list", {});
    for (int i = 0; i < 100; ++i) {
        server.say(push);
        usleep(1000);
    }
    int frames = 0;
    for (; replies.size() < 100 && frames < 100; ++frames) {
        usleep(20'000);
        world.frames(1);
    }
    EXPECT_LT(frames, 30);

    const std::string noise = frame("\xfe\xfe" + std::string(1 << 20, 'x'));
    constexpr std::size_t flood = 100 << 20;
    std::size_t sent = 0;
    const auto sayMore = [&] {
        // say() may take only a part. The next piece goes on at sent modulo the frame's size, so
        // the stream stays a row of whole frames.
        const std::size_t taken = server.say(noise.substr(sent % noise.size()));
        sent += taken;
        return taken;
    };
    // No frame is run here, so the game works nothing off. Twenty refusals in a row, a millisecond
    // apart, mean that it has stopped reading before 100 MiB were sent.
    for (int refused = 0; refused < 20 && sent < flood; usleep(1000)) refused = sayMore() ? 0 : refused + 1;
    EXPECT_LT(sent, flood);
    replies.clear();
    ASSERT_TRUE(until([&] { return sayMore() && sent % noise.size() == 0; }));
    ASSERT_TRUE(until([&] { return server.say(push); }));
    EXPECT_TRUE(arrived(1));
}

TEST_F(Line, ALostSessionIsTakenUpAgainUntilItWasResumedAHundredTimes) {
    connect();
    server.say(frame(token) + frame("\x64\0\0\x03new"s));
    ASSERT_TRUE(until([] { return worldText("keepalive") == "new"; }));
    for (int i = 0; i < 100; ++i) {
        ZVNetwork::_instance()->disConnect();
        ASSERT_TRUE(server.answer());
        ASSERT_EQ(server.hear(), resume("new")) << i;
    }
    EXPECT_EQ(givenUp, 0);
    // The hundred returns are used up, so the next loss ends the session and drops its ticket.
    ZVNetwork::_instance()->disConnect();
    EXPECT_EQ(givenUp, 1);
    EXPECT_EQ(worldText("keepalive"), "");

    connect();
    server.say(frame(token));
    ASSERT_TRUE(until([] { return !worldText("keepalive").empty(); }));
    server.say(frame(sessionOver));
    ASSERT_TRUE(until([] { return worldText("keepalive").empty(); }));
    ZVNetwork::_instance()->disConnect();
    EXPECT_EQ(givenUp, 2) << "the server wanted no return";
}

TEST_F(Line, AfterALossWhatIsShownIsAskedForAnew) {
    connect();
    server.say(frame(token));
    ASSERT_TRUE(until([] { return !worldText("keepalive").empty(); }));
    EXPECT_TRUE(ask(2));
    EXPECT_TRUE(isOut("farm.get_herbs_seed"));

    ZVNetwork::_instance()->disConnect();
    EXPECT_FALSE(ask(2));
    const std::string report = reply("farm.get_herbs_seed", {}).substr(4);  // comes from the web server meanwhile
    ZVNetwork::_instance()->processData(&report[2], unsigned(report.size() - 2), report[0], report[1]);
    ASSERT_TRUE(server.answer());
    ASSERT_EQ(server.hear(), resume("ticket-123"));
    EXPECT_FALSE(isOut("farm.get_herbs_seed")) << "its reply can't come any more";
    EXPECT_TRUE(ask(2)) << "the same request on a new connection is no repeat";
    server.hear();
    server.say(reply("farm.get_herbs_seed", {}));
    EXPECT_EQ(server.hear(), "\0\x06"s) << "player.get_player_function";
}

TEST_F(Line, WhatCanNotBeUnderstoodEndsTheSession) {
    // The length stands in four bytes, highest first. 1 is less than the two ids; 0xffffffff plus
    // its own four bytes wraps to 3 in 32 bits; 0x01000001 is one more than 16 MiB; and 0x0b
    // promises eleven bytes where ten follow.
    const std::pair<const char*, std::string> cases[] = {
        {"a frame without ids", "\0\0\0\x01x"s},
        {"a length that wraps", "\xff\xff\xff\xffxy"s},
        {"a frame beyond all measure", "\x01\0\0\x01xy"s},
        {"a token longer than its frame", frame("\x64\0\0\x0bticket-123"s)},
    };
    for (const auto& [what, said] : cases) {
        connect();
        givenUp = 0;
        server.say(frame(token) + said);
        EXPECT_TRUE(until([this] { return givenUp == 1; })) << what;
        EXPECT_EQ(worldText("keepalive"), "") << what;
    }
}

// Nobody is told when the other side falls silent or hangs up: the heartbeat finds it and asks for a new session.
TEST_F(Line, ADeadLineIsGivenUpOnlyWhenAsked) {
    connect();
    // Nine bytes are the length, the ids and three of the body. If they were kept, the next
    // connection's first reply would be taken for their rest.
    server.say(frame(token) + reply("farm.get_herbs_seed", {}).substr(0, 9));
    ASSERT_TRUE(until([] { return !worldText("keepalive").empty(); }));
    server.hangUp();
    ASSERT_TRUE(until([] { return !ask(1); }));
    EXPECT_EQ(givenUp, 0);

    ZVNetwork::_instance()->reConnect();
    EXPECT_EQ(givenUp, 1);
    ZVWorld::_instance()->del("reConnect");
    connect();
    server.say(reply("farm.get_herbs_seed", {}));
    EXPECT_TRUE(arrived(2)) << "the torn frame is forgotten";
}

TEST_F(Line, TheHeartbeatEndsOneThatIsClosedOrFallsSilent) {
    connect();
    world->set(box(7), key::main_player_id);
    world->PingPong(0);
    Director::frames(91);
    EXPECT_EQ(givenUp, 0) << "who is choosing his figure may never be told the time";
    // With a server time the heartbeat expects answers. The first 31 s leave a question open; the
    // return from the background grants it more time, and only the next 31 s end the session.
    world->serverTime = 1000;
    Director::frames(31);
    Game().toForeground();
    Director::frames(2);
    EXPECT_EQ(givenUp, 0) << "after a pause the answer may still be under way";
    Director::frames(31);
    EXPECT_EQ(givenUp, 1) << "no answer came";
    Director::frames(61);
    EXPECT_EQ(givenUp, 1) << "it rests until the next login";

    // Both marks are cleared as for a new login. With no server time silence proves nothing, but a
    // line known to be closed is given up even so.
    world->del(key::reConnect);
    world->serverTime = 0;
    connect();
    world->PingPong(0);
    server.hangUp();
    ASSERT_TRUE(until([] { return !ZVNetwork::_instance()->isConnected(); }));
    Game().toForeground();
    Director::frames(2);
    EXPECT_EQ(givenUp, 2) << "he needn't wait for the next beat";
}

TEST_F(Line, ANewCallEndsTheOldOne) {
    connect();
    server.say(reply("farm.get_herbs_seed", {}).substr(0, 9));
    usleep(1000);  // read, but not looked at yet
    connect();
    server.say(reply("farm.get_herbs_seed", {{"herbs_id", 7}}));
    ASSERT_TRUE(arrived(1));
    EXPECT_EQ(numOf(replies[0].get(), "herbs_id"), 7);
    EXPECT_EQ(givenUp, 0);
    Director::frames(1);
    EXPECT_FALSE(server.hasCaller());
}

TEST_F(Line, ARefusingServerIsCalledLessAndLessOften) {
    server.close();
    ZVNetwork::_instance()->connectToHost("127.0.0.1", "8001");
    EXPECT_TRUE(until([this] { return givenUp == 1; })) << "the first call has nothing to return to";

    server.open();
    connect();
    server.close();
    Journal::start();
    ZVNetwork::_instance()->disConnect();
    ASSERT_TRUE(until([] { return losses() == 2; })) << "the first retry comes at once";
    // Pauses double from 1 s to 8 s and stay there. Each round stops 0.1 s short, gives an early
    // failure real time to arrive and a frame to be seen, then steps 0.1 s past the moment.
    for (const float pause : {1, 2, 4, 8, 8}) {
        const auto before = losses();
        Director::frames(pause - 0.1f);
        usleep(2000);
        Director::frame(0);
        EXPECT_EQ(losses(), before) << pause;
        Director::frames(0.2f);
        EXPECT_TRUE(until([=] { return losses() == before + 1; })) << pause;
    }
    server.open();
    Director::frames(8.1f);
    EXPECT_TRUE(server.answer());
    EXPECT_EQ(givenUp, 1);
}

TEST_F(Line, TheRealmHasItsOwn) {
    connect();
    GatewayStandIn realm;
    connect(realm);
    EXPECT_TRUE(Module_St_voting::_instance()->sendVoting(box<unsigned char>(2)));
    EXPECT_EQ(realm.hear(), "\x5b\x01\x02"s);

    realm.say(frame(token));
    ASSERT_TRUE(until([] { return !worldText("keep_st_alive").empty(); }));
    ZVStNetwork::_instance()->reConnect();
    ASSERT_TRUE(realm.answer());
    EXPECT_EQ(realm.hear(), "\x64\0\0\0\0\x09"s) << "a new session, by itself";
    EXPECT_TRUE(ask(1)) << "the game's connection stands";

    // Closed behind a player who has left it, it is asked once and then left alone.
    ZVStNetwork::_instance()->setDelegate(world.world());
    realm.close();
    Journal::start();
    ZVStNetwork::_instance()->reConnect();
    EXPECT_EQ(losses(), 1);
    EXPECT_FALSE(isWaitingShown()) << "he plays on";
    ASSERT_TRUE(until([] { return losses() == 2; }));
    // Twenty seconds, more than twice the longest pause between retries, so a further attempt
    // would have shown.
    for (int i = 0; i < 5; ++i) {
        Director::frames(4);
        usleep(2000);
    }
    EXPECT_EQ(losses(), 2);
    EXPECT_FALSE(isWaitingShown());
    ZVStNetwork::_purgeRelease();
}

TEST_F(Line, BodiesCanBePackedWithoutIt) {
    ZVNetwork* network = ZVNetwork::_instance();
    Dictionary* request = network->getUpProtocol("farm", "get_herbs_seed");
    ASSERT_TRUE(request);
    Array* fields = request->get("protocol")->arrayValue();
    std::string body;
    EXPECT_TRUE(network->packItems(fields, record({{"type", box(3)}}), body));
    EXPECT_EQ(body, "\3");
    Dictionary read;
    // What comes back is the number of bytes not used: of five, type takes one.
    EXPECT_EQ(network->processPackage(&read, fields, "\3more", 5), 4);
    EXPECT_EQ(numOf(&read, "type"), 3);
    EXPECT_FALSE(network->packItems(fields, nullptr, body));
    EXPECT_FALSE(network->getDownProtocol(200, 1));
}

TEST_F(Line, OnlyAHastyRepeatIsHeldBack) {
    connect();
    Clock::step(3);
    EXPECT_TRUE(ask(1));
    // A repeat right behind its first passes if the last repeat was long ago, then the next is
    // held back. Another request in between makes ask(1) new again.
    EXPECT_TRUE(ask(1)) << "long after the last repeat";
    EXPECT_FALSE(ask(1));
    EXPECT_TRUE(ask(2));
    EXPECT_TRUE(ask(1));
    EXPECT_FALSE(ask(1));
    ZVGateway::forgetLastRequest();
    EXPECT_TRUE(ask(1)) << "a new panel's first request";
    EXPECT_FALSE(ask(1));
    Clock::step(3);
    EXPECT_TRUE(ask(1));
    // Not every request is guarded: the role list goes out three times running.
    for (int i = 0; i < 3; ++i) EXPECT_TRUE(Module_Role::_instance()->sendGet_role_list(box(1)));
}

}  // namespace Zelvan
