#include "battle/report/BattleCourse.h"

#include <algorithm>

namespace Zelvan {

BattleCourse::BattleCourse(Dictionary* report) {
    for (const auto& bout : recordsOf(report, "bout_list")) {
        bouts_.push_back({int(fights_.size()), recordsOf(bout.get(), "pearl_list")});
        for (const auto& fight : recordsOf(bout.get(), "fight_list")) fights_.push_back(fight);
    }
}

int BattleCourse::boutOf(int fight) const {
    return int(std::ranges::upper_bound(bouts_, fight, {}, &Bout::firstFight) - bouts_.begin()) - 1;
}

Records BattleCourse::pearlsOf(int bout) const {
    return bout >= 0 && bout <= lastBout() ? bouts_[bout].pearls : Records();
}

bool BattleCourse::hasPearls() const {
    return std::ranges::any_of(bouts_, [](const Bout& bout) { return !bout.pearls.empty(); });
}

Healths BattleCourse::finalHealths() const {
    Healths healths;
    const auto take = [&](const Ref<Dictionary>& event) {
        for (const auto& [roleId, health] : leftHealthsOf(event.get())) healths[roleId] = health;
    };
    for (int bout = 0; bout <= lastBout(); ++bout) {
        std::ranges::for_each(bouts_[bout].pearls, take);
        const auto end = bout < lastBout() ? fights_.begin() + bouts_[bout + 1].firstFight : fights_.end();
        std::for_each(fights_.begin() + bouts_[bout].firstFight, end, take);
    }
    return healths;
}

}  // namespace Zelvan
