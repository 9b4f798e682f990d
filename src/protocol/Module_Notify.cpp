#include "protocol/Module_Notify.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/ZVContentPlaneBase.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/Color3.h"
#include "features/activities/ZV_UIActivityArea.h"
#include "features/activities/ZV_UILanternFestival.h"
#include "protocol/MainScreen.h"
#include "protocol/Receivers.h"
#include "scene/ZVRoleSprite.h"
#include "scene/ZVScene_City.h"

using namespace Zelvan;

int Module_Notify::procUpdate_player_super_gift(Dictionary* push) {
    return tellStrip(townHud(), push, superGiftReply);
}

// The line under the player's own name goes.
int Module_Notify::procDisband_faction_notify(Dictionary* push) {
    constexpr Color3 ownName{229, 243, 36}, white{255, 255, 255};
    ZVRoleSprite* role = townScene() ? townScene()->getMainRole() : nullptr;
    if (role && numOf(push, "faction_id") == worldNum(key::faction_id))
        role->setNickName(role->getNickName(), ownName, "", white);
    return 1;
}

// The open window shows the player's own award after its draw.
int Module_Notify::procNotify_lantern_festival_award(Dictionary* push) {
    if (auto* window = openPanel<ZV_UILanternFestival>(panel::lanternFestival)) window->async_handle_award_notify(push);
    else handTo(&ZV_UINotifyGlobal::handle_notify_lantern_award, push);
    return 1;
}
