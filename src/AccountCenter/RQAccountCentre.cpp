/*
 * Logs the player in through web pages and a stored token. login() asks the account web whose
 * token it is, then either finishes at once or opens a page. The page answers by loading
 * addresses, which webviewLoads() hands over to handle_webview_reqeust() on the main thread. A
 * login reported that way counts only after the account service has answered without an error.
 * Both ways end in on_login_success_with_user(), which stores the token and tells the delegate, so
 * setDelegate() must come before login().
 */
#include "AccountCenter/RQAccountCentre.h"

#include "AccountCenter/AccountCentrePluginDelegate.h"
#include "AccountCenter/Channels.h"
#include "AccountCenter/ZVGameAccountDelegate.h"
#include "core/Callbacks.h"
#include "core/Settings.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "core/java/ZVJniCommon.h"
#include "engine/objects/String.h"
#include "engine/platform/JavaTexts.h"
#include "engine/platform/Jni.h"
#include "network/PostForm.h"

#include <map>
#include <optional>
#include <utility>

namespace Zelvan {

namespace {
constexpr int badParameters = 1;

std::string tokenOf() {
    return ZVJniCommon::getPropertyOfKey("rq_token");
}
void keepToken(const std::string& token) {
    ZVJniCommon::setPropertyOfKey("rq_token", token);
}

std::string page(const std::string& name) {
    return settings().accountWeb + "/m/" + name;
}

// Whose token it is; "" for nobody's, nothing while the account web can't be reached.
std::optional<std::string> userOfToken(const std::string& token) {
    const auto& [status, answer] = getPage(page("checkToken?token=") + token);
    // The question stayed unanswered, which says nothing about the token: login() keeps it and
    // lets the player try again.
    if (status == 0 || status >= 500) return {};
    // Strips the quotes around the answer: in "42" with its quotes, first is 1 and the last other
    // character is at 2, so two characters are taken. An answer that is empty or only quotes gives
    // npos, which means nobody.
    const std::size_t first = answer.find_first_not_of('"');
    if (status != 200 || first == std::string::npos || answer == "false") return "";
    return answer.substr(first, answer.find_last_not_of('"') + 1 - first);
}

// "userid=42;token=t"
std::map<std::string, std::string> parametersOf(const std::string& text) {
    std::map<std::string, std::string> parameters;
    // All from the first colon on is ignored; without a colon find() gives npos and the whole text
    // is taken. A piece without a value is skipped, and of two with the same name the later one
    // wins.
    for (const std::string& piece : splitText(text.substr(0, text.find(':')), ";")) {
        const std::vector<std::string> pair = splitText(piece, "=");
        if (pair.size() > 1) parameters[pair[0]] = pair[1];
    }
    return parameters;
}

// Only the account's own pages give commands, not what the web view may show besides them.
bool isOurPage(const std::string& address) {
    return address.starts_with(settings().accountWeb + "/m") || address.starts_with(settings().appId + ":");
}

// What follows the name of a command; nothing when it is another one.
std::optional<std::string> argumentOf(const std::string& command, std::string_view name) {
    // An empty argument is still a match: "purchased:" gives "", while "exit" gives nothing.
    if (!command.starts_with(name)) return {};
    return command.substr(name.size());
}

void webviewCallbackLoadUrl(JNIEnv* env, jclass, jbyteArray address, jbyteArray page) {
    RQAccountCentre::webviewLoads(engine::textOf(env, address), engine::textOf(env, page));
}
}  // namespace

RQAccountCentre* RQAccountCentre::_instance() {
    static RQAccountCentre instance;
    return &instance;
}

void RQAccountCentre::bindNatives() {
    // The signature stands for two byte arrays in and nothing back. It must agree with the native
    // method declared in Java, or the binding fails.
    Jni::bind("ZVJniCommon", {{"webviewCallbackLoadUrl", "([B[B)V", reinterpret_cast<void*>(&webviewCallbackLoadUrl)}});
}

void RQAccountCentre::login() {
    const std::string token = tokenOf();
    if (token.empty()) {
        loggedin_ = isWaitingForLine_ = false;
        // The publisher's own edition can be played without an account.
        if (operator_id() == settings().appId)
            delegate_->show_server_selection_ui(false);
        else
            show_account_ui();
        return;
    }
    const std::optional<std::string> userId = userOfToken(token);
    // Remembers whether an earlier failed check has already opened the page, and notes whether
    // this one failed too. First failure: page and alert. Second: the alert alone, with the page
    // left as it is. Once the check succeeds, the page opened meanwhile is closed.
    const bool isPageOpen = std::exchange(isWaitingForLine_, !userId);
    if (userId && !userId->empty()) {
        if (isPageOpen) ZVJniCommon::WebViewClose();
        return on_login_success_with_user(*userId, token);
    }
    // A token that belongs to nobody opens the page each time; an unanswered check does so only
    // the first time.
    if (userId || !isPageOpen) show_account_ui();
    if (!userId) delegate_->alert_and_reconnect("网络连接失败");
}

void RQAccountCentre::logout() {
    const std::string token = tokenOf();
    if (token.empty()) return;
    // Forgotten here before the request goes out, so the phone loses the token even if the account
    // web can't be reached. The answer is not looked at.
    keepToken("");
    getPage(page("deleteToken?token=") + token);
}

void RQAccountCentre::show_account_ui() {
    const std::string token = tokenOf();
    // With a token the account's own page opens, without one the login page.
    ZVJniCommon::WebViewLoadUrl(token.empty() ? page("login") : page("index?token=") + token);
}

void RQAccountCentre::show_recharge_ui() {
    const std::string platform = operator_id(), version = std::to_string(settings().clientVersion), token = tokenOf(),
                      uuid = ZVGameAccountDelegate::_instance()->stored_character_uuid(),
                      server = worldText(key::game_server_id),
                      player = escapeQuery(worldText(key::encoded_character_name));
    // A partner's platform gives null and pays on the web page, just like a channel with
    // Payment::page.
    const Channel* channel = ownChannel(platform);
    if (channel && channel->payment == Payment::shop) {
        // This shop gets the device's identifiers in place of the token.
        return ZVJniCommon::startLianyunPay(platform, uuid, version, ZVJniCommon::getUniqueMacAddress(),
                                            ZVJniCommon::getUniqueAppUUID(), ZVJniCommon::getUniqueDeviceUUID(),
                                            server);
    }
    if (channel && channel->payment == Payment::shopWithToken)
        return ZVJniCommon::startLianyunPay(platform, uuid, server, token, version, player, server);
    // The names are free text and pass through escapeQuery, so that a "&" in one can't begin
    // another parameter.
    ZVJniCommon::WebViewLoadUrl(page("pay?player_id=") + worldText(key::game_player_id) + "&server_id=" + server +
                                "&token=" + token + "&client_ver=" + version + "&player_name=" + player +
                                "&server_name=" + server +
                                "&server_real_name=" + escapeQuery(worldText(key::server_real_name)));
}

std::string RQAccountCentre::operator_id() {
    return ZVGameAccountDelegate::_instance()->getPlatformName();
}

std::string RQAccountCentre::forum_url() {
    return settings().forum;
}

void RQAccountCentre::webviewLoads(const std::string& address, const std::string& page) {
    // The address is copied into the task, since the caller's string may be gone by the time it
    // runs.
    if (isOurPage(page)) runOnMain(nullptr, [address] { _instance()->handle_webview_reqeust(address); });
}

void RQAccountCentre::handle_webview_reqeust(const std::string& address) {
    const std::string start = settings().appId + ":account:";
    if (!address.starts_with(start)) return;  // just the next page
    // What is left after the application's id and ":account:" is the command, for example
    // "centre:close".
    const std::string command = address.substr(start.size());

    if (command == "centre:close") {
        // Closing the page matters only while the loading screen is up, where the login still has
        // to go on; in the game he simply returns to it.
        if (world()->getSceneByKind(sceneLoading)) delegate_->show_server_selection_ui(false);
    } else if (command == "select_server_role") {
        delegate_->show_server_selection_ui(false);
    } else if (command == "exit") {
        on_user_exit();
    } else if (const auto url = argumentOf(command, "open_safari:")) {
        if (isWebAddress(*url)) ZVJniCommon::WebViewOpenExtUrl(*url);
    } else if (const auto login = argumentOf(command, "login:success:")) {
        auto given = parametersOf(*login);
        // A parameter the page left out is created as "" by operator[]. An empty user id then
        // fails the check in handle_login_success().
        handle_login_success(given["userid"], given["token"], given["time"], given["sign"]);
    } else if (const auto purchase = argumentOf(command, "purchased:")) {
        auto given = parametersOf(*purchase);
        ZVJniCommon::trackTransaction(given["orderid"], "ingot", "cagetory", String::toInteger(given["price"]),
                                      String::toInteger(given["quantity"]));
    }
}

// The page's word alone logs nobody in.
void RQAccountCentre::handle_login_success(const std::string& userId, const std::string& token, const std::string& time,
                                           const std::string& sign) {
    Dictionary* fields = record({{"operator_id", box(operator_id())}, {"time", box(time)}, {"sign", box(sign)}});
    // The handler borrows the arguments by reference, so it must run before this method returns.
    // No answer ends the login and drops the stored token; bad parameters only raise the alert.
    // Any other error, or an empty user id, leaves the page open without a word.
    accountPost("verify_signature", fields, [&](Dictionary* answer) {
        const int error = errorOf(answer);
        loggedin_ = error == 0 && !userId.empty();
        if (!answer) {
            on_login_fail();
            return delegate_->alert_and_reconnect("网络连接失败");
        }
        if (error == badParameters) return delegate_->alert_and_reconnect("参数不正确(2)");
        if (!loggedin_) return;
        ZVJniCommon::WebViewClose();
        on_login_success_with_user(userId, token);
    });
}

void RQAccountCentre::on_login_success_with_user(const std::string& userId, const std::string& token) {
    // Cleared so that the next failed check opens the page again.
    isWaitingForLine_ = false;
    keepToken(token);
    delegate_->login_done(userId);
}

void RQAccountCentre::on_login_fail() {
    // Must precede login_canceled(), which asks is_loggedin() and would not prompt for a login if
    // it were still true. With the token gone too, the login that follows starts at the login
    // page.
    loggedin_ = false;
    keepToken("");
    delegate_->login_canceled();
}

// Clears the same state as on_login_fail(), but did_logout() also ends the role's session and
// reconnects.
void RQAccountCentre::on_user_exit() {
    loggedin_ = false;
    keepToken("");
    delegate_->did_logout();
}

}  // namespace Zelvan
