/*
 * Takes the replies about dungeons: the mission list, the entry, the fights and the award boxes.
 * The list can mark the guide cell without reaching the window. Entry, fights and boxes look up
 * the dungeon scene anew and do without it if it is gone.
 */
#include "protocol/Module_Mission.h"

#include "UI/ContentTypes.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "game/tables/MissionMaps.h"
#include "protocol/MissionLists.h"
#include "protocol/Replies.h"
#include "protocol/TownPlayers.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_InstanceDungeon.h"

using namespace Zelvan;

// Lists of other towns come for the guide cell alone, unless a quest leads there. The window takes one list.
int Module_Mission::procGet_sections(Dictionary* reply) {
    Dictionary* missions = dictOf(reply, "missions");
    showGuideCell(missions, false);
    const int town = townOfMission(numOf(valueAt(missions, "0/mission_id"))).town;
    // A followed quest takes a list of any town. Otherwise the first mission's town must be the
    // player's own, and 0 is ruled out because town_id is 0 too between login and arrival.
    const bool isWanted = worldValue(key::autoQuest) || (town != 0 && town == worldNum(key::town_id));
    ZVContentPlaneBase* window = dungeonWindowFor(missions, false);
    if (!isWanted || !window || boolOf(window->get("init"))) return 1;

    // Once this is set, later lists stop at the test above.
    window->set(box(true), "init");
    Dictionary* map = missionMap();
    if (!map) return 1;
    pointOutMission(map, false);
    return forwardReply(reply, {{panel::mission, reply::mission::get_sections}});
}

// Who was not let in has nothing to fight there.
int Module_Mission::procEnter_mission(Dictionary* reply) {
    constexpr int tooTired = 38;
    auto* dungeon = sceneOf<ZVScene_InstanceDungeon>();
    if (numOf(reply, "result") != tooTired || !dungeon) return 1;
    tellOnArrival("体力不足");
    dungeon->exitInstanceDungeon();
    return 1;
}

// A recorded battle comes this way too.
int Module_Mission::procFight_monster(Dictionary* reply) {
    Dictionary* result = dictOf(reply, "fight_monster_result");
    // The result of a recorded battle is left in the world instead of starting the fight scene.
    if (worldBool(key::is_playing_custom_battle))
        world()->set(result, key::custom_battle_result);
    else if (auto* dungeon = sceneOf<ZVScene_InstanceDungeon>())
        dungeon->enterFightScene(result);
    return 1;
}

int Module_Mission::procPickup_award(Dictionary*) {
    ZVScene_InstanceDungeon::noteAwardOwed(false);
    return -1;
}

int Module_Mission::procOpen_box(Dictionary* reply) {
    sendPickup_award();
    if (auto* dungeon = sceneOf<ZVScene_InstanceDungeon>()) dungeon->setAwardDict(reply);
    return 1;
}
