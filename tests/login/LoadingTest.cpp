// The way into the game and between its scenes, with every server on this machine.
#include "AccountCenter/RQAccountCentre.h"
#include "AccountCenter/ZVGameAccountDelegate.h"
#include "core/WorldKeys.h"
#include "engine/drawing/Image.h"
#include "engine/drawing/SpriteFrame.h"
#include "engine/files/UserDefaults.h"
#include "engine/platform/Jni.h"
#include "engine/text/Label.h"
#include "login/ZVScene_Loading.h"
#include "network/ZVHTTPRequest.h"
#include "network/ZVNetwork.h"
#include "network/ZVStNetwork.h"
#include "protocol/Module_Player.h"
#include "protocol/Module_Stc_login.h"
#include "tests/login/GamePhone.h"
#include "tests/support/ServerReply.h"

#include <gtest/gtest.h>

using namespace Zelvan;

namespace {
// The account service says what the test wants, and nobody else is there.
struct Door : GamePhone {
    // The body of each reply to a logon. It goes out with status 200 even when it names an error,
    // so the game has to judge by the text.
    std::string answer;
    std::atomic<int> logons = 0;
    std::string form;
    // Members are built in the order they are declared: the certificate has to stand before the
    // server that is given it, and both before start() in the constructor.
    const std::string certificate = makeCertificate(files.folder + "authority.pem");
    const WebServer account{[this](auto& request) { return reply(request); }, certificate};

    explicit Door(const std::string& answer) : answer(answer) {
        Settings local = released;
        local.accountApi = account.address();
        local.certificates = certificate;
        start(local);
    }

private:
    // Whatever else the game asks gets error 10013 and is not counted, so logons tells how often
    // it tried to log on and form holds what it sent the last time.
    std::string reply(const WebServer::Request& request) {
        if (request.path() != "/v1/account/logon_by_uuid") return WebServer::page(200, R"({"error":10013})");
        ++logons;
        form = request.body;
        return WebServer::page(200, answer);
    }
};
}  // namespace

TEST(Loading, LeadsIntoTheTownAndBackThereWhenTheServersWereGone) {
    ServedPhone game;
    ASSERT_TRUE(game.reaches(sceneCity));
    EXPECT_EQ(worldText(key::player_nickname), "云中客");
    EXPECT_EQ(worldText(key::encoded_character_name), "5LqR5Lit5a6i");
    EXPECT_EQ(worldText(key::game_server_id), "s1");
    EXPECT_TRUE(std::filesystem::exists(game.files.cache + game.street));

    game.servers.reset();
    game.startServers();
    ASSERT_TRUE(game.reaches(sceneLoading));
    ASSERT_TRUE(game.reaches(sceneCity));
}

TEST(Loading, OnThePublishersPlatformANewPlayerMakesHisRoleFirst) {
    Jni::standIn("ZVJniCommon", "getPropertyOfKey", [](auto& name) {
        return std::get<std::string>(name[0]) == "inMemOnly.name_of_platform" ? "qnta" : "";
    });

    ServedPhone game(false);
    ASSERT_TRUE(game.reaches(scenePlayerSelection));
    EXPECT_EQ(worldText(key::create_role_ser), "s1");
    Module_Player::_instance()->sendPlayer_first_init(box(3), box("小云"));
    ASSERT_TRUE(game.reaches(sceneCity));
    EXPECT_EQ(worldText(key::player_nickname), "小云");
    // The double stays in place after the test but names no platform any more, or the following
    // tests would run as qnta too.
    Jni::standIn("ZVJniCommon", "getPropertyOfKey", [](auto&) { return ""; });
}

TEST(Loading, LeadsIntoTheRealm) {
    ServedPhone game;
    ASSERT_TRUE(game.reaches(sceneCity));
    world()->set(worldValue(key::player_nickname), key::main_player_nickname);  // as his figure does
    Module_Stc_login::_instance()->sendGet_login_info();
    ASSERT_TRUE(game.reaches(sceneFairyLand));
    EXPECT_NE(worldNum(key::st_main_player_id), 0);
    EXPECT_EQ(ZVStNetwork::_instance()->getDelegate(), game.world->world());

    // It ends while the game goes on: the player finds himself at home.
    ZVStNetwork::_instance()->pause();
    ASSERT_TRUE(game.reaches(sceneCity));
    EXPECT_NE(worldNum(key::main_player_id), 0);

    // He is on his way there again when the game's line is lost: his pass went with the login.
    Module_Stc_login::_instance()->sendGet_login_info();
    // The line is cut only once the pass is there. Cut earlier, the last expectation would hold
    // without anything having been cleared.
    ASSERT_TRUE(until([] { return worldValue(key::login_st_world) != nullptr; }));
    ZVNetwork::_instance()->reConnect();
    EXPECT_FALSE(worldValue(key::login_st_world));
}

// The loop ends with the first step in which the town is the current scene, so the line is lost
// 0.3 s later, in the midst of the change. The scene must still give way to loading, and the new
// login must set the player's id again.
TEST(Loading, ALineThatIsLostAsTheTownAppearsLeadsToTheNextLogin) {
    ServedPhone game;
    while (game.world->world()->getCurrentScene()->getSceneType() != sceneCity) game.pass(0.1f);
    game.pass(0.3f);  // it fades in
    ZVNetwork::_instance()->reConnect();
    ASSERT_TRUE(game.reaches(sceneLoading));
    ASSERT_TRUE(game.reaches(sceneCity));
    EXPECT_NE(worldNum(key::main_player_id), 0);
}

// By the clock: one logon within 2 s, still one at 9 s, two at 11 s. With eight seconds between
// them, the first has to fail between 1 s and 2 s.
TEST(Loading, ALogonThatFailsIsTriedAgainAfterEightSeconds) {
    // A body that is no JSON, an error with a text of its own, one that is shown by its number,
    // and three answers without error that lack the port, the host or both.
    const std::pair<const char*, const char*> cases[] = {
        {"<html>", "   牒文无效..."},
        {R"({"error":3})", "   服务器未开放..."},
        {R"({"error":77})", "   服务器返回错误： errno 77"},
        {R"({"server":""})", "  修炼中……"},
        {R"({"server":"s1","game_server_host":"127.0.0.1"})", "  修炼中……"},
        {R"({"server":"s1","game_server_port":8001})", "  修炼中……"},
    };
    for (const auto& [answer, status] : cases) {
        Door door(answer);
        door.pass(2);
        EXPECT_EQ(door.logons, 1) << answer;
        EXPECT_TRUE(door.shows(status)) << answer;
        door.pass(7);
        EXPECT_EQ(door.logons, 1) << answer;
        door.pass(2);
        EXPECT_EQ(door.logons, 2) << answer;
    }
}

// The socket listens but nobody accepts from it: the system completes the connection by itself, so
// the game gets a line and no word on it. However far the login came, it is given up between 30 s
// and 35 s, which shows as a second logon.
TEST(Loading, AGatewayThatFallsSilentIsGivenUp) {
    const int gateway = listenAt("127.0.0.1", 0);
    for (const int answers : {0, 1, 2}) {  // the login's, the time, but not where he is
        Door door(R"({"server":"s1","game_server_port":8001,"game_server_host":"127.0.0.1"})");
        Settings local = settings();
        local.gatewayPort = portOf(gateway);
        changeSettings(local);
        door.pass(10);
        // What the gateway would have told is set by hand: in round 0 nothing, in round 1 the
        // player's id, in round 2 the time as well.
        if (answers > 0) (*door.world)->set(box(7), key::main_player_id);
        if (answers > 1) world()->serverTime = 1;
        door.pass(20);
        EXPECT_EQ(door.logons, 1);
        EXPECT_TRUE(door.shows("   成功临世..."));
        door.pass(5);
        EXPECT_EQ(door.logons, 2) << answers;
    }
    close(gateway);
}

TEST(Loading, ARefusedLoginIsTriedAgain) {
    ServedPhone phone;
    phone.servers->set("login_result", 1);
    ASSERT_TRUE(until([] { return GamePhone::pass(0.1f), world()->isLoginRefused; }));
    EXPECT_TRUE(phone.shows("   帐号登录失败"));
    phone.servers->set("login_result", 0);
    ASSERT_TRUE(phone.reaches(sceneCity));
}

TEST(Loading, ABlockedAccountIsNotTriedAgain) {
    Door door(R"({"server":"s1","game_server_port":8001,"game_server_host":"127.0.0.1"})");
    const int gateway = listenAt("127.0.0.1", 0);
    Settings local = settings();
    local.gatewayPort = portOf(gateway);
    changeSettings(local);
    door.pass(10);
    // The gateway here is mute, so the refusal goes straight to the handler. The 40 s that follow
    // are longer than both the eight seconds after a failed logon and the 35 s after a silent
    // gateway, yet no second logon may come.
    Module_Player::_instance()->procLogin(record({{"result", box(4)}, {"player_id", box(7)}}));
    door.pass(40);
    EXPECT_EQ(door.logons, 1);
    EXPECT_TRUE(door.shows("   帐号已冻结"));
    close(gateway);
}

TEST(Loading, OtherRequestsMayFailToo) {
    Door door(R"({"error":3})");
    door.pass(2);
    auto* scene = dynamic_cast<ZVScene_Loading*>(door.world->world()->getCurrentScene());
    // The scene is handed over to hear of the failure. No time passes before the check, so the
    // outcome must be on the screen when perform() returns.
    ZVHTTPRequest("http://127.0.0.1:1/", scene).perform();
    EXPECT_TRUE(door.shows("   通关失败..."));
}

TEST(Loading, APlayerWhoBeginsAnewGetsANewIdentityOnce) {
    Door door(R"({"error":3})");
    door.pass(2);
    const std::string first = UserDefaults::getText("uuid");
    EXPECT_EQ(first.size(), 36u);
    EXPECT_NE(door.form.find(first), door.form.npos);
    // Acts on the next logon, about eight seconds after the failed one. The wait after that allows
    // a further attempt, which has to keep the second identity: the wish counts once.
    UserDefaults::setBool("reset_account_perf", true);
    door.pass(8);
    const std::string second = UserDefaults::getText("uuid");
    EXPECT_NE(second, first);
    EXPECT_NE(door.form.find(second), door.form.npos);
    door.pass(8);
    EXPECT_EQ(UserDefaults::getText("uuid"), second);
}

TEST(Loading, WhoLogsInToAnAccountMeanwhileEntersWithIt) {
    Door door(R"({"error":3})");
    door.pass(2);
    Jni::standIn("ZVJniCommon", "getPropertyOfKey",
                 [](auto& name) { return std::get<std::string>(name[0]) == "inMemOnly.user_id" ? "7" : ""; });
    ZVGameAccountDelegate::_instance()->clear_character_uuid();
    ZVNetwork::_instance()->reConnect();
    EXPECT_EQ(ZVGameAccountDelegate::_instance()->userid_loggedin(), "7");
    Jni::standIn("ZVJniCommon", "getPropertyOfKey", [](auto&) { return ""; });
}

TEST(Loading, OnlyTheSceneThatIsStillWantedComesAndOnlyOnce) {
    Door door(R"({"error":3})");
    ZVWorld* world = door.world->world();
    const auto enter = [world](int town) {
        world->set(box(town), key::town_id);
        world->changeScene(town == 31 ? sceneFairyLand : sceneCity);
    };
    enter(1);
    door.pass(3);
    EXPECT_EQ(world->getCurrentScene()->getSceneType(), sceneLoading) << "nobody is logged in";

    world->set(box(7), key::main_player_id);
    enter(1);
    // Asked for before the town has come: the later wish wins, and the town must not turn up
    // afterwards.
    world->changeScene(sceneEmpty);
    door.pass(3);
    EXPECT_EQ(world->getCurrentScene()->getSceneType(), sceneEmpty);

    for (const int town : {31, 1, 1}) enter(town);
    ASSERT_TRUE(door.reaches(sceneCity));
    // Kept to compare addresses: the town was asked for twice in a row, and a second arrival would
    // be another scene object.
    const ZVSceneBase* town = world->getCurrentScene();
    door.pass(3);
    EXPECT_EQ(world->getCurrentScene(), town);
}

TEST(Pictures, ComeFromTheFilesOfTheirSheet) {
    // The files may carry -hd or _jpg-hd behind the sheet's name, or nothing at all; the name
    // itself can end in .et.
    const std::pair<const char*, const char*> cases[] = {
        {"ui_bag", "ui_bag-hd"},           {"ui_bag", "ui_bag_jpg-hd"},      {"z21_ui_bg.et", "z21_ui_bg.et-hd"},
        {"m58_ui_boss", "m58_ui_boss-hd"}, {"ui_boss_fire", "ui_boss_fire"}, {"head_1", "head_1"},
    };
    for (const auto& [sheet, file] : cases) {
        const TestWorld world;
        const TemporaryFolder assets;
        Files::setAssetRoot(assets.path);
        make<Image>(1, 1, std::vector<unsigned char>(4))->savePng(assets.path + file + ".png");
        assets.write(file + std::string(".plist"),
                     "<plist><dict><key>frames</key><dict><key>红.png</key><dict><key>frame</key>"
                     "<string>{{0,0},{1,1}}</string></dict></dict></dict></plist>");
        EXPECT_FALSE(ZVScene::loadResource("other", "红.png"));
        SpriteFrame* loaded = ZVScene::loadResource(sheet, "红.png");
        EXPECT_TRUE(loaded) << file;
        EXPECT_EQ(ZVScene::loadResource("other", "红.png"), loaded) << "once loaded, its name is enough";
        EXPECT_FALSE(ZVScene::loadResource("", "红.png"));
        // Each case uses the same picture name. Left in the cache, it would be found without the
        // next case's file being read.
        world->removeAllResourceCaches();
    }
}
