/*
 * Takes a login from its start to the waiting continuation, with the fitting role's uuid stored.
 * auth_before_run() keeps the continuation and calls authenticate(), which relies on the partner's
 * user id or on the account centre. A finished login reaches login_done(), which binds the role in
 * play or fetches the service's list and goes on with continueWithRoles() or continueAsNewUser().
 * The uuid, the user id and the waiting roles are in the user defaults and outlive the process;
 * the flags live only in this one instance.
 */
#include "AccountCenter/ZVGameAccountDelegate.h"

#include "AccountCenter/AccountCentrePluginBase.h"
#include "AccountCenter/AccountWindows.h"
#include "AccountCenter/Channels.h"
#include "AccountCenter/RoleLists.h"
#include "AccountCenter/RoleSession.h"
#include "AccountCenter/RolesToBind.h"
#include "core/Settings.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVSceneBase.h"
#include "core/ZVWorld.h"
#include "core/java/ZVJniCommon.h"
#include "engine/actions/CallAction.h"
#include "engine/files/UserDefaults.h"
#include "engine/nodes/Scheduler.h"
#include "engine/objects/Array.h"
#include "engine/platform/Clock.h"
#include "network/ZVNetwork.h"

#include <cassert>
#include <memory>
#include <utility>

namespace Zelvan {

namespace {
constexpr float secondsToNextLogin = 8;
// Asks for the servers of a person without an account.
const std::string nobody = "@@a_user_not_exist@@";

enum ServiceError {
    badParameters = 1,
    unknownUser = 10002,
    boundToAnother = 10012,
    boundBefore = 10015,
    sessionOver = 10016
};

ZVGameAccountDelegate* shared = nullptr;

void store(const char* name, const std::string& text) {
    UserDefaults::setText(name, text);
    UserDefaults::flush();
}

bool isLoading() {
    return world()->getSceneByKind(sceneLoading) != nullptr;
}

bool is_within_game() {
    const ZVSceneBase* scene = world()->getSceneByKind(sceneNone);
    // No scene at all counts as being in the game too.
    return !scene || (scene->getSceneType() != sceneLoading && scene->getSceneType() != scenePlayerSelection);
}
}  // namespace

ZVGameAccountDelegate::~ZVGameAccountDelegate() {
    shared = nullptr;
}

ZVGameAccountDelegate* ZVGameAccountDelegate::_instance() {
    if (!shared) shared = new ZVGameAccountDelegate;
    return shared;
}

// Must be called once, and before auth_before_run(), which may use the plugin right away.
void ZVGameAccountDelegate::setAccountCentrePlugin(AccountCentrePluginBase* plugin) {
    assert(extaccount_plugin_ == nullptr);
    extaccount_plugin_ = plugin;
    plugin->setDelegate(this);
}

void ZVGameAccountDelegate::auth_before_run(Call0 continuation, Object* target, bool force) {
    // Replaces a continuation that is still waiting. Both values are kept, because a later retry
    // calls authenticate() without arguments.
    continuation_ = call(target, continuation);
    force_ = force;
    authenticate();
}

void ZVGameAccountDelegate::authenticate() {
    // Read anew at each attempt; is_assoc_paltform() and getAPIHead() depend on it.
    name_of_platform_ = ZVJniCommon::getPropertyOfKey("inMemOnly.name_of_platform");
    if (!is_assoc_paltform()) return extaccount_plugin_->login();

    const std::string userId = ZVJniCommon::getPropertyOfKey("inMemOnly.user_id");
    // In the game he only looks at his account: whoever he is by now, the next login gives him his own role.
    if (!userId.empty()) return isLoginWaiting() ? enterAsPartnersUser(userId) : (void)notify_to_continue();
    if (is_within_game() && extaccount_plugin_->is_loggedin()) return (void)notify_to_continue();
    if (const std::string uuid = stored_character_uuid(); !uuid.empty()) {
        // A server chosen for a new role means that the stored uuid is fresh, so there is no owner
        // to ask for.
        if (!worldText(key::create_role_ser).empty()) return (void)notify_to_continue();
        return check_if_uuid_binded(uuid);
    }
    // No identity is stored: a forced login opens the account centre, otherwise a new uuid is made
    // and he may go on as a guest.
    if (force_) return extaccount_plugin_->show_account_ui();
    create_and_store_uuid();
    check_forcelogin_or_continue();
}

// Another person on this phone gets another role, unless he has just played one as a guest.
void ZVGameAccountDelegate::enterAsPartnersUser(const std::string& userId) {
    const std::string last = ZVJniCommon::getPropertyOfKey("user_id_loggedin");
    ZVJniCommon::setPropertyOfKey("user_id_loggedin", userId);
    // A waiting guest's role leaves the uuid alone, and login_done() hands that role over.
    // Otherwise the user decides: after user 7, user 9 gets a new uuid, while user 9 again keeps
    // his. It is noted as waiting for him, because bindRoleInPlay() binds only what it finds in
    // that list.
    if (role_uuid_to_bind().empty()) {
        if (last != userId) create_and_store_uuid();
        keepRoleToBind(record({{"uuid", box(stored_character_uuid())}}), userId);
    }
    login_done(userId);
}

void ZVGameAccountDelegate::check_if_uuid_binded(const std::string& uuid) {
    Dictionary* fields = getAPIHead();
    fields->set(box(uuid), "uuid");
    std::string owner;
    // The owner is read right after the call, so this relies on accountPost() running the handler
    // before it returns.
    accountPost("get_user_for_uuid", fields, [&owner](Dictionary* answer) {
        const int error = errorOf(answer);
        // With boundBefore the answer is read for the owner just as after a success.
        if (error == 0 || error == boundBefore) owner = textOf(answer, "user_id");
    });
    // An empty owner means an unbound uuid or a failed request. If an earlier check already
    // demanded a login, that demand stands; otherwise he goes on as a guest.
    if (owner.empty() && must_login_) return extaccount_plugin_->show_account_ui();
    userid_binded_ = owner;
    must_login_ = !owner.empty();
    check_forcelogin_or_continue();
}

void ZVGameAccountDelegate::check_forcelogin_or_continue() {
    if (mustLogIn())
        extaccount_plugin_->login();
    else
        notify_to_continue();
}

bool ZVGameAccountDelegate::mustLogIn() const {
    return must_login_ || extaccount_plugin_->is_force_login();
}

// A loading screen alone may just lead to another town.
bool ZVGameAccountDelegate::isLoginWaiting() const {
    return continuation_ && isLoading();
}

bool ZVGameAccountDelegate::notify_to_continue() {
    // It may come back here with the next one.
    const Ref<CallAction> continuation = std::exchange(continuation_, nullptr);
    if (continuation) continuation->execute();
    // Tells whether anything was waiting; continueWithRoles() stops there if so.
    return continuation.get() != nullptr;
}

void ZVGameAccountDelegate::login_done(const std::string& userId) {
    if (setUserid_loggedin(userId)) {
        user_changed_ = true;
        // While a new role is being added, the session already holds the server chosen for it and
        // must survive.
        if (isLoginWaiting() && !adding_new_role_) clearRoleSession();  // the last person's
    }
    must_login_ = false;
    const bool isBound = !userid_binded_.empty() && userid_binded_ == userId;
    // Must come before bindRoleInPlay(), which compares the role's user. If guest's role g waits
    // and user 42 logs in, g gets user 42, becomes the stored uuid, is found under that user and
    // is bound.
    const std::string guestsRole = giveGuestsRolesTo(userId);
    if (!guestsRole.empty() && !isBound && isLoginWaiting() && !adding_new_role_) store("uuid", guestsRole);
    if (isBound || bindRoleInPlay(userId)) return (void)notify_to_continue();
    get_servers_and_roles(
        userId, [this](Dictionary* list) { continueWithRoles(list); }, [this](Dictionary*) { continueAsNewUser(); });
}

// The stored identity is that of the role in play: it changes only while a login waits, or with the next one.
void ZVGameAccountDelegate::continueWithRoles(Dictionary* list) {
    // A login renewed in the middle of the game changes no role; it just goes on.
    if (is_within_game() && notify_to_continue()) return;
    // After a lost connection he comes back as whichever of his roles he has changed to since.
    const bool isAnotherPerson = user_changed_ && !adding_new_role_ && !findRole(list, stored_character_uuid());
    if (isAnotherPerson && isLoginWaiting()) {
        clearRoleSession();  // he may have logged in while the last role was in play
        if (const std::string role = firstRoleOfFirstServer(list); !role.empty())
            store("uuid", role);
        else
            create_and_store_uuid();
    }
    // Under the loading screen this shows nothing, and the login goes on with the stored uuid. In
    // the game it opens the choice.
    if (hasRoles(list)) select_role_and_continue(list, false);
    notify_to_continue();
}

void ZVGameAccountDelegate::continueAsNewUser() {
    const std::string userId = userid_loggedin();
    // The new uuid has to be in the waiting list first, or bindRoleInPlay() would find nothing to
    // bind.
    keepRoleToBind(record({{"uuid", box(create_and_store_uuid())}}), userId);
    bindRoleInPlay(userId);
    if (is_within_game()) clearRoleSession();  // else the server is chosen already
    // In the game, or without a continuation, the new identity takes effect through a new
    // connection.
    if (!isLoginWaiting()) return ZVNetwork::_instance()->reConnect();
    const auto goOn = [this](Dictionary*) { notify_to_continue(); };
    // Either answer goes on, as the role is settled by now. A failed request calls neither and is
    // tried again later.
    get_servers_and_roles(userId, goOn, goOn);
}

void ZVGameAccountDelegate::login_canceled() {
    // Without a duty to log in, giving up is fine and nothing happens. Otherwise the question
    // leads back to login(), however often he cancels.
    if (mustLogIn() && !extaccount_plugin_->is_loggedin())
        accountWindows().askOk("您必须登录方可进入游戏!", [this] { extaccount_plugin_->login(); });
}

void ZVGameAccountDelegate::did_logout() {
    clearRoleSession();
    userid_binded_ = role_in_play_ = "";
    adding_new_role_ = false;
    clear_character_uuid();
    setUserid_loggedin("");
    accountWindows().closePanel();
    // Comes last, when the session, the uuid and the user id are cleared and can't be carried into
    // the new connection.
    ZVNetwork::_instance()->reConnect();
}

void ZVGameAccountDelegate::notify_reconnect(const std::string& message) {
    accountWindows().showHint(message);
    scheduled_reconnect();
}

void ZVGameAccountDelegate::scheduled_reconnect() {
    Scheduler::scheduleOnce(&ZVGameAccountDelegate::logInAgain, this, secondsToNextLogin);
}

void ZVGameAccountDelegate::logInAgain(float) {
    // The login may have finished or been given up during the delay; then there is nothing to
    // repeat.
    if (isLoginWaiting()) authenticate();
}

void ZVGameAccountDelegate::keepRoleInPlay(Dictionary* role) {
    const std::string uuid = stored_character_uuid();
    // Another account may have been logged in to since he came. A guest's role goes along with him.
    if (uuid != role_in_play_ || its_user_.empty()) its_user_ = userid_loggedin();
    role_in_play_ = uuid;
    // The caller's record is filled in as well, not just the stored one.
    role->set(box(uuid), "uuid");
    role->set(worldValue(key::game_server_id), "server_id");
    role->set(worldValue(key::game_player_id), "player_id");
    role->set(worldValue(key::server_real_name), "server_name");
    role->set(box(Clock::seconds()), "last_play_time");
    keepRoleToBind(role, its_user_);
}

// A role is safe once the service knows its name and its account: only then it is in the lists there.
void ZVGameAccountDelegate::tellOfRoles() {
    // The loop runs over a copy of its own, so dropRoleToBind() in a handler doesn't disturb it.
    for (Object* role : *rolesToBind()) {
        if (textOf(role, "encoded_character_name").empty()) continue;  // it has never been played
        Dictionary* fields = record({{"first_init", box("0")}});
        for (const char* name : {"uuid", "character_name", "encoded_character_name", "character_level",
                                 "character_face_id", "server_id", "player_id"})
            fields->set(memberOf(role, name), name);
        // Shared by both handlers, which may run after this round of the loop is over. If the
        // binding is answered first, this is still false and the role stays in the list to be told
        // again.
        const auto isTold = std::make_shared<bool>(false);  // this answer need not name a result
        tellAccountService("update_gameinfo_to_uuid", fields,
                           [isTold](Dictionary* answer) { *isTold = answer && numOf(answer, "error") == 0; });
        // A guest's role is reported to the service, but there is no account to bind it to.
        if (textOf(role, "user_id").empty()) continue;
        tellAccountService("bind_role", bindingOf(role), [isTold, uuid = textOf(role, "uuid")](Dictionary* answer) {
            const int error = errorOf(answer);
            if (error == boundToAnother || (error == 0 && *isTold)) dropRoleToBind(uuid);
        });
    }
}

// Whether the login goes on with the stored identity: it waited for this user, and no other has it. A service that
// fails is told later.
bool ZVGameAccountDelegate::bindRoleInPlay(const std::string& userId) {
    const std::string uuid = stored_character_uuid();
    const Ref<Object> role(findRoleToBind(uuid));
    if (!role || textOf(role.get(), "user_id") != userId) return false;
    int error = 0;
    accountPost("bind_role", bindingOf(role.get()), [&error](Dictionary* answer) { error = errorOf(answer); });
    // After a success a nameless role is done with, while a named one waits until tellOfRoles()
    // has its name confirmed. A role bound to another account is dropped as well. After other
    // errors it stays, and the login goes on all the same.
    if (error == boundToAnother || (error == 0 && !hasName(role.get()))) dropRoleToBind(uuid);
    if (error != boundToAnother) return true;
    accountWindows().showHint("角色已和另一账户绑定(1)");
    // Makes continueWithRoles() look for another of his roles in place of this uuid.
    user_changed_ = true;
    return false;
}

Dictionary* ZVGameAccountDelegate::bindingOf(Object* role) const {
    Dictionary* fields = getAPIHead();
    // Replaces the platform name from getAPIHead() with the account centre's own.
    fields->set(box(extaccount_plugin_->operator_id()), "operator_id");
    for (const char* name : {"uuid", "user_id"}) fields->set(memberOf(role, name), name);
    return fields;
}

void ZVGameAccountDelegate::get_servers_and_roles(const std::string& userId, const TakeAnswer& known,
                                                  const TakeAnswer& unknown) {
    Dictionary* fields = getAPIHead();
    fields->set(box(userId.empty() ? nobody : userId), "user_id");
    accountPost("get_servers_and_roles", fields, [&](Dictionary* answer) {
        if (!answer) return notify_reconnect("网络连接失败");
        // Merged before the error is looked at, so either handler sees the waiting roles. A user
        // unknown to the service, but with roles waiting here, is treated as known. At most one
        // handler runs; the failures only schedule a new attempt.
        const bool hasRolesHere = addRolesToBind(answer, userId);
        switch (errorOf(answer)) {
            case 0: return known(answer);
            case unknownUser: return hasRolesHere ? known(answer) : unknown(answer);
            case badParameters: return notify_reconnect("参数不正确(2)");
            case sessionOver: return notify_reconnect(formatText("会话错误(%d)", sessionOver));
            default: scheduled_reconnect();
        }
    });
}

void ZVGameAccountDelegate::show_server_selection_ui(bool onlyWhenRoles) {
    // He has closed the login page without a login, and the role is somebody's.
    if (isLoading() && mustLogIn() && !extaccount_plugin_->is_loggedin()) return login_canceled();
    const std::string user = userid_loggedin();
    // Under the loading screen there is no window to choose in, so the login goes on. In the game
    // the window opens, unless only a person with roles should see it.
    const auto goOnOrChoose = [this, onlyWhenRoles](Dictionary* list) {
        if (isLoading())
            notify_to_continue();
        else if (!onlyWhenRoles || hasRoles(list))
            select_role_and_continue(list, true);
    };
    // Without a login the list of the stored role's owner is asked for; with neither,
    // get_servers_and_roles() puts in the placeholder user.
    get_servers_and_roles(user.empty() ? userid_binded_ : user, goOnOrChoose, [&](Dictionary* list) {
        isLoginWaiting() ? create_quick_role_and_continue(list) : goOnOrChoose(list);
    });
}

void ZVGameAccountDelegate::select_role_and_continue(Dictionary* list, bool cancelAllowed) {
    if (isLoading()) return;
    dropNamelessRoles(list);
    // The members added below go into the copy alone; the nameless roles are gone from the
    // caller's list too.
    const auto data = Ref<Dictionary>::adopt(list->copy());
    // The server picked for a new role takes precedence over the one he plays on.
    std::string server = worldText(key::create_role_ser);
    if (server.empty()) server = worldText(key::game_server_id);
    if (!server.empty()) data->set(box(server), "current_server_id");
    data->set(box(cancelAllowed), "cancel_allowed");
    accountWindows().selectRole(data.get());
}

void ZVGameAccountDelegate::create_quick_role_and_continue(Dictionary* list) {
    // Read before clearRoleSession(), which deletes this key. Without a choice the service's
    // "server_id" is taken.
    const std::string chosen = worldText(key::create_role_ser);  // by the player, before this login
    clearRoleSession();
    world()->set(box(false), key::GET_AFFICHE_ONCE);
    world()->set(chosen.empty() ? memberOf(list, "server_id") : box(chosen), key::create_role_ser);
    world()->set(box(true), key::adding_new_role);
    // Set before the continuation runs: until a logout, login_done() then leaves the session of
    // the new role alone.
    user_changed_ = adding_new_role_ = true;
    notify_to_continue();
}

Dictionary* ZVGameAccountDelegate::getAPIHead() const {
    return record(
        {{"operator_id", box(name_of_platform_)}, {"version", box(std::to_string(settings().clientVersion))}});
}

bool ZVGameAccountDelegate::is_assoc_paltform() const {
    return !ownChannel(name_of_platform_);
}

bool ZVGameAccountDelegate::is_enable_account_ui() const {
    // The publisher's own channels have it at all times, a partner's only when the property is
    // exactly "true".
    return !is_assoc_paltform() || ZVJniCommon::getPropertyOfKey("inMemOnly.showAccountCenter") == "true";
}

void ZVGameAccountDelegate::show_account_ui() {
    if (!is_assoc_paltform())
        extaccount_plugin_->show_account_ui();
    else if (is_enable_account_ui())
        ZVJniCommon::showAccountCenter();
}

std::string ZVGameAccountDelegate::stored_character_uuid() const {
    return UserDefaults::getText("uuid");
}
std::string ZVGameAccountDelegate::create_and_store_uuid() {
    // This ends the last role's session too, keeping nothing but the server chosen for a new role.
    return newIdentity();
}
void ZVGameAccountDelegate::clear_character_uuid() {
    store("uuid", "");
}

std::string ZVGameAccountDelegate::role_uuid_to_bind() const {
    // save() in RolesToBind.cpp writes this key, so both names must stay the same.
    return UserDefaults::getText("role_uuid_to_bind");
}

std::string ZVGameAccountDelegate::userid_loggedin() const {
    return UserDefaults::getText("userid_loggedin");
}
bool ZVGameAccountDelegate::setUserid_loggedin(const std::string& userId) {
    // Compared before the new id overwrites the old one; login_done() learns from it whether the
    // user has changed.
    const bool isAnother = userid_loggedin() != userId;
    store("userid_loggedin", userId);
    return isAnother;
}

}  // namespace Zelvan
