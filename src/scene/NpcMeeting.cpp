#include "scene/NpcMeeting.h"

#include "UI/ContentTypes.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "protocol/Module_Quest.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleSprite.h"

namespace Zelvan {

void headForNpc(int npcId) {
    world()->set(box(false), key::request_quest_by_npc);
    world()->set(box(npcId), key::npcdlg_npcid);
    Module_Quest::_instance()->sendNpc_info_by_npcid(box(npcId));
}

void meetNpc(int npcId) {
    const bool isSecond = worldBool(key::request_quest_by_npc);
    world()->set(box(!isSecond), key::request_quest_by_npc);
    ZVRoleSprite* npc = isSecond ? npcById(npcId) : nullptr;
    if (!npc) return;
    ZVUIController* panels = ZVUIController::_instance();
    panels->openWithDLGST(panel::npcDialog, ZV_DLG_INFO::with(record({{"role_obj", npc}})));
    panels->removeControllerBackground();
}

}  // namespace Zelvan
