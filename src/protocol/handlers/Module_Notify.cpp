/*
 * Sends news pushed by the server to its receivers: gift news to the strip in town, a disbanded
 * faction to loseFaction, a change of job to its handler, and a lantern award to the open window
 * or else to the Announcer.
 */
#include "protocol/Module_Notify.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "game/JobChange.h"
#include "game/LanternPanel.h"
#include "protocol/FactionLoss.h"
#include "protocol/MainScreen.h"
#include "protocol/Receivers.h"
#include "scene/hud/ActivityStrip.h"

using namespace Zelvan;

int Module_Notify::procUpdate_player_super_gift(Dictionary* push) {
    return tellStrip(townHud(), push, superGiftReply);
}

int Module_Notify::procDisband_faction_notify(Dictionary* push) {
    // The end of another faction doesn't touch the player, so the ids must match.
    if (numOf(push, "faction_id") == worldNum(key::faction_id)) loseFaction();
    return 1;
}

int Module_Notify::procNotify_player_change_library_job(Dictionary* push) {
    handle_notify_player_change_library_job(push);
    return 1;
}

// The open window shows the player's own award after its draw.
int Module_Notify::procNotify_lantern_festival_award(Dictionary* push) {
    if (auto* window = openPanel<LanternPanel>(panel::lanternFestival))
        window->async_handle_award_notify(push);
    else
        handTo(&Announcer::handle_notify_lantern_award, push);
    return 1;
}
