#include "features/activities/Entrances.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_City.h"
#include "scene/places/ZVFactionLayer.h"

namespace Zelvan {

namespace {
bool inFactionTown() {
    return worldNum(key::town_id) == factionTown;
}

ZVFactionLayer* factionLayer() {
    return townScene() ? townScene()->getFactionLayer() : nullptr;
}
}  // namespace

// The arena's scene has no figure of the player to ask for his look.
void openArena() {
    const std::string sign = mainLook().sign;
    world()->set(box(sign), key::player_role_sign);
    ZVUIController::_instance()->openInSceneEmpty(panel::superSport, ZV_DLG_INFO::with(box(sign)));
}

void openMelee() {
    ZVUIController::_instance()->openInSceneEmpty(panel::chaosPK,
                                                  ZV_DLG_INFO::getInfo(0, "z21_ui_bg.et", "界面背景.png", 0, nullptr));
}

void openFactionGod() {
    if (inFactionTown() && factionLayer()) return factionLayer()->show_god();
    world()->set(box(true), key::faction_open_god);  // for the layer, when it is built
    if (!inFactionTown()) world()->enterTown(factionTown);
}

void openFactionFeast() {
    if (!inFactionTown()) return world()->enterTown(factionTown);
    closeAllPanels();
    if (factionLayer()) factionLayer()->show_eat();
}

}  // namespace Zelvan
