/*
 * Forgets the role in play: the world keys listed here are deleted, then each registered callback
 * empties its subsystem's memory. newIdentity() builds on that and stores a fresh uuid.
 */
#include "AccountCenter/RoleSession.h"

#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVRegex.h"
#include "core/ZVWorld.h"
#include "engine/files/UserDefaults.h"

#include <vector>

namespace Zelvan {

namespace {
// A world key that holds something of the role belongs in this list, or the next role inherits its
// value.
constexpr const char* keysOfRole[] = {
    key::create_role_ser,
    key::no_update_traceQuest,
    key::main_quest_id,
    key::new_year_npc_visit,
    key::delayNotification,
    key::activity_flag_chaos_pk,
    key::activity_flag_faction_war,
    key::activity_flag_assistant,
    key::activity_flag_rulai,
    key::activity_flag_can_join_faction_activity,
    key::activity_flag_call_eat,
    key::unreceive_friend_list_exist,
    key::show_dragonball_open,
    key::tip_questdlg_mission_id,
    key::tip_reel_mission_id,
    key::finderByType,
    key::last_city_town_id,
    key::faction_open_god,
    key::rolled_trainings,
    key::guide,
    key::mod_player_function_list,
    key::player_max_power,
    key::player_skill,
    key::player_state_points,
    key::player_pack_empty_num,
    key::factionwar_notify_status_status,
    key::soul_stone_count,
    key::tower_key,
};

std::vector<void (*)()>& memories() {
    // Being local, it is built on first use, so a registration during static initialisation works
    // too.
    static std::vector<void (*)()> memories;
    return memories;
}
}  // namespace

std::string newIdentity() {
    // The reference keeps the value alive while clearRoleSession() deletes its key; afterwards it
    // is put back.
    const Ref<Object> server(worldValue(key::create_role_ser));  // chosen for the new role
    clearRoleSession();
    world()->set(server.get(), key::create_role_ser);
    const std::string uuid = ZVGeneratorGUIDS();
    UserDefaults::setText("uuid", uuid);
    UserDefaults::setBool("function_tip" + uuid, true);
    UserDefaults::flush();
    return uuid;
}

void clearRoleSession() {
    world()->stopPingPong();
    for (const char* key : keysOfRole) world()->del(key);
    world()->set(box(true), key::is_update_transport);  // the town he stands in will yet note his mount
    for (const auto forget : memories()) forget();
}

void registerRoleMemory(void (*forget)()) {
    // Nothing is ever taken out, and a function registered twice runs twice.
    memories().push_back(forget);
}

}  // namespace Zelvan
