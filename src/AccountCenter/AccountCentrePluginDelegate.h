// Hears from an account centre what the player did there. Main thread.
#pragma once

#include <string>

namespace Zelvan {

class AccountCentrePluginDelegate {
public:
    virtual ~AccountCentrePluginDelegate() = default;
    virtual void login_done(const std::string& userId) = 0;
    virtual void login_canceled() = 0;
    virtual void did_logout() = 0;
    virtual void alert_and_reconnect(const std::string& message) = 0;
    virtual bool notify_to_continue() = 0;
    virtual void show_server_selection_ui(bool onlyWhenRoles) = 0;
};

}  // namespace Zelvan
