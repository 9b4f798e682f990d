/*
 * Brings the figures of other players into the scene from one reply of the server. bringIn() has a
 * worker pick the usable records, queue() makes a task of each, and finish() comes behind them to
 * ask for what goes with the figures. The scene can change between two tasks, so queue(), take()
 * and finish() ask isStillThere() first. The two places differ in how a record is nested, which id
 * is the viewer's own and what finish() sends.
 */
#include "scene/figures/PlayerList.h"

#include "UI/Build.h"
#include "core/Callbacks.h"
#include "core/WorldKeys.h"
#include "protocol/Module_Pet_animal.h"
#include "protocol/Module_Red_envelopes.h"
#include "protocol/Module_St_world_boss.h"
#include "protocol/TownPlayers.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene.h"
#include "scene/figures/ZVRoleSprite.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr Color3 oneOfUs{150, 200, 100};  // the viewer's faction or server

bool isTown(const ZVScene* scene) {
    return scene->getSceneType() == sceneCity || scene->getSceneType() == sceneWorldBoss;
}

// No more than the scene has room for, beside the player's own record. A limit of 0 is none.
std::vector<Ref<Dictionary>> recordsOf(Dictionary* list, int limit, const char* member) {
    std::vector<Ref<Dictionary>> records;
    for (const Entry& entry : entriesOf(list)) {
        // Compared before adding, so a limit of 20 lets 21 records in. Records without an id don't
        // count towards it.
        if (limit > 0 && int(records.size()) > limit) break;
        Dictionary* player = member ? dictOf(entry.value, member) : dictOf(entry.value);
        if (numOf(player, "player_id") > 0) records.emplace_back(player);
    }
    return records;
}

ZVRoleSprite* figureOf(Dictionary* player) {
    return currentScene()->updateRole(numOf(player, "player_id"), numOf(player, "role_id"), placeOf(player));
}
}  // namespace

PlayerList::PlayerList(Place place, ZVScene* scene) : place_(place), scene_(scene) {}

void PlayerList::bringIn(Place place, Dictionary* list) {
    ZVScene* scene = currentScene();
    if (!scene || (place == town && !isTown(scene))) return;
    PlayerList* self = autoreleased(new PlayerList(place, scene));
    const auto read = place == town ? thread_async_get_players : thread_async_st_get_players;
    // The limit is read here, so that the worker needs the list and a number but not the scene.
    // The Ref keeps the list alive until it has been read.
    runOnWorker(
        self, [read, list = Ref(list), limit = scene->getMaxPlayersNum()] { return read(list.get(), limit); },
        [self](const Records& players) { self->queue(players); });
}

PlayerList::Records PlayerList::thread_async_get_players(Dictionary* list, int limit) {
    return recordsOf(list, limit, nullptr);
}

PlayerList::Records PlayerList::thread_async_st_get_players(Dictionary* list, int limit) {
    return recordsOf(list, limit, "town_player_info");
}

void PlayerList::queue(const Records& players) {
    if (!isStillThere()) return;
    // One task for each record spreads the cost of building figures. finish() is queued last, so
    // that ids_ is filled by the time it is read.
    for (const Ref<Dictionary>& player : players) runOnMain(this, [this, player] { take(player.get()); });
    runOnMain(this, [this] { finish(); });
}

bool PlayerList::isStillThere() const {
    // The weak reference gives null once the scene is gone; the comparison catches a scene that
    // lives on but is no longer the current one.
    const Ref<ZVScene> scene = scene_.lock();
    return scene && scene == currentScene() && worldBool(key::in_town);
}

void PlayerList::take(Dictionary* player) {
    if (!isStillThere() || isSceneFull()) return;
    const int id = numOf(player, "player_id");
    // Noted before the id is compared with the viewer's: his pets are asked for as well, though
    // his own record builds no figure here.
    ids_.push_back(id);
    if (place_ == town && id != worldNum(key::main_player_id)) doGetPlayers(player);
    if (place_ == realm && id != worldNum(key::st_main_player_id)) doStGetPlayers(player);
}

void PlayerList::doGetPlayers(Dictionary* player) {
    ZVRoleSprite* role = figureOf(player);
    if (!role) return;
    applyPlayerLook(role, player, numOf(player, "faction_id") == worldNum(key::faction_id) ? oneOfUs : white, false);
    role->follower_set_role(numOf(player, "follow_role_id"));
}

void PlayerList::doStGetPlayers(Dictionary* player) {
    // The figure can be null even for a usable record; then this player is passed over and the
    // next task goes on.
    ZVRoleSprite* role = figureOf(player);
    if (!role) return;
    applyPlayerLook(role, player, textOf(player, "server_name") == worldText(key::server_name) ? oneOfUs : white, true);
}

void PlayerList::finish() {
    if (!isStillThere()) return;
    if (place_ == realm && sceneByKind(sceneFairyLandBoss))
        Module_St_world_boss::_instance()->sendGet_st_boss_all_player_info();
    // The requests below carry the ids that were taken in; with none there is nothing to ask.
    if (place_ != town || ids_.empty()) return;
    const int self = worldNum(key::main_player_id);
    if (std::ranges::count(ids_, self) == 0) ids_.push_back(self);  // the place was full before his record came
    Module_Pet_animal::_instance()->sendGet_players_pet_info(boxedList(ids_));
    Module_Red_envelopes::_instance()->sendGet_players_pet_info(boxedList(ids_));
}

}  // namespace Zelvan
