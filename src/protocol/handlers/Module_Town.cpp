#include "protocol/Module_Town.h"

#include "core/FunctionIds.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/geometry/Color3.h"
#include "protocol/Module_Pet_animal.h"
#include "protocol/Module_Red_envelopes.h"
#include "protocol/TownPlayers.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_City.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/seams/WorldBossPlace.h"

using namespace Zelvan;

namespace {
// Where the players of the own server meet: in a town, or around a world boss.
ZVScene* builtTown() {
    ZVScene* town = townScene() ? townScene() : sceneByKind(sceneWorldBoss);
    return town && town->getIsEnterTransitionDidFinish() ? town : nullptr;
}

// Into a town outside the realm: whatever was left of a stay there would spoil the next one.
void enterSelf(Dictionary* reply) {
    constexpr float fadeSeconds = 0.4f;
    if (isInRealmTown()) return;  // late: he has gone on there
    // An invitation to the realm may have come first: its loading screen is on show by now, and needs them.
    const ZVSceneBase* scene = world()->getCurrentScene();
    if (!scene || scene->getSceneType() != sceneLoading)
        for (const char* old : {key::st_main_player_id, key::login_st_world}) world()->del(old);
    world()->set(box(numOf(reply, "faction_id")), key::faction_id);
    placeOwnRole(reply, fadeSeconds);
    if (auto* boss = dynamic_cast<WorldBossPlace*>(currentScene())) boss->set_death_cd(numOf(reply, "player_death_cd"));
    if (!hidesOtherPlayers()) return;  // the list of players asks for the pets of all
    const std::vector<int> self{worldNum(key::main_player_id)};
    Module_Pet_animal::_instance()->sendGet_players_pet_info(boxedList(self));
    Module_Red_envelopes::_instance()->sendGet_players_pet_info(boxedList(self));
}

void enterOther(Dictionary* reply) {
    constexpr Color3 sameFaction{150, 200, 100}, otherFaction{255, 255, 255};
    if (hidesOtherPlayers() || !builtTown() || isSceneFull()) return;
    const std::string id = textOf(reply, "player_id");
    ZVRoleSprite* role = builtTown()->setRole(id.c_str(), numOf(reply, "rold_id"), placeOf(reply));
    if (!role) return;
    const bool isSame = numOf(reply, "faction_id") == worldNum(key::faction_id);
    applyPlayerLook(role, reply, isSame ? sameFaction : otherFaction, false);
    if (!isFunctionOpen(function::pet)) return;
    role->setPetAnimalLv(numOf(reply, "player_pet_animal_lv"), numOf(reply, "player_pet_animal_stage"));
    Module_Red_envelopes::_instance()->sendGet_players_pet_info(boxedList({numOf(reply, "player_id")}));
}
}  // namespace

int Module_Town::procEnter_town(Dictionary* reply) {
    if (numOf(reply, "enter_result") != 0) {
        if (ZVScene* scene = currentScene()) scene->entryRefused();
        return 1;
    }
    const int player = numOf(reply, "player_id");
    if (player == worldNum(key::main_player_id))
        enterSelf(reply);
    else
        enterOther(reply);
    if (ZVRoleSprite* role = roleById(player, townScene() ? townScene() : builtTown()))
        role->follower_set_role(numOf(reply, "follow_role_id"));
    return 1;
}

int Module_Town::procLeave_town(Dictionary* push) {
    if (builtTown()) builtTown()->removeRole(numOf(push, "player_id"));
    return 1;
}

int Module_Town::procMove_to(Dictionary* push) {
    if (!builtTown() || !builtTown()->getRoleLayer()) return 1;
    return takeMove(this, push, worldNum(key::main_player_id));
}

int Module_Town::procPlayer_follow_role_change(Dictionary* push) {
    if (ZVRoleSprite* role = roleById(numOf(push, "Player_id"))) role->follower_set_role(numOf(push, "follow_role_id"));
    return 1;
}
