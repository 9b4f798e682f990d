// What an attack does besides striking: mostly it heals or strengthens the attacker's side.
#pragma once

namespace engine {
class Dictionary;
}

namespace Zelvan {

class ZV_FightRole;

float playAddon(ZV_FightRole& attacker, engine::Dictionary* addon);  // answers how many seconds it takes

}  // namespace Zelvan
