// Who stands how in a battle that is being made up. Only for battleReport and its effects.
#pragma once

#include "playground/server/BattleReport.h"

#include <deque>
#include <map>
#include <random>

namespace server::battle {

using json = nlohmann::json;

struct Actor : Fighter {
    int side = 0;
    int left = health;
    bool isOnField = !isSubstitute;
    Actor* soul = nullptr;  // it holds his place until his next turn; he has only one
    bool isSoul = false;

    bool stands() const { return isOnField && left > 0; }
    int line() const { return (place - 1) / 3; }
    int lane() const { return (place - 1) % 3; }
};

class Field {
public:
    Field(const Team& left, const Team& right, unsigned seed);

    std::deque<Actor> actors;  // in the order of their turns; souls join at the end
    std::vector<Actor*> standing(int side);

    int roll(int sides) { return static_cast<int>(dice_() % sides); }
    bool happens(int percent) { return roll(100) < percent; }

    int hurt(Actor& actor, int damage);  // answers what it has cost him
    int heal(Actor& actor, int amount);
    void setHealth(Actor& actor, int health);
    // Closes a fight or a pearl: substitutes enter; answers its "roles_left_health".
    json settle();

private:
    std::mt19937 dice_;
    std::map<int, int> changed_;
};

}  // namespace server::battle
