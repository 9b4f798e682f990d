// Whoever sits at the phone, and whatever happens there: no role is ever lost.
#include "AccountCenter/AccountWindows.h"
#include "AccountCenter/RoleLists.h"
#include "AccountCenter/RolesToBind.h"
#include "core/Text.h"
#include "core/WorldKeys.h"
#include "engine/files/UserDefaults.h"
#include "engine/platform/Jni.h"
#include "login/menu/SystemMenuItems.h"
#include "login/servers/RoleSwitch.h"
#include "network/PostForm.h"
#include "protocol/Module_Player.h"
#include "protocol/Requests.h"
#include "tests/login/GamePhone.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <map>

using namespace Zelvan;

namespace {
struct Role {
    std::string uuid, owner;  // "": a guest's, and so the next user's who logs in
};

// Plays the events of a life on one phone and keeps its own book of them: roles_ says whose each
// role should be, user_ who sits there. rolesLost() compares that book with what the game offers
// and the server knows.
class SharedPhone {
public:
    explicit SharedPhone(const std::string& platform) {
        properties_["inMemOnly.name_of_platform"] = platform;
        const auto text = [](const Jni::Value& value) { return std::get<std::string>(value); };
        // A property nobody has set comes back as empty text, which operator[] enters on the way.
        // The phone is made only after these three, so that it finds them from its first moment.
        Jni::standIn("ZVJniCommon", "getPropertyOfKey", [=, this](auto& name) { return properties_[text(name[0])]; });
        Jni::standIn("ZVJniCommon", "setPropertyOfKey", [=, this](auto& pair) {
            properties_[text(pair[0])] = text(pair[1]);
            return Jni::Nothing{};
        });
        Jni::standIn("ZVJniCommon", "accountLogout", [this](auto&) {
            properties_["inMemOnly.user_id"] = "";
            return Jni::Nothing{};
        });
        phone_.emplace(false);
        // The list of roles is caught here in place of a window, for rolesLost() to search.
        accountWindows().selectRole = [this](Dictionary* list) { offered_ = list; };
    }
    ~SharedPhone() {
        // The phone goes first: it may still call the doubles, and they and the window's function
        // point into this object.
        phone_.reset();
        accountWindows() = {};
        for (const char* method : {"getPropertyOfKey", "setPropertyOfKey", "accountLogout"})
            Jni::standIn("ZVJniCommon", method, {});
    }

    void live(const std::string& event) {
        // Without a colon find() gives npos, and npos + 1 wraps to 0, so whom repeats the event:
        // "login:7" yields login and 7, "cut" yields cut twice.
        const std::string what = event.substr(0, event.find(':')), whom = event.substr(event.find(':') + 1);
        if (what == "more") beginRoleAtServer("s2");
        if (what == "role" || what == "more") makeRole();
        if (what == "login") logIn(whom);
        if (what == "page") logInOnPage(whom);
        if (what == "look") lookAtAccount(whom);
        if (what == "logout") logOut();
        if (what == "cut") ZVNetwork::_instance()->reConnect();
        if (what == "restart") restart();
        if (what == "refresh") world()->update_player_info(0);
        if (what == "fail") return phone_->servers->fail(whom, 5);
        GamePhone::pass(1);
        // The second before lets the event take effect; otherwise the wait could end with the
        // state from before it.
        ASSERT_TRUE(until([] { return GamePhone::pass(0.1f), isInGame(); })) << event;
    }

    // Each is in its owner's list and in nobody else's, and he has it, or it still waits here for him.
    int rolesLost() {
        // The check asks the server itself, so failures still ordered for these two questions are
        // lifted. Those of bind_role stay: a role may then wait on the phone, which the count
        // accepts.
        for (const char* question : {"get_servers_and_roles", "get_user_for_uuid"}) phone_->servers->fail(question, 0);
        offered_ = nullptr;
        ZVGameAccountDelegate::_instance()->show_server_selection_ui();
        return int(std::ranges::count_if(roles_, [this](const Role& role) {
            // First the list: for user 7 a role of 8 must be missing and his own must be there.
            // Then the owner: the server has to name him, or the binding kept on the phone does.
            if ((role.owner == user_) != bool(findRole(offered_.get(), role.uuid))) return true;
            return ownerOf(role.uuid) != role.owner && textOf(findRoleToBind(role.uuid), "user_id") != role.owner;
        }));
    }
    // What reports and purchases name is the role that he plays.
    bool isPlayingStoredRole() { return phone_->servers->get("uuid") == UserDefaults::getText("uuid"); }

private:
    static bool isInGame() {
        const auto* scene = dynamic_cast<ZVSceneBase*>(Director::getRunningScene());
        return worldValue(key::main_player_id) && !isOut("player.get_player_info") && scene &&
               (scene->getSceneType() == sceneCity || scene->getSceneType() == scenePlayerSelection);
    }

    void makeRole() {
        ASSERT_TRUE(GamePhone::reaches(scenePlayerSelection));
        Module_Player::_instance()->sendPlayer_first_init(box(3), box("甲" + std::to_string(roles_.size())));
        roles_.push_back({UserDefaults::getText("uuid"), user_});
        ASSERT_TRUE(GamePhone::reaches(sceneCity));
    }

    void logIn(const std::string& user) {
        properties_["inMemOnly.user_id"] = user;
        arrive(user);
        ZVGameAccountDelegate::_instance()->did_logout();  // so the Java side's call does
    }

    void arrive(const std::string& user) {
        user_ = user;
        // A guest's roles go to whoever logs in next. With an empty name, as in "login:", they
        // stay a guest's.
        for (Role& role : roles_)
            if (role.owner.empty()) role.owner = user;
    }

    void logInOnPage(const std::string& user) {
        arrive(user);
        RQAccountCentre::webviewLoads("qnta:account:login:success:userid=" + user + ";token=" + user, "qnta:");
    }

    // On the partner's account page, where he becomes another user; the game hears of it with the next login.
    void lookAtAccount(const std::string& user) {
        // user_ stays as it was: until the next login the book still expects the roles of the one
        // before.
        properties_["inMemOnly.user_id"] = user;
        ZVGameAccountDelegate::_instance()->auth_before_run(&Node::stopAllActions, make<Node>().get(), true);
    }

    void logOut() {
        user_ = "";
        if (properties_["inMemOnly.name_of_platform"].empty()) return runSystemMenuItem(systemItem::exit);
        RQAccountCentre::webviewLoads("qnta:account:exit", "qnta:");
    }

    void restart() {
        // The path leads elsewhere for one read between switching off and on, so the settings are
        // read anew from the phone's folder, as after a real start.
        phone_->switchOff();
        Files::setWritablePath("");
        UserDefaults::getText("uuid");  // what was read from the phone is forgotten
        Files::setWritablePath(phone_->files.folder);
        phone_->switchOn();
    }

    static std::string ownerOf(const std::string& uuid) {
        std::string owner;
        // The answer is used as soon as accountPost returns, so the reply has to come within the
        // call. Without one the owner stays empty.
        accountPost("get_user_for_uuid", record({{"uuid", box(uuid)}}),
                    [&owner](Dictionary* answer) { owner = textOf(answer, "user_id"); });
        return owner;
    }

    std::map<std::string, std::string> properties_;
    std::optional<ServedPhone> phone_;
    std::vector<Role> roles_;
    std::string user_;
    Ref<Dictionary> offered_;
};
}  // namespace

// A partner's users log in and out through his account system, the publisher's own (qnta) on a page.
TEST(Roles, AreNeverLost) {
    const std::pair<const char*, const char*> lives[] = {
        {"", "role cut more restart logout role login:7 cut"},
        {"", "login:7 role logout role login:8 restart login:7"},
        {"", "login:7 role fail:bind_role more cut restart login:8 role login:7"},
        {"", "role fail:bind_role login:7 logout role fail:get_user_for_uuid cut login:8"},
        {"", "role login:7 login: role restart login:7"},
        {"", "login:7 role look:8 refresh login:8"},
        {"qnta", "role cut page:7 more page:8 role logout role page:7 refresh cut"},
        // In the town he closes the choice of 8's roles.
        {"qnta", "page:8 role logout page:7 role page:8 fail:bind_role refresh cut"},
        {"qnta", "page:7 role logout page:7 role cut fail:bind_role more fail:get_servers_and_roles cut"},
    };
    for (const auto& [platform, life] : lives) {
        SharedPhone phone(platform);
        for (const std::string& event : splitText(life, " ")) {
            phone.live(event);
            // rolesLost() would lift the failures of the two questions it asks before the next
            // event could meet them.
            if (event.starts_with("fail")) continue;
            EXPECT_EQ(phone.rolesLost(), 0) << platform << ": " << life << ", after " << event;
            EXPECT_TRUE(phone.isPlayingStoredRole()) << platform << ": " << life << ", after " << event;
        }
    }
}
