/*
 * Sends both nimbus messages to the activity strip of the current HUD, each under a tag of its
 * own.
 */
#include "protocol/Module_Nimbus.h"

#include "protocol/MainScreen.h"
#include "scene/SceneAccess.h"
#include "scene/hud/ActivityStrip.h"

using namespace Zelvan;

int Module_Nimbus::procNotify_get(Dictionary* reply) {
    return tellStrip(currentHud(), reply, nimbusReply);
}

int Module_Nimbus::procGet_nimbus_times(Dictionary* reply) {
    return tellStrip(currentHud(), reply, nimbusTimesReply);
}
