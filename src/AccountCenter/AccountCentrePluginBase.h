// An account centre: where a person logs in, manages the account and pays. Main thread.
#pragma once

#include <string>

namespace Zelvan {

class AccountCentrePluginDelegate;

class AccountCentrePluginBase {
public:
    virtual ~AccountCentrePluginBase() = default;

    virtual bool is_force_login() { return false; }  // nobody plays without a login
    virtual bool is_loggedin() = 0;
    // Tells the delegate how it went, perhaps much later.
    virtual void login() = 0;
    virtual void logout() = 0;
    void reset_account_preference() { logout(); }
    virtual void show_account_ui() = 0;
    virtual void show_recharge_ui() = 0;
    virtual std::string operator_id() = 0;
    virtual std::string forum_url() = 0;

    void setDelegate(AccountCentrePluginDelegate* delegate) { delegate_ = delegate; }

protected:
    AccountCentrePluginDelegate* delegate_ = nullptr;
};

}  // namespace Zelvan
