// What powers, add-ons and pearls do in a made-up battle, and the texts by which its report tells of it.
#pragma once

#include "playground/server/BattleField.h"

namespace server::battle {

void addAttackPower(Field& field, Actor& attacker, json& fight);
void addDefencePowers(Field& field, const Actor& attacker, Actor& target, json& defence);
void addAddon(Field& field, Actor& attacker, int type, json& fight);
json pearlOf(Field& field, int side, int kind);
std::string teamBuffOf(Field& field, const Actor& attacker, int type);

}  // namespace server::battle
