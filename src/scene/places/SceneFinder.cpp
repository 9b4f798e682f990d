// The player is led to a quest's NPC or dungeon, over the map when that is in another town.
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/Callbacks.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "game/tables/GameRows.h"
#include "game/tables/MissionMaps.h"
#include "protocol/Module_Player.h"
#include "scene/NpcMeeting.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_City.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/map/ZV_UITownMap.h"
#include "scene/places/SceneFile.h"
#include "scene/walking/Errands.h"
#include "scene/walking/ZVRoleLayer.h"

namespace Zelvan {

namespace {
constexpr Point beforePortal(50, 0), beforeNpc(0, 50);

struct Target {
    int id = 0;    // of an NPC or a mission
    int town = 0;  // 0: not known
    bool hero = false;
};

bool isMission(FINDER_TYPE type) {
    return type == findQuestMission || type == findMission;
}

Target resolve(FINDER_TYPE type, int id) {
    constexpr const char* columns[] = {"", "begin_npc_id", "end_npc_id", "mission_id"};
    const int target = type == findMission ? id : numOf(questRow(id), columns[type]);
    if (target < 1) return {};
    if (!isMission(type)) return {target, townOfNpc(target)};
    const MissionTown place = townOfMission(target);
    return {target, place.town, place.hero};
}

// What waits from another town is resolved already. Any other wish takes its place.
Target takeTarget(FINDER_TYPE type, int id) {
    const Ref<Dictionary> waiting(worldDict(key::finderByType));
    world()->del(key::finderByType);
    if (numOf(waiting.get(), "type") != type || numOf(waiting.get(), "finder_id") != id) return resolve(type, id);
    return {id, worldNum(key::town_id), boolOf(waiting.get(), "is_hero")};
}

void approach(ZVScene* scene, int npcId, bool isPortal) {
    const ZVRoleSprite* target = npcById(npcId);
    ZVRoleSprite* walker = scene->getMainRole();
    if (!target || !walker) return;
    if (!isPortal) headForNpc(npcId);
    const Point end = scene->MoveCondition(target->boundingBox().origin - (isPortal ? beforePortal : beforeNpc));
    scene->getRoleLayer()->moveMainRole(WalkPath{end}, {isPortal ? afterMoveDungeon : afterMoveTalk, walker}, false);
}
}  // namespace

void ZVScene::finderByType(FINDER_TYPE type, int id) {
    if (type < findQuestGiver || type > findMission || id <= 0) return;
    if (!getMainRole() || getMainRole()->getFlagRest()) Module_Player::_instance()->sendCancel_practice();
    const Target target = takeTarget(type, id);
    if (target.town == 0) return;
    if (target.hero) {
        if (ZVScene_City* town = townScene()) town->openInstanceDungeon(true, target.town, false);
    } else if (target.town != worldNum(key::town_id)) {
        world()->set(record({{"finder_id", box(target.id)}, {"type", box(int(type))}, {"is_hero", box(false)}}),
                     key::finderByType);
        displayWorldMap(true, target.town);
    } else {
        approach(this, isMission(type) ? dungeonPortal : target.id, isMission(type));
    }
}

void ZVScene::resumeFinder(float seconds) {
    after(this, seconds, [this, seconds] {
        if (!getMainRole()) return resumeFinder(seconds);  // the server has yet to let him in
        Dictionary* waiting = worldDict(key::finderByType);
        // With the map open, the wish is one that was made here, for the next town.
        if (waiting && !findPanel(panel::townMap))
            finderByType(FINDER_TYPE(numOf(waiting, "type")), numOf(waiting, "finder_id"));
    });
}

void ZVScene::displayWorldMap(bool show, int townId) {
    if (!show) return closePanel(panel::townMap);
    dropErrand();
    ZVUIController* panels = ZVUIController::_instance();
    panels->openWithDLGST(panel::townMap, ZV_DLG_INFO::with(nullptr));
    panels->removeControllerBackground();
    if (auto* map = openPanel<ZV_UITownMap>(panel::townMap)) map->enterTown(townId);
}

}  // namespace Zelvan
