/*
 * Passes the lantern festival's status on to the activity strip of the current HUD.
 */
#include "protocol/Module_Lantern_festival.h"

#include "protocol/MainScreen.h"
#include "scene/SceneAccess.h"
#include "scene/hud/ActivityStrip.h"

using namespace Zelvan;

int Module_Lantern_festival::procGet_status(Dictionary* reply) {
    return tellStrip(currentHud(), reply, lanternReply);
}
