/*
 * Fills the hero side of the dungeon window and watches over its sweeps. The town reply comes
 * first: it names the town to the window and asks for that town's missions. The list marks the
 * guide cell in any case, and goes on to the window if there is one for it.
 */
#include "protocol/Module_Hero_mission.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "core/Values.h"
#include "game/tables/MissionMaps.h"
#include "protocol/MissionLists.h"
#include "protocol/Replies.h"

using namespace Zelvan;

int Module_Hero_mission::procGet_hero_mission_list(Dictionary* reply) {
    Dictionary* missions = dictOf(reply, "mission_list");
    if (!missions) missions = dictOf(reply, "missions");  // as ordinary dungeons are listed
    showGuideCell(missions, true);
    const ZVContentPlaneBase* window = dungeonWindowFor(missions, true);
    if (!window) return 1;
    pointOutMission(heroMissionMap(numOf(window->get("town_id"))), true);
    return forwardReply(reply, {{panel::mission, reply::hero_mission::get_hero_mission_list}});
}

int Module_Hero_mission::procGet_current_town(Dictionary* reply) {
    // The window gets the town under "value", so the reply is repacked instead of passed on.
    forwardReply(record({{"value", memberOf(reply, "town_id")}}),
                 {{panel::mission, reply::hero_mission::get_current_town}});
    sendGet_hero_mission_list(box(numOf<short>(reply, "town_id")));
    return 1;
}

// A sweep that has lost its window, as with the connection, would spend stamina unseen.
int Module_Hero_mission::procNotify(Dictionary* push) {
    if (!findPanel(panel::heroMissionPractice)) sendStop_practice();
    return forwardReply(push, {{panel::heroMissionPractice, reply::hero_mission::notify}});
}
