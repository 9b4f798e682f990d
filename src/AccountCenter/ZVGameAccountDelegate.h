// Who plays, and as which role. A person has an account; the phone logs in to the game with a character uuid. The
// account service knows which uuids belong to whom. Main thread.
#pragma once

#include "AccountCenter/AccountCentrePluginDelegate.h"
#include "core/Names.h"
#include "engine/objects/Call.h"
#include "engine/objects/Object.h"
#include "engine/objects/Ref.h"
#include "network/PostForm.h"

#include <functional>
#include <string>

namespace engine {
class CallAction;
}

namespace Zelvan {

class AccountCentrePluginBase;

class ZVGameAccountDelegate : public Object, public AccountCentrePluginDelegate {
public:
    static ZVGameAccountDelegate* _instance();
    ~ZVGameAccountDelegate() override;

    void setAccountCentrePlugin(AccountCentrePluginBase* plugin);  // once
    AccountCentrePluginBase* accountCentre() const { return extaccount_plugin_; }

    // The gate before the game: calls the target's member once when the player may go on, perhaps during this call.
    // The target is held until then. `force`: without any identity the player has to log in.
    void auth_before_run(Call0 continuation, Object* target, bool force);
    // False when nobody waits.
    bool notify_to_continue() override;

    // The choice of server and role. Before the game there is no room for it: the login goes on instead.
    void show_server_selection_ui(bool onlyWhenRoles = false) override;
    void show_account_ui();
    bool is_enable_account_ui() const;

    // Whatever happens to account and line, the role in play is not lost from here on. It is named as in the account
    // service's lists.
    void keepRoleInPlay(Dictionary* role);
    // Tells the service how the roles kept here look, and whose they are. No frame waits for the answers.
    void tellOfRoles();

    // What every request to the account service begins with.
    Dictionary* getAPIHead() const;
    const std::string& getPlatformName() const { return name_of_platform_; }
    bool is_assoc_paltform() const;  // a partner's platform, which has accounts of its own

    // Kept by this phone; "" for none.
    std::string stored_character_uuid() const;
    std::string create_and_store_uuid();
    void clear_character_uuid();
    std::string role_uuid_to_bind() const;  // what a guest has played last
    std::string userid_loggedin() const;
    bool setUserid_loggedin(const std::string& userId);  // whether it is another one

    void setUserChanged(bool isChanged) { user_changed_ = isChanged; }
    bool isAddingNewRole() const { return adding_new_role_; }
    void setAddingNewRole(bool isAdding) { adding_new_role_ = isAdding; }

    // From the account centre.
    void login_done(const std::string& userId) override;
    void login_canceled() override;
    void did_logout() override;
    void alert_and_reconnect(const std::string& message) override { notify_reconnect(message); }
    // Shows what went wrong. A login before the game is tried again after a while.
    void notify_reconnect(const std::string& message);

private:
    ZVGameAccountDelegate() = default;
    void authenticate();
    void enterAsPartnersUser(const std::string& userId);
    void check_if_uuid_binded(const std::string& uuid);
    void check_forcelogin_or_continue();
    bool mustLogIn() const;
    bool isLoginWaiting() const;
    void scheduled_reconnect();
    void logInAgain(float);

    void get_servers_and_roles(const std::string& userId, const TakeAnswer& known, const TakeAnswer& unknown);
    void continueWithRoles(Dictionary* list);
    void continueAsNewUser();
    bool bindRoleInPlay(const std::string& userId);
    Dictionary* bindingOf(Object* role) const;
    void select_role_and_continue(Dictionary* list, bool cancelAllowed);
    void create_quick_role_and_continue(Dictionary* list);

    AccountCentrePluginBase* extaccount_plugin_ = nullptr;
    Ref<CallAction> continuation_;
    bool force_ = false;
    std::string name_of_platform_;
    std::string userid_binded_;  // the stored uuid was found to be this user's
    std::string role_in_play_, its_user_;
    bool must_login_ = false;  // as userid_binded_
    bool user_changed_ = false;
    bool adding_new_role_ = false;
};

}  // namespace Zelvan
