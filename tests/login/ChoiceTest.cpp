// Names, servers and roles, and the system menu on the different platforms.
#include "AccountCenter/RQAccountCentre.h"
#include "AccountCenter/ZVGameAccountDelegate.h"
#include "UI/Panels.h"
#include "UI/panels/AsksServer.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/Files.h"
#include "core/Settings.h"
#include "core/WorldKeys.h"
#include "engine/files/Files.h"
#include "engine/files/UserDefaults.h"
#include "engine/platform/Jni.h"
#include "login/creation/ZVNameGenerator.h"
#include "login/menu/ZV_UISystemPlane.h"
#include "login/servers/RoleListPanel.h"
#include "login/servers/ServerRolePanel.h"
#include "login/servers/ServerRoleScrollTemplate.h"
#include "login/servers/ZV_UIServerRoleSelection.h"
#include "playground/server/WebServer.h"
#include "tests/support/Shown.h"
#include "tests/support/TemporaryFolder.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <map>

using namespace Zelvan;

namespace {
using Texts = TestTown::Texts;

// Opened in the order a to e; last played on c, then a.
constexpr char fiveServers[] = R"([
    {"server_id": "a", "server_name": "a", "server_open_time": 1, "last_play_time": 5, "uuids": [{}]},
    {"server_id": "b", "server_name": "b", "server_open_time": 2, "server_flag": 1},
    {"server_id": "c", "server_name": "c", "server_open_time": 3, "last_play_time": 9, "uuids": [
        {"uuid": "u1", "character_name": "甲", "character_level": "7", "character_face_id": 1},
        {"uuid": "u2", "character_name": "", "character_face_id": 1},
        {"uuid": "u3", "character_name": "丙", "character_face_id": 999},
        {"uuid": "u4", "character_name": "丁", "character_level": "9", "character_face_id": 88}]},
    {"server_id": "d", "server_name": "d", "server_open_time": 4, "server_flag": 3, "uuids": [{}, {}]},
    {"server_id": "e", "server_name": "e", "server_open_time": 5, "server_flag": 2}, 17])";

// Each caption is followed by a space, the last one too, and so the expected texts end with one.
std::string captions(const Servers& servers) {
    std::string all;
    for (const auto& server : servers) all += serverCaption(server.get()) + " ";
    return all;
}

// A phone of some platform, in a town.
struct Phone {
    // The order of these members matters: the certificate is written into the folder, and the
    // service needs the certificate and the answer. The settings are copied before the constructor
    // changes them.
    const TemporaryFolder folder;
    const Settings released = settings();
    const std::string certificate = makeCertificate(folder.path + "authority.pem");
    std::string answer = "{}";  // of the account service, to everything
    // The answer is read anew for each request, so a test can change it between two taps. The
    // captured pointer ties the service to this very object.
    const WebServer service{[this](auto&) { return WebServer::page(200, answer); }, certificate};
    TestTown town{{{key::map_roles, jsonToObject(R"({"1": {"head": "head_1"}, "2": {"head": "head_2"}})")}}};
    ZVGameAccountDelegate* account = ZVGameAccountDelegate::_instance();

    explicit Phone(const std::string& platform = "") {
        // The path and the settings must point to this phone before the account code runs, or it
        // would use the released addresses.
        Files::setWritablePath(folder.path);
        Settings local = released;
        local.accountApi = local.accountWeb = service.address();
        local.certificates = certificate;
        changeSettings(local);
        account->setAccountCentrePlugin(RQAccountCentre::_instance());
        Jni::standIn("ZVJniCommon", "getPropertyOfKey", [platform](auto& name) {
            return std::get<std::string>(name[0]) == "inMemOnly.name_of_platform" ? platform : "";
        });
        account->auth_before_run(&Node::stopAllActions, town.scene(), false);  // it reads the platform's name
        UserDefaults::setText("uuid", "u1");
    }
    ~Phone() {
        account->release();
        Jni::standIn("ZVJniCommon", "getPropertyOfKey", {});
        changeSettings(released);
        Files::setWritablePath("");
    }

    // The window opens on server c, the one played last, so the roles in the list are u1 to u4.
    // The pointer belongs to the window and is good only while that is open.
    RoleListPanel* openRoles() {
        auto* window = town.open<ZV_UIServerRoleSelection>({{"servers", jsonToObject(fiveServers)}});
        return window->getServerRolePanel()->getPage()->getRoleList();
    }
};
}  // namespace

TEST(Names, AreASurnameAndTwoCharactersOfTheSex) {
    // The generator's first numbers after seed 1: 89400484, 976015093, 1792756325.
    EXPECT_EQ(ZVNameGenerator::nameFromSeed(1, true), "洪特羽");
    EXPECT_EQ(ZVNameGenerator::nameFromSeed(1, false), "洪蕊尧");
}

TEST(Servers, ATouchedOneBecomesTheFirstOfTheRecentOnes) {
    // The trailing 17 in the list isn't a server and is dropped. A caption has the number of roles
    // in brackets, if there are any, and "-new" for the flags 2 and 3.
    ServerChoice choice(sort_server_by_server_open_time(serversOf(arrayOf(jsonToObject(fiveServers)))));
    EXPECT_EQ(captions(choice.newest()), "e-new d(2)-new ");
    EXPECT_TRUE(choice.leadsToCreation("e"));
    EXPECT_FALSE(choice.leadsToCreation("d"));
    // b has no roles either, but it isn't new, so an empty server alone doesn't lead to creation.
    EXPECT_FALSE(choice.leadsToCreation("b"));
    // The touches build on each other: in the last row a stands before c only because it was
    // touched before. Three servers are recent; with too few played ones the newest fills up, and
    // touching b pushes e back to the others. An unknown id changes nothing.
    const struct {
        const char *touched, *recent, *others;
    } touches[] = {{"nowhere", "c(4) a(1) e-new ", "d(2)-new b "},
                   {"a", "a(1) c(4) e-new ", "d(2)-new b "},
                   {"b", "b a(1) c(4) ", "e-new d(2)-new "}};
    for (const auto& touch : touches) {
        choice.select(touch.touched);
        EXPECT_EQ(captions(choice.recent()), touch.recent);
        EXPECT_EQ(captions(choice.others()), touch.others);
    }
}

TEST(Roles, UnreadableOnesAreLeftOutAndATouchedOneComesIntoPlay) {
    Phone phone;
    // Stands for the progress of the former role, which must be gone once another one is chosen.
    phone.town.world()->set(box(5), key::main_quest_id);
    RoleListPanel* roles = phone.openRoles();
    // One bad role is enough for the hint, but the readable ones can still be chosen.
    EXPECT_EQ(phone.town.hint(), "读取角色失败");
    EXPECT_FALSE(phone.town.shows("丙"));
    phone.town.tap(roles, "head_2");
    // The role with face 88 is the one shown as head_2.
    EXPECT_EQ(UserDefaults::getText("uuid"), "u4");
    EXPECT_FALSE(worldValue(key::main_quest_id));
    EXPECT_FALSE(phone.town.current());
}

TEST(Roles, ASecondTapWhereTheyHaveJustComeLeavesNobody) {
    for (const char* button : {"head_2", "加号"}) {
        Phone phone;
        // The place is measured in a first window, which is then closed, so that the first tap
        // falls on the empty town and the second on a list that has just appeared.
        const Point place = Shown::find(shownIn(phone.openRoles()), button)->middle();
        phone.town.close();
        phone.town.tapAt(place);
        phone.openRoles();
        phone.town.tapAgain();
        // If the second tap had counted, the window would have closed for the chosen role or given
        // way to creation.
        EXPECT_TRUE(phone.town.current()) << button;
    }
}

TEST(Roles, OneIsDeletedAfterTwoQuestionsAndOnlyWhenTheServiceAgrees) {
    Phone phone;
    TestTown& town = phone.town;
    RoleListPanel* roles = phone.openRoles();
    town.wait(4);
    roles->startDeleteMode("u1");
    // The renewed question to the server must not end the delete mode.
    askServerAgain();  // a lost connection is back
    EXPECT_TRUE(town.shows("人物删除"));
    town.tap(roles, "head_2");  // only ends the mode
    EXPECT_FALSE(town.shows("人物删除"));
    // The tap didn't choose u4, as it would have outside the mode.
    EXPECT_EQ(UserDefaults::getText("uuid"), "u1");

    // The refusal comes first, because the role must still be there for the second round. Each
    // round has to enter the mode again.
    for (const bool agrees : {false, true}) {
        phone.answer = agrees ? R"({"error":0})" : R"({"error":1})";
        roles->startDeleteMode("u1");
        town.tap("人物删除");
        EXPECT_EQ(town.question(), "确认删除角色 甲？");
        town.tap("确定");
        EXPECT_EQ(town.question(), "再次提醒: 确认删除角色 甲？");
        town.tap("确定");
        EXPECT_EQ(town.shows("甲"), !agrees);
        // The deleted role was the one remembered for play, so its id is cleared with it. After a
        // refusal both stay.
        EXPECT_EQ(UserDefaults::getText("uuid"), agrees ? "" : "u1");
    }
}

TEST(SystemMenu, TheForumDependsOnThePlatform) {
    // An address means that the web page is opened, a number that the platform gets an order
    // instead. "a&b" shows that the name is escaped when it is added to the address: & becomes
    // %26.
    const std::pair<std::string, std::string> cases[] = {
        {"qnta", settings().forum}, {"a&b", settings().forum + "a%26b"}, {"partner1", "9092"}, {"partner2", "1005"}};
    for (const auto& [platform, expected] : cases) {
        Phone phone(platform);
        std::string opened;
        Jni::standIn("ZVJniCommon", "WebViewOpenExtUrl", [&](auto& address) {
            opened += std::get<std::string>(address[0]);
            return Jni::Nothing{};
        });
        Jni::standIn("ZVJniCommon", "sendAccounterOtherOrder", [&](auto& order) {
            opened += std::to_string(std::get<int>(order[0]));
            return Jni::Nothing{};
        });
        phone.town.open<ZV_UISystemPlane>();
        EXPECT_EQ(phone.town.shows("退出账号"), platform != "qnta");
        phone.town.tap("论坛交流.png");
        EXPECT_EQ(opened, expected);
        for (const char* method : {"WebViewOpenExtUrl", "sendAccounterOtherOrder"})
            Jni::standIn("ZVJniCommon", method, {});
    }
}

TEST(SystemMenu, HoldsAllButtonsOfAPartner) {
    // 2 is the least that still has a partner1.png to tap; the larger counts check that the
    // buttons leave room for each other.
    for (const int count : {2, 3, 6}) {
        Phone phone("partner4");
        // No button has this number, so a tap that reaches nobody can't pass.
        int pressed = -1;
        // The button's number arrives as a long long; std::get throws if another type is asked
        // for.
        const auto number = [](auto& arguments) { return std::to_string(std::get<long long>(arguments[0])); };
        Jni::standIn("ZVJniCommon", "getSystemPanelExtButtonCount", [=](auto&) { return count; });
        Jni::standIn("ZVJniCommon", "getSystemPanelExtButtonText", [=](auto& at) { return "伙伴" + number(at); });
        Jni::standIn("ZVJniCommon", "getSystemPanelExtButtonImgPlist", [](auto&) { return "test"; });
        Jni::standIn("ZVJniCommon", "getSystemPanelExtButtonImgFileName",
                     [=](auto& at) { return "partner" + number(at) + ".png"; });
        Jni::standIn("ZVJniCommon", "systemPanelExtButtonCallback", [&](auto& at) {
            pressed = std::stoi(number(at));
            return Jni::Nothing{};
        });
        // Adds the VIP button, which must keep its place beside those of the partner.
        phone.town.world()->set(box(true), key::vip_system);
        phone.town.open<ZV_UISystemPlane>();
        for (int i = 0; i < count; ++i) EXPECT_TRUE(phone.town.shows("伙伴" + std::to_string(i))) << count;
        EXPECT_TRUE(phone.town.shows("VIP详情")) << count;
        phone.town.tap("partner1.png");
        EXPECT_EQ(pressed, 1);
        for (const char* method :
             {"getSystemPanelExtButtonCount", "getSystemPanelExtButtonText", "getSystemPanelExtButtonImgPlist",
              "getSystemPanelExtButtonImgFileName", "systemPanelExtButtonCallback"})
            Jni::standIn("ZVJniCommon", method, {});
    }
}
