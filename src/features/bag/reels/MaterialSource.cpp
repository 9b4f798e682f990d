#include "features/bag/reels/MaterialSource.h"

#include "UI/Hints.h"
#include "UI/Panels.h"
#include "core/Tables.h"
#include "core/Text.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "game/ZVCommonFunctions.h"
#include "game/tables/MissionMaps.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene.h"

namespace Zelvan {

namespace {
constexpr int firstCamp = 3;

// Of two missions each camp has its own.
std::string missionFor(const std::string& missions, int camp) {
    const std::vector<std::string> ids = splitText(missions, ",");
    return ids.size() == 2 ? itemAt(ids, static_cast<long long>(camp) - firstCamp) : missions;
}
}  // namespace

std::optional<MaterialSource> sourceOfMaterial(Object* material) {
    Dictionary* missions = gameTable("missionid2townid.plist");
    if (!missions || !gameTable("citys_map.plist")) return {};
    MaterialSource source = {missionFor(textOf(material, "item_mission_ids"), worldNum(key::player_cmp_id)),
                             textOf(material, "item_description")};
    Dictionary* mission = dictOf(missions, source.mission);
    if (memberOf(mission, "town_id") && memberOf(mission, "name"))
        source.text = textOf(mission, "name") + " " + source.text;
    return source;
}

void goToMaterial(const std::string& mission) {
    const int id = numOf(box(mission)), town = townOfMission(id).town;
    if (town == 0) return showHint("暂时不能进入该城镇");
    if (!ZVCommonFunctions::can_enter_town(town)) return showHint("等级不够，无法进入该城镇");
    closeAllPanels();
    world()->set(box(id), key::tip_reel_mission_id);
    if (ZVScene* scene = currentScene()) scene->finderByType(findMission, id);
}

}  // namespace Zelvan
