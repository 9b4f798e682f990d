// What the board shows, a column each.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

inline constexpr float sectionWidth = 310;

// Rows from the top downwards.
class Section : public ZVContentPlaneBase {
protected:
    explicit Section(const char* title);
    void addRow(const std::vector<Node*>& nodes, float gap = 12);

private:
    float y_;  // the last row's lower edge
};

ZVContentPlaneBase* buttonSection();
ZVContentPlaneBase* listSection();
ZVContentPlaneBase* cellSection();  // drag and drop, progress bars
ZVContentPlaneBase* textSection();

}  // namespace Zelvan
