// A page of one of the faction's lists: a fixed number of rows with a line above each.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "features/faction/common/FactionRow.h"

#include <functional>
#include <span>

namespace Zelvan {

using Records = std::vector<Ref<Dictionary>>;

class FactionRowPage : public ZVContentPlaneBase {
public:
    void show(std::span<const Ref<Dictionary>> entries);  // rows without one are hidden

protected:
    enum Rule { shortRule, longRule };
    // By the page's constants.
    void addRows(int count, Rule rule, const std::function<FactionRow*()>& makeRow);
    const std::vector<FactionRow*>& getRows() const { return rows_; }

private:
    std::vector<FactionRow*> rows_;  // children
};

}  // namespace Zelvan
