// Where the toolkit joins the game: its own panels, and the replies that panels get.
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/Registry.h"
#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVUIController.h"
#include "UI/tips/ZVConfirmTipTemplate.h"
#include "UI/tips/ZVTipWindows.h"
#include "core/Callbacks.h"
#include "core/ZVSceneBase.h"
#include "core/ZVWorld.h"
#include "engine/objects/Dictionary.h"
#include "engine/platform/Hooks.h"
#include "engine/platform/Log.h"
#include "network/ZVGateway.h"
#include "protocol/Replies.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
// To the panel that has asked, also when it has closed meanwhile: it tells how its deed went. One that was opened anew
// asks for itself how things stand, and must not take the answer for one of its own.
void routeReply(const Target& target, Dictionary* reply) {
    const int type = target.sub < 0 ? target.type : target.sub;
    if (const Ref<ZVContentPlaneBase> asker{closedAsker(type)})
        asker->asyncProcessDispatch(type, reply, target.tag);
    else if (ZVUIController* controller = openController())
        controller->asyncProcessDispatchEx(target.type, type, reply, target.tag);
    else
        log("ignored pack:Type(%d),tag(%d)", type, target.tag);
}

// Once, in a scene that stays long enough to read it.
void tellNoRoom() {
    static bool isTold = false;
    const ZVSceneBase* scene = world()->getCurrentScene();
    if (isTold || !scene || scene->getSceneType() == sceneLoading) return;
    isTold = true;
    showHint("手机存储空间不足，请尽快清理，以免丢失角色", noticeIcon, 8);
}
}  // namespace

void askAnew(ZVContentPlaneBase* window) {
    window->forgetHeard();
    if (auto* asking = dynamic_cast<AsksServer*>(window))
        asking->askServer();
    else
        window->appearDidFinish();
}

void askServerAgain() {
    if (auto* scene = dynamic_cast<AsksServer*>(world()->getCurrentScene())) scene->askServer();
    const Ref<ZVUIController> controller(openController());
    if (!controller) return;
    for (Node* child : controller->getChildren())
        if (auto* panel = dynamic_cast<ZVContentPlaneBase*>(child)) askAnew(panel);
}

void registerToolkitPanels() {
    registerPanel<ZVContentPlaneBase>(panel::plain);
    registerPanel<ZVTipWindows>(panel::tipWindows);
    registerPanel<ZVConfirmTipTemplate>(panel::confirmTipTemplate);
    setPanelRoute(routeReply);
    hooks::tellNoRoom = [] { runOnMain(nullptr, tellNoRoom); };
    ZVGateway::registerRefresh(askServerAgain);
}

}  // namespace Zelvan
