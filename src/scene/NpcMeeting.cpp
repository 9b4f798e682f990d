#include "scene/NpcMeeting.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "UI/tips/TextTip.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "protocol/Module_Quest.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/seams/NpcDialog.h"

namespace Zelvan {

bool hasOpenedWindow() {
    return findPanel(panel::controller) && !openPanel<TextTip>(panel::controller);
}

void headForNpc(int npcId) {
    world()->set(box(false), key::request_quest_by_npc);
    world()->set(box(npcId), key::npcdlg_npcid);
    Module_Quest::_instance()->sendNpc_info_by_npcid(box(npcId));
}

void meetNpc(int npcId, Comer comer) {
    const auto first = Comer(worldNum(key::request_quest_by_npc));
    const bool haveBothCome = first != Comer::nobody && first != comer;
    world()->set(box(int(haveBothCome ? Comer::nobody : comer)), key::request_quest_by_npc);
    ZVRoleSprite* npc = haveBothCome && !hasOpenedWindow() ? npcById(npcId) : nullptr;
    if (!npc) return;
    ZVUIController* panels = ZVUIController::_instance();
    panels->openWithDLGST(panel::npcDialog, ZV_DLG_INFO::with(record({{"role_obj", npc}})));
    panels->removeControllerBackground();
}

void greetAgain() {
    auto* dialog = openPanel<NpcDialog>(panel::npcDialog);
    if (!dialog) return;
    world()->set(box(false), key::request_quest_by_npc);
    dialog->attachNPC(npcById(dialog->getNPCID()));
    Module_Quest::_instance()->sendNpc_info_by_npcid(box(dialog->getNPCID()));
}

}  // namespace Zelvan
