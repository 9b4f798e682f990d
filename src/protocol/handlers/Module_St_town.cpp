/*
 * Runs the player's stay in the realm's towns: entering, leaving, and the figures of the players
 * there. A successful entry asks for the list of players; later pushes add, move, change or remove
 * single figures. The id stored at the realm login tells the player himself from the others. The
 * town id noted with a leave request tells whether its answer still fits.
 */
#include "protocol/Module_St_town.h"

#include "UI/Hints.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/geometry/Color3.h"
#include "protocol/Module_St_world_boss.h"
#include "protocol/Requests.h"
#include "protocol/TownPlayers.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/figures/ZVRoleSprite.h"

using namespace Zelvan;

// Whoever isn't let in goes back: the realm's scene has no place for him.
int Module_St_town::procEnter_town(Dictionary* reply) {
    // Indexed by the result code, so 2 gives "人满". Index 0 is null because 0 means success. Where
    // itemAt gives null, the general refusal at index 1 is used.
    constexpr const char* refusals[] = {nullptr, "进入失败", "人满", "元宝不足"};
    if (const int result = numOf(reply, "result"); result != 0) {
        const char* refusal = itemAt(refusals, result);
        leaveRealm(refusal ? refusal : refusals[1]);
        return 1;
    }
    world()->set(box(false), key::send_enter_town);
    sendGet_players();
    ZVScene* scene = currentScene();
    // The list of players has been requested by now; just the unveiling and the boss's state need
    // a scene.
    if (!scene) return 1;
    scene->show_black_mask_layer(false, 0);
    if (scene->getSceneType() == sceneFairyLandBoss) Module_St_world_boss::_instance()->sendGet_st_world_boss_info();
    return 1;
}

bool Module_St_town::town_players_reach_limit() {
    return isSceneFull();
}

int Module_St_town::procNotify_enter_town(Dictionary* push) {
    constexpr Color3 sameServer{150, 200, 100}, otherServer{255, 255, 255};
    Dictionary* player = dictOf(push, "town_player_info");
    if (!player) return 1;
    // The player's own entry brings the server name that later arrivals are compared with for
    // their colour. It is handled before the check below, so it also counts when other players are
    // hidden.
    if (numOf(player, "player_id") == worldNum(key::st_main_player_id)) {
        world()->set(memberOf(player, "server_name"), key::server_name);
        placeOwnRole(player, 0);
        return 1;
    }
    if (hidesOtherPlayers() || !currentScene() || town_players_reach_limit()) return 1;
    const std::string id = textOf(player, "player_id");
    ZVRoleSprite* role = currentScene()->setRole(id.c_str(), numOf(player, "role_id"), placeOf(player));
    const bool isSame = textOf(player, "server_name") == worldText(key::server_name);
    if (role) applyPlayerLook(role, player, isSame ? sameServer : otherServer, true);
    return 1;
}

bool Module_St_town::sendLeave_town() {
    const bool isSent = sendRequest("st_town", "leave_town", {});
    // Noted only if the request went out; procLeave_town compares it with the town the player is
    // in by then.
    if (isSent) noteWithRequest("town_id", box(worldNum(key::town_id)));
    return isSent;
}

// From the boss into the realm's town, and home from there. Who has left the boss meanwhile goes no farther.
int Module_St_town::procLeave_town(Dictionary* reply) {
    // If the request noted town 5 and the player is in town 8 when the answer comes, the ids
    // differ and he stays where he is.
    if (showResult(reply, {{1, "无法离开"}}) != 0 || !isAbout("town_id", worldNum(key::town_id))) return 1;
    if (worldNum(key::town_id) == realmTown)
        leaveRealm();
    else
        world()->enterTown(realmTown);
    return 1;
}

int Module_St_town::procNotify_level_town(Dictionary* push) {
    // roleLayer() has to be null when no scene is up, because the scene is used here without a
    // check of its own.
    if (roleLayer()) currentScene()->removeRole(numOf(push, "player_id"));
    return 1;
}

int Module_St_town::procNotify_move_to(Dictionary* push) {
    return takeMove(this, push, worldNum(key::st_main_player_id));
}

// At the boss the list also leads to the question how long the player himself is dead, whether he sees others or not.
int Module_St_town::procGet_players(Dictionary* reply) {
    ZVRoleHelper::_instance()->async_handle_st_town_get_players(hidesOtherPlayers() ? nullptr : reply);
    return 1;
}

int Module_St_town::procNotify_image_change(Dictionary* push) {
    enum { figure = 1, clothes = 2, mount = 3, transformation = 4 };
    ZVRoleSprite* role = roleById(numOf(push, "player_id"));
    if (!role) return 1;
    const int data = numOf(push, "data");
    switch (numOf(push, "type")) {
        case figure: role->changeRoleID(data); break;
        case clothes: role->setAppearance(data); break;
        case mount: role->setTransport(data); break;
        case transformation: role->setAvatar(data); break;
    }
    // Follows an unknown type too, for which the switch sets nothing.
    role->showNewLook();
    return 1;
}
