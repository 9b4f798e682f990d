// The way from the start of the game to its first login, and the account pages, against an account service on this
// machine.
#include "AccountCenter/AccountWindows.h"
#include "AccountCenter/RQAccountCentre.h"
#include "AccountCenter/RolesToBind.h"
#include "AccountCenter/ZVGameAccountDelegate.h"
#include "core/Settings.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/files/Files.h"
#include "engine/files/UserDefaults.h"
#include "engine/platform/Jni.h"
#include "engine/platform/Journal.h"
#include "playground/server/WebServer.h"
#include "protocol/Module_Player.h"
#include "tests/support/TemporaryFolder.h"
#include "tests/support/TestWorld.h"

#include <gtest/gtest.h>

#include <unistd.h>
#include <atomic>
#include <map>
#include <mutex>

using namespace Zelvan;

namespace {
using Texts = std::map<std::string, std::string>;

const std::string unknown = R"({"error":10002,"server_id":"s1"})", good = R"({"error":0})",
                  roles = R"({"error":0,"servers":[{"uuids":[]},{"uuids":[{"uuid":"r2","character_name":"乙"}]}]})";

struct Waiting : Object {
    int continued = 0;
    void goOn() { ++continued; }
};

// A phone with the game, at its start. The loading scene is up.
struct Phone {
    const TemporaryFolder folder;
    const Settings released = settings();
    Texts properties;  // of the Java side
    Texts answers;     // by the operation or page asked for; everything else is answered with an error page
    std::atomic<bool> isSilent = false;
    std::string heard;  // by the service's thread
    mutable std::mutex lock;
    const std::string certificate = makeCertificate(folder.path + "authority.pem");
    const WebServer service{[this](auto& request) { return answer(request); }, certificate};
    std::unique_ptr<TestWorld> world;
    ZVGameAccountDelegate* account = nullptr;
    Ref<Waiting> waiting = make<Waiting>();
    std::string hint;
    Ref<Dictionary> choice;

    explicit Phone(const Texts& java = {}, const Texts& defaults = {}) : properties(java) {
        Files::setWritablePath(folder.path);
        for (const auto& [name, value] : defaults) UserDefaults::setText(name, value);
        Jni::standIn("ZVJniCommon", "getPropertyOfKey", [this](auto& name) { return properties[text(name[0])]; });
        Jni::standIn("ZVJniCommon", "setPropertyOfKey", [this](auto& pair) {
            properties[text(pair[0])] = text(pair[1]);
            return Jni::Nothing{};
        });
        Settings local = released;
        local.accountApi = local.accountWeb = service.address();
        local.certificates = certificate;
        changeSettings(local);
        world = std::make_unique<TestWorld>();
        account = ZVGameAccountDelegate::_instance();
        account->setAccountCentrePlugin(RQAccountCentre::_instance());
        accountWindows().showHint = [this](const std::string& message) { hint = message; };
        accountWindows().selectRole = [this](Dictionary* list) { choice = list; };
    }
    ~Phone() {
        accountWindows() = {};
        account->release();
        world.reset();
        changeSettings(released);
        Files::setWritablePath("");
    }

    std::string asked() const {
        const std::lock_guard guard(lock);
        return heard;
    }
    void login() { account->auth_before_run(&Waiting::goOn, waiting.get(), false); }
    static void finishErrands() {
        std::atomic<bool> isDone = false;
        runErrand([&] { isDone = true; });
        until([&] { return isDone.load(); });
    }

private:
    static std::string text(const Jni::Value& value) { return std::get<std::string>(value); }
    void hear(const std::string& name) {
        const std::lock_guard guard(lock);
        heard += name + " ";
    }
    std::string answer(const WebServer::Request& request) {
        const std::string path = request.path().substr(0, request.path().find('?'));
        const std::string name = path.substr(path.rfind('/') + 1);
        while (isSilent) usleep(1000);
        hear(name);
        const auto found = answers.find(name);
        return found == answers.end() ? WebServer::page(502, "<html>") : WebServer::page(200, found->second);
    }
};

const std::string platform = "inMemOnly.name_of_platform", partnersUser = "inMemOnly.user_id";
}  // namespace

TEST(Account, EveryPlayerFindsTheWayIntoTheGame) {
    const struct {
        const char* who;
        Texts java, answers;
        std::string asked;
        std::string role, server = "";  // "": a new one
    } cases[] = {
        {"without an account",
         {{platform, "qnta"}},
         {{"get_servers_and_roles", unknown}},
         "get_servers_and_roles ",
         "r1",
         "s1"},
        {"known without a login",
         {{platform, "qnta"}},
         {{"get_servers_and_roles", roles}},
         "get_servers_and_roles ",
         "r1"},
        {"logged in before",
         {{platform, "qnta"}, {"rq_token", "t"}},
         {{"checkToken", "\"42\""},
          {"get_servers_and_roles",
           R"({"error":0,"servers":[{"uuids":[{"uuid":"r0"},{"uuid":"r2","character_name":"乙"}]}]})"}},
         "checkToken get_servers_and_roles ",
         "r2"},
        {"logged in anew, in a role he has changed to",
         {{platform, "qnta"}, {"rq_token", "t"}},
         {{"checkToken", "\"42\""},
          {"get_servers_and_roles",
           R"({"error":0,"servers":[{"uuids":[{"uuid":"r2","character_name":"乙"},{"uuid":"r1"}]}]})"}},
         "checkToken get_servers_and_roles ",
         "r1"},
        {"after somebody else, with roles on a later server",
         {{platform, "qnta"}, {"rq_token", "t"}},
         {{"checkToken", "\"42\""}, {"get_servers_and_roles", roles}},
         "checkToken get_servers_and_roles ",
         ""},
        {"with a new account",
         {{platform, "qnta_web"}, {"rq_token", "t"}},
         {{"checkToken", "\"42\""}, {"get_servers_and_roles", unknown}, {"bind_role", good}},
         "checkToken get_servers_and_roles bind_role get_servers_and_roles ",
         ""},
        {"a partner's guest", {}, {{"get_user_for_uuid", R"({"error":10013})"}}, "get_user_for_uuid ", "r1"},
        {"a partner's guest, the service being down", {}, {}, "get_user_for_uuid ", "r1"},
        {"a partner's user",
         {{partnersUser, "7"}, {"user_id_loggedin", "7"}},
         {{"bind_role", good}},
         "bind_role ",
         "r1"},
        {"one whose waiting role has another owner",
         {{partnersUser, "7"}, {"user_id_loggedin", "7"}},
         {{"bind_role", R"({"error":10012})"},
          {"get_servers_and_roles", R"({"error":0,"servers":[{"uuids":[{"uuid":"r2","character_name":"乙"}]}]})"}},
         "bind_role get_servers_and_roles ",
         "r2"},
        {"another one", {{partnersUser, "8"}, {"user_id_loggedin", "7"}}, {{"bind_role", good}}, "bind_role ", ""},
    };
    for (const auto& one : cases) {
        Phone phone(one.java, {{"uuid", "r1"}});
        phone.answers = one.answers;
        phone.login();
        phone.world->frames(1);
        EXPECT_EQ(phone.waiting->continued, 1) << one.who;
        EXPECT_EQ(phone.waiting->references(), 1) << one.who;
        EXPECT_EQ(phone.asked(), one.asked) << one.who;
        const std::string role = phone.account->stored_character_uuid();
        if (!one.role.empty())
            EXPECT_EQ(role, one.role) << one.who;
        else
            EXPECT_EQ(role.size(), 36u) << one.who;
        EXPECT_EQ(worldText(key::create_role_ser), one.server) << one.who;
        EXPECT_FALSE(phone.account->notify_to_continue()) << one.who;
        EXPECT_EQ(phone.account->role_uuid_to_bind(), "") << one.who;
    }
}

TEST(Account, WhoHasNoAccountBeginsHisNextRoleOnTheServerHeChose) {
    Phone phone({{platform, "qnta"}});
    phone.answers["get_servers_and_roles"] = unknown;
    (*phone.world)->set(box("s5"), key::create_role_ser);
    phone.login();
    EXPECT_EQ(phone.waiting->continued, 1);
    EXPECT_EQ(worldText(key::create_role_ser), "s5");
}

TEST(Account, WhoHasARoleWithoutAnAccountGoesOnWithIt) {
    Phone phone({{platform, "qnta"}}, {{"uuid", "r1"}, {"role_uuid_to_bind", "r1"}});
    phone.answers["get_servers_and_roles"] = unknown;
    (*phone.world)->set(box(5), key::main_quest_id);
    phone.login();
    EXPECT_EQ(phone.waiting->continued, 1);
    EXPECT_EQ(worldText(key::create_role_ser), "") << "no new role";
    EXPECT_EQ(worldNum(key::main_quest_id), 5);
}

TEST(Account, ALoginThatFailsIsTriedAgain) {
    const Texts cases[] = {
        {},  // an error page
        {{"get_servers_and_roles", R"({"error":10016})"}},
        {{"get_servers_and_roles", R"({"error":77})"}},
        {{"get_servers_and_roles", R"({"servers":[]})"}},
    };
    for (const Texts& answers : cases) {
        Phone phone({{platform, "qnta"}});
        phone.answers = answers;
        phone.login();
        engine::Director::frames(7);
        EXPECT_EQ(phone.waiting->continued, 0);
        EXPECT_EQ(phone.waiting->references(), 2) << "its scene may be gone by then";
        phone.answers["get_servers_and_roles"] = unknown;
        engine::Director::frames(20);
        EXPECT_EQ(phone.waiting->continued, 1);
        EXPECT_EQ(phone.asked(), "get_servers_and_roles get_servers_and_roles ");
    }
}

TEST(Account, WhoStartsWithoutALineEntersAsSoonAsThereIsOne) {
    Phone phone({{platform, "qnta"}, {"rq_token", "t"}});
    Journal::start();
    phone.login();
    EXPECT_TRUE(Journal::has("/m/index"));
    phone.answers = {{"checkToken", "42"}, {"get_servers_and_roles", roles}};
    engine::Director::frames(9);
    EXPECT_EQ(phone.waiting->continued, 1);
    EXPECT_TRUE(Journal::has("closeWebView"));
    Journal::stop();
}

TEST(Account, WhatAGuestHasPlayedGoesAlongWithHimIntoHisAccount) {
    for (const Texts& login : {Texts{{platform, "qnta_web"}, {"rq_token", "t"}}, Texts{{partnersUser, "7"}}}) {
        Phone phone({}, {{"uuid", "r1"}});
        phone.answers = {{"checkToken", "42"}, {"get_servers_and_roles", unknown}, {"bind_role", good}};
        // He has a role, though the answer to its creation was lost.
        Module_Player::_instance()->procGet_player_info(Dictionary::create());
        phone.finishErrands();
        phone.properties = login;
        phone.login();
        EXPECT_EQ(phone.waiting->continued, 1);
        EXPECT_EQ(phone.account->stored_character_uuid(), "r1");
        EXPECT_NE(phone.asked().find("bind_role"), phone.asked().npos);
    }
}

TEST(Account, AnotherPersonFindsNothingOfTheLastOnesRole) {
    Phone phone({{platform, "qnta_web"}, {"rq_token", "t"}}, {{"uuid", "r1"}, {"userid_loggedin", "7"}});
    phone.answers = {{"checkToken", "42"}, {"get_servers_and_roles", unknown}, {"bind_role", good}};
    (*phone.world)->set(box(5), key::main_quest_id);
    phone.login();
    EXPECT_EQ(phone.waiting->continued, 1);
    EXPECT_FALSE(worldValue(key::main_quest_id));
}

TEST(Account, AClosedPageMakesNoNewRoleOnTheWayToAnotherTown) {
    Phone phone({{platform, "qnta"}});
    phone.answers["get_servers_and_roles"] = unknown;
    RQAccountCentre::webviewLoads("qnta:account:centre:close", "qnta:");
    phone.world->frames(3);
    EXPECT_EQ(phone.asked(), "get_servers_and_roles ");
    EXPECT_FALSE(worldValue(key::adding_new_role));
}

// Every quarter of an hour the player's figures come anew; he may be in the middle of a battle, or on his way into one.
TEST(Account, AServiceThatFailsWhileHePlaysIsNotHisConcern) {
    Phone phone({{platform, "qnta"}}, {{"userid_loggedin", "42"}, {"uuid", "r1"}});
    phone.isSilent = true;
    Journal::start();
    Module_Player::_instance()->procGet_player_info(record({{"nickname", box("甲")}}));
    bool isWorkerFree = false;
    runOnWorker(
        nullptr, [] {}, [&] { isWorkerFree = true; });
    EXPECT_TRUE(until([&] { return isWorkerFree; }));

    phone.isSilent = false;
    phone.finishErrands();
    EXPECT_EQ(phone.asked(), "update_gameinfo_to_uuid bind_role ");
    EXPECT_EQ(phone.hint, "");
    EXPECT_FALSE(Journal::has("等待响应"));
    Journal::stop();
}

TEST(Account, ARoleIsKeptUntilTheServiceKnowsItsNameAndItsOwner) {
    const std::pair<Texts, bool> cases[] = {
        {{{"update_gameinfo_to_uuid", "{}"}, {"bind_role", good}}, false},
        {{{"update_gameinfo_to_uuid", "{}"}, {"bind_role", R"({"error":10012})"}}, false},
        {{{"update_gameinfo_to_uuid", good}}, true},
        {{{"bind_role", good}}, true},
    };
    for (const auto& [answers, isKept] : cases) {
        Phone phone({{platform, "qnta"}}, {{"userid_loggedin", "42"}, {"uuid", "r1"}});
        phone.answers = answers;
        Module_Player::_instance()->procGet_player_info(record({{"nickname", box("甲")}}));
        phone.finishErrands();
        phone.world->frames(5);
        EXPECT_EQ(findRoleToBind("r1") != nullptr, isKept) << phone.asked() << answers.begin()->second;
    }
}

TEST(Account, WhoseRoleHasAnOwnerCannotPassTheLoginByClosingItsPage) {
    Phone phone({}, {{"uuid", "r1"}});
    std::function<void()> goOn;
    accountWindows().askOk = [&](const std::string& message, auto answer) {
        phone.hint = message;
        goOn = answer;
    };
    phone.answers = {{"get_user_for_uuid", R"({"error":0,"user_id":"7"})"}, {"get_servers_and_roles", roles}};
    Journal::start();
    phone.login();
    EXPECT_TRUE(Journal::has("/m/login"));
    const std::string page = settings().accountWeb + "/m/login";
    RQAccountCentre::webviewLoads("qnta:account:centre:close", page);
    phone.world->frames(3);
    EXPECT_EQ(phone.waiting->continued, 0);
    ASSERT_EQ(phone.hint, "您必须登录方可进入游戏!");

    Journal::start();
    goOn();
    EXPECT_TRUE(Journal::has("/m/login"));
    Journal::stop();
    phone.answers["verify_signature"] = good;
    RQAccountCentre::webviewLoads("qnta:account:login:success:userid=7;token=t1", page);
    phone.world->frames(3);
    EXPECT_EQ(phone.waiting->continued, 1);
}

TEST(Account, AnswersOfAnyShapeDoNoHarm) {
    Phone phone({{platform, "qnta_web"}, {"rq_token", "t"}});
    phone.answers = {{"checkToken", "42"}, {"bind_role", good}};
    for (const char* answer : {
             "7",
             "{}",
             R"({"error":"0"})",
             R"({"error":1e999})",
             R"({"error":[]})",
             R"({"error":0,"servers":7})",
             R"({"error":0,"servers":{}})",
             R"({"error":0,"servers":[null,7,[]]})",
             R"({"error":0,"servers":[{"uuids":7}]})",
             R"({"error":0,"servers":[{"uuids":[7,[]]}]})",
             R"({"error":0,"servers":[{"uuids":[{"uuid":{}}]}]})",
         }) {
        phone.answers["get_servers_and_roles"] = answer;
        phone.login();
        phone.account->show_server_selection_ui();
        phone.world->frames(1);
    }
    phone.answers["get_servers_and_roles"] = roles;
    phone.waiting->continued = 0;
    phone.login();
    EXPECT_EQ(phone.waiting->continued, 1);
}

TEST(Account, InTheGameServersAndRolesAreChosenInTheirWindow) {
    const struct {
        std::string answer;
        bool onlyWhenRoles, opens;
    } cases[] = {{roles, true, true},
                 {unknown, false, true},
                 {unknown, true, false},
                 {R"({"error":0,"servers":[{"uuids":[]}]})", true, false},
                 {R"({"error":10016})", false, false}};
    for (const auto& one : cases) {
        Phone phone({{platform, "qnta"}});
        (*phone.world)->changeScene(sceneCity, false);
        engine::Director::frames(2);
        (*phone.world)->set(box("s7"), key::game_server_id);
        phone.answers["get_servers_and_roles"] = one.answer;
        phone.account->show_server_selection_ui(one.onlyWhenRoles);
        EXPECT_EQ(bool(phone.choice), one.opens) << one.answer;
        EXPECT_EQ(textOf(phone.choice.get(), "current_server_id"), one.opens ? "s7" : "");
        EXPECT_EQ(phone.hint, one.answer.find("10016") != one.answer.npos ? "会话错误(10016)" : "");
    }
}

TEST(Account, WhoLogsInWhilePlayingChoosesAmongHisRolesOnAnyServer) {
    Phone phone({{platform, "qnta"}, {"rq_token", "t"}}, {{"uuid", "r1"}});
    (*phone.world)->changeScene(sceneCity, false);
    engine::Director::frames(2);
    phone.answers = {
        {"checkToken", "42"},
        {"get_servers_and_roles", R"({"error":0,"servers":[{"uuids":[{"uuid":"r2","character_name":"乙"}]}]})"}};
    phone.account->login_done("42");
    EXPECT_TRUE(phone.choice);
    EXPECT_EQ(phone.account->stored_character_uuid(), "r1") << "until he has chosen";

    (*phone.world)->set(box(5), key::main_quest_id);
    (*phone.world)->changeScene(sceneLoading, false);
    engine::Director::frames(2);
    phone.login();
    EXPECT_EQ(phone.account->stored_character_uuid(), "r2") << "a lost line has chosen for him";
    EXPECT_FALSE(worldValue(key::main_quest_id)) << "the last role's";
}

TEST(Account, WhoRegistersWhileTheGameRunsBeginsARoleThatIsHis) {
    for (const auto& [scene, server] : {std::pair(scenePlayerSelection, "s5"), std::pair(sceneCity, "")}) {
        Phone phone({{platform, "qnta"}}, {{"uuid", "r1"}});
        (*phone.world)->changeScene(scene, false);
        engine::Director::frames(2);
        (*phone.world)->set(box("s5"), key::create_role_ser);
        phone.answers["get_servers_and_roles"] = unknown;
        phone.account->login_done("42");
        EXPECT_NE(phone.account->stored_character_uuid(), "r1");
        EXPECT_TRUE(worldBool(key::reConnect)) << "the session is the stored identity's";
        EXPECT_EQ(worldText(key::create_role_ser), server);
    }
}

TEST(Account, WhoRegistersWithoutALineBeginsWithNothingOfTheRoleInPlay) {
    Phone phone({{platform, "qnta"}, {"rq_token", "t"}}, {{"uuid", "r1"}});
    (*phone.world)->changeScene(sceneCity, false);
    engine::Director::frames(2);
    phone.account->login_done("42");
    (*phone.world)->set(box(5), key::main_quest_id);
    (*phone.world)->changeScene(sceneLoading, false);
    engine::Director::frames(2);
    phone.answers = {{"checkToken", "42"}, {"get_servers_and_roles", unknown}, {"bind_role", good}};
    phone.login();
    EXPECT_NE(phone.account->stored_character_uuid(), "r1");
    EXPECT_FALSE(worldValue(key::main_quest_id));
}

TEST(Account, OnlyTheAccountsOwnPagesGiveCommands) {
    Phone phone({{platform, "qnta_web"}});
    const std::string ours = settings().accountWeb + "/m/index";
    const struct {
        std::string page, address;
        const char* effect;
        bool isDone;
    } cases[] = {
        {ours, "qnta:account:open_safari:https://forum.test/a:b?c", "WebViewOpenExtUrl(https://forum.test/a:b?c)",
         true},
        {ours, "qnta:account:open_safari:file:///data/x", "WebViewOpenExtUrl", false},
        {ours, "qnta:account:purchased:orderid=o1;price=30;quantity=2", "o1, ingot, cagetory, 30, 2", true},
        {settings().accountWeb + ".evil.test/m", "qnta:account:purchased:orderid=o1", "ingot", false},
        {"https://evil.test/m", "qnta:account:purchased:orderid=o1", "ingot", false},
    };
    for (const auto& one : cases) {
        Journal::start();
        RQAccountCentre::webviewLoads(one.address, one.page);
        phone.world->frames(3);
        EXPECT_EQ(Journal::has(one.effect), one.isDone) << one.address;
        Journal::stop();
    }
}

TEST(Account, APagesLoginCountsOnlyOnceItsSignatureIsChecked) {
    for (const std::string verdict : {good.c_str(), R"({"error":1})", R"({"error":9})", "<"}) {
        Phone phone({{platform, "qnta_web"}});
        phone.answers = {{"verify_signature", verdict}, {"get_servers_and_roles", roles}};
        RQAccountCentre::webviewLoads("qnta:account:login:success:token=t1;userid=42;time=5;sign=x",
                                      settings().accountWeb + "/m/login");
        phone.world->frames(3);
        const bool isGood = verdict == good;
        EXPECT_EQ(RQAccountCentre::_instance()->is_loggedin(), isGood) << verdict;
        EXPECT_EQ(phone.properties["rq_token"], isGood ? "t1" : "") << verdict;
        EXPECT_EQ(phone.account->userid_loggedin(), isGood ? "42" : "") << verdict;
        EXPECT_EQ(phone.hint == "网络连接失败", verdict == "<") << verdict;

        RQAccountCentre::webviewLoads("qnta:account:exit", "qnta:");
        phone.world->frames(3);
        EXPECT_EQ(phone.properties["rq_token"] + phone.account->userid_loggedin(), "");
        EXPECT_FALSE(RQAccountCentre::_instance()->is_loggedin());
    }
}

TEST(Account, PlayersPayWhereTheirChannelSells) {
    const std::pair<const char*, std::string> cases[] = {
        {"qnta",
         "/m/pay?player_id=7&server_id=s1&token=t&client_ver=4889&player_name=QQ%3D%3D&server_name=s1"
         "&server_real_name=%E4%B8%80%26"},
        {"qnta_shop", "startLianyunPay(qnta_shop, r1, 4889, "},
        {"qnta_mall1", "startLianyunPay(qnta_mall1, r1, s1, t, 4889, QQ%3D%3D, s1)"},
    };
    for (const auto& [channel, effect] : cases) {
        Phone phone({{platform, channel}, {"rq_token", "t"}}, {{"uuid", "r1"}});
        for (const auto& [name, value] : Texts{{key::game_player_id, "7"},
                                               {key::game_server_id, "s1"},
                                               {key::encoded_character_name, "QQ=="},
                                               {key::server_real_name, "一&"}})
            (*phone.world)->set(box(value), name.c_str());
        phone.login();
        Journal::start();
        phone.account->accountCentre()->show_recharge_ui();
        EXPECT_TRUE(Journal::has(effect)) << channel;
        Journal::take();
        phone.account->accountCentre()->show_recharge_ui();
        EXPECT_FALSE(Journal::has("startLianyunPay")) << channel << ": a second tap opens no second shop";
        Journal::stop();
    }
}
