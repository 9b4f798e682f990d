#include "login/servers/RoleSwitch.h"

#include "AccountCenter/AccountCentrePluginBase.h"
#include "AccountCenter/RoleSession.h"
#include "AccountCenter/RolesToBind.h"
#include "AccountCenter/ZVGameAccountDelegate.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "core/java/ZVJniCommon.h"
#include "engine/files/UserDefaults.h"
#include "network/ZVNetwork.h"

namespace Zelvan {

namespace {
// A login that waits for the choice goes on. Else the lost connection leads to the next one, and ends the realm's too.
void logInAgain() {
    closeAllPanels();
    if (world()->getSceneByKind(sceneLoading))
        ZVGameAccountDelegate::_instance()->notify_to_continue();
    else
        ZVNetwork::_instance()->reConnect();
}
}  // namespace

void switchToRole(const std::string& uuid) {
    clearRoleSession();
    world()->set(box(uuid), key::switch_role);
    UserDefaults::setText("uuid", uuid);
    UserDefaults::flush();
    ZVJniCommon::trackInfo("android:chooserole");
    logInAgain();
}

void beginRoleAtServer(const std::string& serverId) {
    clearRoleSession();
    ZVGameAccountDelegate* account = ZVGameAccountDelegate::_instance();
    account->setUserChanged(true);
    account->setAddingNewRole(true);
    account->clear_character_uuid();
    world()->set(box(serverId), key::create_role_ser);
    logInAgain();
}

bool hideRole(const std::string& uuid) {
    ZVGameAccountDelegate* account = ZVGameAccountDelegate::_instance();
    Dictionary* fields = account->getAPIHead();
    fields->set(box(account->accountCentre()->operator_id()), "operator_id");
    fields->set(box(uuid), "uuid");
    bool isHidden = false;
    accountPost("hide_role", fields, [&isHidden](Dictionary* answer) { isHidden = errorOf(answer) == 0; });
    if (isHidden) dropRoleToBind(uuid);
    if (!isHidden || uuid != account->stored_character_uuid()) return isHidden;

    showHint("当前角色已删除，重新加载中...", successIcon);
    clearRoleSession();
    account->clear_character_uuid();
    ZVNetwork::_instance()->reConnect();
    return true;
}

}  // namespace Zelvan
