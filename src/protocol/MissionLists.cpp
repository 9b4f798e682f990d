#include "protocol/MissionLists.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "game/tables/MissionMaps.h"
#include "protocol/Module_Mission.h"
#include "protocol/Replies.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_City.h"

namespace Zelvan {

void showGuideCell(Dictionary* missions, bool hero) {
    const std::string town = worldText(key::update_tracezone_town_name);
    const int target = worldNum(key::update_tracezone_mission);
    if (target == 0 || !townScene()) return;
    Dictionary* row = dictOf(hero ? heroMissionMap(town) : missionMap(town), std::to_string(target));
    for (const Entry& mission : entriesOf(missions)) {
        if (!row || numOf(mission.value, "mission_id") != target) continue;
        const bool hasPicture = hero || boolOf(mission.value, "is_boss");
        return townScene()->placeGuideCell(textOf(row, "name"), town, hasPicture ? textOf(row, "boss_img") : "");
    }
}

ZVContentPlaneBase* dungeonWindowFor(Dictionary* missions, bool hero) {
    ZVContentPlaneBase* window = findPanel(panel::mission);
    if (!window || (townScene() && !townScene()->awaitsDungeons(hero))) return nullptr;
    const int listed = townOfMission(numOf(valueAt(missions, "0/mission_id"))).town;
    const int wanted = numOf(window->get("town_id"));
    return listed == 0 || wanted == 0 || listed == wanted ? window : nullptr;
}

void pointOutMission(Dictionary* map, bool hero) {
    enum { byQuestLog = 1, forMaterial = 2, byTracker = 3 };
    constexpr struct {
        int type;
        const char *key, *text;
    } wishes[] = {{byQuestLog, key::tip_questdlg_mission_id, ""},
                  {forMaterial, key::tip_reel_mission_id, "材料掉落副本"},
                  {byTracker, key::tips_mission_id, ""}};
    for (const auto& wish : wishes) {
        const int mission = worldNum(wish.key);
        if (mission == 0 || (hero && wish.type == byTracker)) continue;
        if (memberOf(map, std::to_string(mission))) {
            forwardReply(record({{"mission_id", box(mission)}, {"type", box(wish.type)}, {"text", box(wish.text)}}),
                         {{panel::mission, reply::mission::get_sections_wish}});
            if (wish.type != byTracker) world()->del(wish.key);
            return;
        }
        if (!hero) return;  // it waits for the list of its town
    }
}

}  // namespace Zelvan
