// A person's roles: himself first, then his partners. A role is a record that any module may change or add to:
//     player_role_id, role_id (its kind, as in map_角色), level, experience
//     strength, agile, intellect, health     what it has gained beyond its level and its worn pieces
//     place      in the formation, 1 to 9; 0: on the bench
//     stunt      0: that of its kind
//     trans_to   the name of who has inherited from it
// Kind, level and experience of the main role are the player's own figures: change them there.
#pragma once

#include "playground/server/Call.h"

namespace server {

json& rolesOf(json& person);
json& mainRole(Call& call);
json* findRole(Call& call, int playerRoleId);  // null when it is not his
json& addRole(Call& call, int kind, int level = 1);
json firstRoles(const json& person);  // for `RemembersMade`, which doesn't see "roles" yet

json roleInfo(const json& person, const json& role);     // an entry of role.get_role_list: name, job, all attributes
json roleInBrief(const json& person, const json& role);  // an entry of the lists that are called "player_role_list"
const json& kindOf(const json& role);                    // its row of map_角色
int stuntOf(const json& role);

void gainExperience(Call& call, json& role, int experience);
json gainExperience(Call& call, int experience);  // for all in the formation; gives the list of "role_experience"
void levelUp(json& roleOrPlayer);                 // as far as its experience goes

}  // namespace server
