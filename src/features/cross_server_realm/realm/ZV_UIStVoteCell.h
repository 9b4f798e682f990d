// One candidate of the realm's vote: picture, votes, and the button that supports her.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVButton;
class ZV_UINumber;

class ZV_UIStVoteCell : public ZVContentPlaneBase {
public:
    explicit ZV_UIStVoteCell(ZVUIBase* candidate);

    void bindTouchWithTarget(ZVTouchSelector* target, int tag);
    void show_btn(bool isVisible, bool isVotedFor);  // the one voted for always shows, as a mere text
    void update_vote_lbl(int votes);

private:
    // Children.
    ZVButton* supportButton_;
    ZV_UINumber* votes_;
};

}  // namespace Zelvan
