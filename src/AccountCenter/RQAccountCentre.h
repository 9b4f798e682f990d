// The publisher's own account centre: web pages in the game's web view, which answer by loading addresses that begin
// with the application's id. Main thread.
#pragma once

#include "AccountCenter/AccountCentrePluginBase.h"

namespace Zelvan {

class RQAccountCentre : public AccountCentrePluginBase {
public:
    static RQAccountCentre* _instance();
    static void bindNatives();

    bool is_loggedin() override { return loggedin_; }
    void login() override;
    void logout() override;
    void show_account_ui() override;
    void show_recharge_ui() override;
    std::string operator_id() override;
    std::string forum_url() override;

    // The web view is about to load an address on behalf of the page it shows. Any thread.
    static void webviewLoads(const std::string& address, const std::string& page);

private:
    void handle_webview_reqeust(const std::string& address);
    void handle_login_success(const std::string& userId, const std::string& token, const std::string& time,
                              const std::string& sign);
    void on_login_success_with_user(const std::string& userId, const std::string& token);
    void on_login_fail();
    void on_user_exit();

    bool loggedin_ = false;
    bool isWaitingForLine_ = false;  // the page was opened since the token could not be checked
};

}  // namespace Zelvan
