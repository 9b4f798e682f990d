// The course of one report: its fights in one row, where each bout begins, and the pearls that open it.
#pragma once

#include "battle/report/ReportLists.h"

namespace Zelvan {

class BattleCourse {
public:
    explicit BattleCourse(Dictionary* report = nullptr);

    const Records& fights() const { return fights_; }
    int lastFight() const { return int(fights_.size()) - 1; }
    int lastBout() const { return int(bouts_.size()) - 1; }
    int boutOf(int fight) const;  // the last one that has begun by then; -1 before the first
    Records pearlsOf(int bout) const;
    bool hasPearls() const;
    Healths finalHealths() const;  // of all whom the battle touches

private:
    struct Bout {
        int firstFight;
        Records pearls;
    };

    Records fights_;
    std::vector<Bout> bouts_;
};

}  // namespace Zelvan
