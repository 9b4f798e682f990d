/*
 * Brings pet levels and stages to the windows and to the figures in town. With the pet function
 * closed, all four handlers return -1 before they touch the reply. The info reply goes to the
 * windows whichever player it is about, but changes a figure only for the main player and outside
 * the realm.
 */
#include "protocol/Module_Pet_animal.h"

#include "UI/ContentTypes.h"
#include "core/FunctionIds.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "protocol/Replies.h"
#include "protocol/TownPlayers.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleSprite.h"

using namespace Zelvan;

int Module_Pet_animal::procPet_animal_info(Dictionary* reply) {
    if (!isFunctionOpen(function::pet)) return -1;
    constexpr int tag = reply::pet_animal::pet_animal_info;
    forwardReply(reply, {{panel::petAnimal, tag}, {panel::fightStage, tag}, {panel::dragonballBag, tag}});
    const int player = numOf(reply, "player_id");
    if (isInRealmTown() || player != worldNum(key::main_player_id)) return 1;  // there players have other ids
    if (ZVRoleSprite* role = roleById(player)) role->setPetAnimalLv(numOf(reply, "lv"), numOf(reply, "stage"));
    return 1;
}

int Module_Pet_animal::procFeed_pet_animal(Dictionary* reply) {
    if (!isFunctionOpen(function::pet)) return -1;
    return forwardReply(reply, {{panel::petAnimal, reply::pet_animal::feed_pet_animal}});
}

int Module_Pet_animal::procUp_pet_animal(Dictionary* reply) {
    if (!isFunctionOpen(function::pet)) return -1;
    return forwardReply(reply, {{panel::petAnimal, reply::pet_animal::up_pet_animal}});
}

int Module_Pet_animal::procGet_players_pet_info(Dictionary* reply) {
    if (!isFunctionOpen(function::pet)) return -1;
    // Whoever has no figure here is passed over. The entries name their values pet_lv and
    // pet_stage, where the reply about a single pet has lv and stage.
    for (const Entry& pet : entriesOf(dictOf(reply, "pet_info_list")))
        if (ZVRoleSprite* role = roleById(numOf(pet.value, "player_id")))
            role->setPetAnimalLv(numOf(pet.value, "pet_lv"), numOf(pet.value, "pet_stage"));
    return 1;
}
