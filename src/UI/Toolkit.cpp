// Where the toolkit joins the game: its own panels, the replies that panels get, the windows of the account code.
#include "AccountCenter/AccountWindows.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/Registry.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "UI/tips/ZVConfirmTipTemplate.h"
#include "UI/tips/ZVTipWindows.h"
#include "UI/tips/ZV_FunctionTipWnd.h"
#include "engine/objects/Dictionary.h"
#include "engine/platform/Log.h"
#include "protocol/Replies.h"

#include <utility>

namespace Zelvan {

namespace {
void routeReply(const Target& target, Dictionary* reply) {
    const int type = target.sub < 0 ? target.type : target.sub;
    ZVUIController* controller = openController();
    if (controller)
        controller->asyncProcessDispatchEx(target.type, type, reply, target.tag);
    else
        log("ignored pack:Type(%d),tag(%d)", type, target.tag);
}

void joinAccount() {
    AccountWindows& windows = accountWindows();
    windows.selectRole = [](Dictionary* list) {
        ZVUIController::_instance()->pushOpen(panel::serverRoleSelection, ZV_DLG_INFO::with(list));
    };
    windows.askOk = [](const std::string& message, std::function<void()> ok) { askOk(message, std::move(ok)); };
    windows.showHint = [](const std::string& message) { showHint(message); };
    windows.closePanel = [] { closePanel(); };
}
}  // namespace

void registerToolkitPanels() {
    registerPanel<ZVContentPlaneBase>(panel::plain);
    registerPanel<ZVTipWindows>(panel::tipWindows);
    registerPanel<ZVConfirmTipTemplate>(panel::confirmTipTemplate);
    registerPanel<ZV_FunctionTipWnd>(panel::functionTipWnd);
    setPanelRoute(routeReply);
    joinAccount();
}

}  // namespace Zelvan
