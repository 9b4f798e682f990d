// What the actors still owe to the fight that is on. It is over when nothing is left.
#pragma once

#include <set>

namespace Zelvan {

class ZV_FightRole;

struct FightDues {
    bool isOn = false;
    bool pearls = false;  // they hold up the attack
    bool hit = false;     // the moment at which the defenders react
    bool attack = false;  // the attacker's last step
    int addons = 0;       // with the one that plays
    std::set<const ZV_FightRole*> defenders{};

    bool areSettled() const { return isOn && !pearls && !hit && !attack && addons == 0 && defenders.empty(); }
};

}  // namespace Zelvan
