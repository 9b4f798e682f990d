// The course of one report: its fights in one row, where each bout begins, the pearls that open it, and how far all
// this has been played.
#pragma once

#include "battle/report/ReportLists.h"

namespace Zelvan {

class BattleCourse {
public:
    explicit BattleCourse(Dictionary* report = nullptr);

    const Records& fights() const { return fights_; }
    bool hasPearls() const;
    Healths finalHealths() const;  // of all whom the battle touches

    // A last bout may have nothing but pearls; they play in an empty fight behind the last.
    bool isOver() const;
    bool advance();             // to the next fight; true when a bout begins with it
    Dictionary* fight() const;  // null for the empty one
    bool isAtStart() const { return fight_ == 0; }
    int bout() const;  // the last one that has begun; -1 before the first
    Records pearls() const;

private:
    struct Bout {
        int firstFight;
        Records pearls;
    };

    Records fights_;
    std::vector<Bout> bouts_;
    int fight_ = -1;
};

}  // namespace Zelvan
