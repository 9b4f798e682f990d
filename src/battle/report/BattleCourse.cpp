/*
 * Flattens a report's bouts into one row of fights and plays it with a single index, from which
 * the current bout is derived each time. The caller asks isOver before each advance, since advance
 * moves on unconditionally.
 */
#include "battle/report/BattleCourse.h"

#include "core/Values.h"

#include <algorithm>

namespace Zelvan {

BattleCourse::BattleCourse(Dictionary* report) {
    for (const auto& bout : recordsOf(report, "bout_list")) {
        bouts_.push_back({int(fights_.size()), recordsOf(bout.get(), "pearl_list")});
        for (const auto& fight : recordsOf(bout.get(), "fight_list")) fights_.push_back(fight);
    }
}

// Both tests are needed: with bouts of 2, 3 and 0 fights, the last fight is index 4, yet bout() is
// still 1, so one more advance reaches the third bout's pearls.
bool BattleCourse::isOver() const {
    return fight_ + 1 >= std::ssize(fights_) && bout() + 1 >= std::ssize(bouts_);
}

bool BattleCourse::advance() {
    const int before = bout();
    ++fight_;
    return bout() != before;
}

Dictionary* BattleCourse::fight() const {
    return itemAt(fights_, fight_).get();
}

int BattleCourse::bout() const {
    // Finds the last bout whose firstFight is not beyond fight_. With starts 0, 2 and 5, fight 1
    // gives bout 0 and fight 2 gives bout 1.
    return int(std::ranges::upper_bound(bouts_, fight_, {}, &Bout::firstFight) - bouts_.begin()) - 1;
}

Records BattleCourse::pearls() const {
    return itemAt(bouts_, bout()).pearls;
}

bool BattleCourse::hasPearls() const {
    return std::ranges::any_of(bouts_, [](const Bout& bout) { return !bout.pearls.empty(); });
}

Healths BattleCourse::finalHealths() const {
    Healths healths;
    const auto take = [&](const Ref<Dictionary>& event) {
        for (const auto& [roleId, health] : leftHealthsOf(event.get())) healths[roleId] = health;
    };
    // Goes in playing order, a bout's pearls before its fights, because a later health overwrites
    // an earlier one for the same role.
    for (auto bout = bouts_.begin(); bout != bouts_.end(); ++bout) {
        std::ranges::for_each(bout->pearls, take);
        const auto end = bout + 1 == bouts_.end() ? fights_.end() : fights_.begin() + bout[1].firstFight;
        std::for_each(fights_.begin() + bout->firstFight, end, take);
    }
    return healths;
}

}  // namespace Zelvan
