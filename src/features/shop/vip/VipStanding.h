// Where a player stands among the VIP levels, which are earned by all the ingots he has ever recharged.
#pragma once

#include <string>

namespace Zelvan {

class VipStanding {
public:
    VipStanding(int level, int ingotsToNextLevel);

    bool isTop() const;
    int nextLevel() const;  // at the top, the top itself
    float progress() const;

    std::string levelText() const;
    std::string goalText() const;
    std::string progressText() const;  // "70/100"
    std::string headingOf(int level) const;

    // A line each, numbered; "" for a level that the table lacks.
    static std::string privilegesOf(int level);

private:
    int threshold() const;
    int recharged() const;

    int level_, missing_;
};

}  // namespace Zelvan
