// The golden-horned kings that come to meet a monk's escort: one figure, with their number over its head.
#pragma once

#include "UI/controls/ZVButton.h"

namespace Zelvan {

class EscortFigure;

class KingFigure : public ZVButton {
public:
    explicit KingFigure(const EscortFigure& prey);  // tagged with the negated tag of that escort

    int getPreyPlayerId() const { return preyPlayerId_; }  // on the main server, where the kings are fought
    void showCount(int kings);
    void approach(const EscortFigure& prey);  // on its road; they meet when the time to kill them is over

private:
    int preyPlayerId_;
    Label* count_;  // on the badge, a child
};

}  // namespace Zelvan
