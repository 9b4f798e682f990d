/*
 * Makes the creation scene and the panels of login and system menu known under their ids, so that
 * other code can open them without their classes. It also gives the account windows the functions
 * through which they reach the game's panels. registerLoginPanels therefore has to run before one
 * of these ids is opened or an account window needs a function.
 */
#include "login/LoginPanels.h"

#include "AccountCenter/AccountWindows.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/Registry.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "engine/objects/Dictionary.h"
#include "login/account/ZV_UIAccountResetPasswd.h"
#include "login/account/ZV_UIChangeRoleScrollTemplate.h"
#include "login/account/ZV_UISysAccountManage.h"
#include "login/creation/ZVScene_PlayerSelection.h"
#include "login/menu/ZV_UISysSetting.h"
#include "login/menu/ZV_UISysSettingDeepContentTemplateTop.h"
#include "login/menu/ZV_UISystemPlane.h"
#include "login/servers/ServerRoleScrollTemplate.h"
#include "login/servers/ZV_UIServerRoleSelection.h"
#include "scene/SceneRegistry.h"

namespace Zelvan {

namespace {
// The creation scene opens it by itself too, perhaps after the player did.
void selectRole(Dictionary* list) {
    // While the panel is open a second request does nothing, and its list is not used.
    if (!findPanel(panel::serverRoleSelection)) pushPanel(panel::serverRoleSelection, ZV_DLG_INFO::with(list));
}
}  // namespace

void registerLoginPanels() {
    registerScene<ZVScene_PlayerSelection>(scenePlayerSelection);
    registerPanel<ZV_UIServerRoleSelection>(panel::serverRoleSelection);
    registerPanel<ServerRoleScrollTemplate>(panel::serverRoleScrollTemplate);
    registerPanel<ZV_UISystemPlane>(panel::systemPlane);
    registerPanel<ZV_UISysSetting>(panel::sysSetting);
    registerPanel<ZV_UISysSettingDeepContentTemplateTop>(panel::sysSettingDeepContentTemplateTop);
    registerPanel<ZV_UISysAccountManage>(panel::sysAccountManage);
    registerPanel<ZV_UIAccountResetPasswd>(panel::accountResetPasswd);
    registerPanel<ZV_UIChangeRoleScrollTemplate>(panel::changeRoleScrollTemplate);

    // The whole record is replaced, so a member not named here falls back to its default. askOk
    // gets goOn twice, so that either handler lets the caller go on.
    accountWindows() = {
        .selectRole = selectRole,
        .askOk = [](const std::string& message, const Answer& goOn) { askOk(message, goOn, goOn); },
        .showHint = [](const std::string& message) { showHint(message); },
        .closePanel = closeAllPanels,
    };
}

}  // namespace Zelvan
