/*
 * Records the player's partners in the world and carries earned experience into the scene. The
 * role list first goes into the world as counts and id lookups, then to the windows, and to the
 * instance dungeon if that scene is found. Experience changes add up in the scene, and the world's
 * quest flag decides whether the gain is shown at once.
 */
#include "protocol/Module_Role.h"

#include "UI/ContentTypes.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/objects/Dictionary.h"
#include "protocol/Replies.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_InstanceDungeon.h"

#include <algorithm>
#include <limits>

using namespace Zelvan;

namespace {
// Windows know a partner by the one id or the other; these lead from each to the other, and to the name.
void keepIds(Object* role) {
    // A partner with player_role_id 7 and role_id 3 leaves 3 under the key for 7, and 7 under the
    // key for 3.
    const int playerRole = numOf(role, "player_role_id"), kind = numOf(role, "role_id");
    world()->set(box(textOf(role, "role_name")), key::nameOfPlayerRole(playerRole).c_str());
    world()->set(box(kind), key::roleOfPlayerRole(playerRole).c_str());
    // Keyed by role_id, so of two partners sharing one, the later in the list wins.
    world()->set(box(playerRole), key::playerRoleOfRole(kind).c_str());
}
}  // namespace

int Module_Role::procGet_role_list(Dictionary* reply) {
    Dictionary* roles = listOf(reply, "role_list");
    world()->set(box(numOf(reply, "listener_count")), key::listener_count);
    world()->set(box(roles->count()), key::role_list_count);
    // Comes before the forwarding, so the lookups already match the list when the windows receive
    // it.
    for (const Entry& role : entriesOf(roles)) keepIds(role.value);

    forwardReply(roles, {{panel::roleList, reply::role::get_role_list_roleList},
                         {panel::roleBag, reply::role::get_role_list_roleBag},
                         {panel::upgradePlane, reply::role::get_role_list_upgradePlane},
                         {panel::soulPlane, reply::role::get_role_list_soulPlane},
                         {panel::fateBag, reply::role::get_role_list_fateBag},
                         {panel::normalMissionPractice, reply::role::get_role_list_normalMissionPractice},
                         {panel::heroMissionPractice, reply::role::get_role_list_heroMissionPractice},
                         {panel::changeAttackItem, reply::role::get_role_list_changeAttackItem}});
    if (auto* dungeon = sceneOf<ZVScene_InstanceDungeon>()) dungeon->setRoleList(roles);
    return 1;
}

// The gain rises above the figure once the quest that brought it is handed in, or after the fight.
int Module_Role::procExp_change_notify(Dictionary* push) {
    if (ZVScene* scene = currentScene()) {
        // A negative stored figure counts as 0. The sum is made in long long because it may exceed
        // an int: 2147483000 + 1000 gives 2147484000, which the next line cuts to 2147483647.
        const long long gained = std::max(scene->getMainRoleExp(), 0) + numOf<long long>(push, "change_value");
        scene->setMainRoleExp(int(std::min<long long>(gained, std::numeric_limits<int>::max())));
        if (worldBool(key::need_update_complete_quest)) scene->mainRoleExpEffect();
    }
    // Cleared even without a scene, so that the flag doesn't set off the effect at some later,
    // unrelated change.
    world()->set(box(false), key::need_update_complete_quest);
    return 1;
}
