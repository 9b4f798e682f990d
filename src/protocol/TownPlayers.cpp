#include "protocol/TownPlayers.h"

#include "UI/Hints.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/files/UserDefaults.h"
#include "network/ZVStNetwork.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene.h"
#include "scene/figures/ZVRoleSprite.h"

#include <utility>

namespace Zelvan {

namespace {
std::string toldOnArrival;
}

bool hidesOtherPlayers() {
    return UserDefaults::getBool("hide_other_players");
}

Point placeOf(Dictionary* player) {
    return fromServerMap(numOf<short>(player, "position_x"), numOf<short>(player, "position_y"));
}

void placeOwnRole(Dictionary* player, float fadeSeconds) {
    const Point place = placeOf(player);
    Dictionary* entry = autoreleased(player->copy());
    entry->set(box(static_cast<short>(place.x)), "position_x");
    entry->set(box(static_cast<short>(place.y)), "position_y");
    world()->set(entry, key::mod_enter_town);
    ZVScene* scene = currentScene();
    if (!scene) return;
    scene->setPlayerMainRole({});  // there
    scene->show_black_mask_layer(false, fadeSeconds);
    if (const std::string text = std::exchange(toldOnArrival, ""); !text.empty()) showHint(text);
}

void walkOther(Dictionary* push) {
    if (ZVRoleSprite* role = roleById(numOf(push, "player_id")))
        walkTo(role, fromServerMap(numOf<short>(push, "to_x"), numOf<short>(push, "to_y")));
}

void tellOnArrival(const std::string& text) {
    toldOnArrival = text;
}

bool isInRealmTown() {
    const int town = worldNum(key::town_id);
    return town == realmTown || town == realmBossTown;
}

void leaveRealm(const std::string& reason) {
    tellOnArrival(reason);
    ZVStNetwork::_instance()->reConnect();
    world()->enterTown(worldNum(key::last_city_town_id));
}

}  // namespace Zelvan
