#include "AccountCenter/RoleSession.h"

#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVRegex.h"
#include "core/ZVWorld.h"
#include "engine/files/UserDefaults.h"

#include <vector>

namespace Zelvan {

namespace {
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
};

std::vector<void (*)()>& memories() {
    static std::vector<void (*)()> memories;
    return memories;
}
}  // namespace

std::string newIdentity() {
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
    world()->del(key::noticesSeen(worldNum(key::main_player_id)).c_str());
    for (const char* key : keysOfRole) world()->del(key);
    world()->set(box(true), key::is_update_transport);  // the town he stands in will yet note his mount
    for (const auto forget : memories()) forget();
}

void registerRoleMemory(void (*forget)()) {
    memories().push_back(forget);
}

}  // namespace Zelvan
