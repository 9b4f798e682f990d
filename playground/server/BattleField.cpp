/*
 * Keeps who takes part in a battle, in which order they act and how much health each has left.
 * Changes of health go through `setHealth`, which notes them until `settle` reports and forgets
 * them. One call of `settle` after each fight or pearl keeps their lists apart.
 */
#include "playground/server/BattleField.h"

#include <algorithm>

namespace server::battle {

Field::Field(const Team& left, const Team& right, unsigned seed) : dice_(seed) {
    for (const Fighter& one : left.fighters) actors.push_back({one, 0});
    for (const Fighter& one : right.fighters) actors.push_back({one, 1});
    // At equal places the left side comes first, as it was added first. Left at 2 and 5 against
    // right at 1 and 2 gives right 1, left 2, right 2, left 5; the rotation below then moves right
    // 1 to the end.
    std::ranges::stable_sort(actors, {}, &Actor::place);
    // Whoever leads the left team in place opens the battle.
    const auto opener = std::ranges::find(actors, 0, &Actor::side);
    if (opener != actors.end()) std::rotate(actors.begin(), opener, actors.end());
}

std::vector<Actor*> Field::standing(int side) {
    std::vector<Actor*> found;
    for (Actor& one : actors)
        if (one.side == side && one.stands()) found.push_back(&one);
    return found;
}

void Field::setHealth(Actor& actor, int health) {
    // Keyed by id, so several changes within one fight leave one entry with the latest health.
    changed_[actor.id] = actor.left = health;
}

int Field::hurt(Actor& actor, int damage) {
    // Never more than he has, so health does not sink below 0.
    damage = std::min(damage, actor.left);
    setHealth(actor, actor.left - damage);
    return damage;
}

int Field::heal(Actor& actor, int amount) {
    setHealth(actor, actor.left + std::min(amount, actor.health - actor.left));
    // The amount offered, not the gain: from 95 of 100, a healing of 15 leads to 100 and answers
    // 15.
    return amount;
}

json Field::settle() {
    for (Actor& waiting : actors) {
        if (!waiting.isSubstitute || waiting.isOnField || waiting.left == 0) continue;
        const auto fallen = std::ranges::find_if(actors, [&](const Actor& one) {
            return one.side == waiting.side && one.place == waiting.place && one.isOnField && one.left == 0;
        });
        // The swap takes the fallen one off the field, so a second substitute for the same place
        // does not enter as well.
        if (fallen != actors.end()) std::swap(fallen->isOnField, waiting.isOnField);
    }
    json healths = json::array();
    for (const auto& [id, health] : changed_) healths.push_back({{"role_id", id}, {"left_health", health}});
    changed_.clear();
    return healths;
}

}  // namespace server::battle
