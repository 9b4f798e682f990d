#include "protocol/FactionLoss.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVSceneType.h"
#include "core/ZVWorld.h"
#include "protocol/Module_Faction.h"
#include "scene/SceneAccess.h"

namespace Zelvan {

bool leaveFactionHall() {
    const int lastTown = worldNum(key::last_city_town_id);
    if (worldNum(key::town_id) != factionTown || lastTown == 0) return false;
    if (!townScene()) {  // he stays in his dungeon or tower, and comes home there
        world()->set(box(lastTown), key::town_id);
        return false;
    }
    world()->enterTown(lastTown);
    return true;
}

void loseFaction() {
    showOwnFaction("");
    if (findPanel(panel::chat)) Module_Faction::_instance()->sendMy_faction_info();  // it has the faction's channel
    if (!leaveFactionHall() && findPanel(panel::faction)) closeAllPanels();
}

}  // namespace Zelvan
