// One merge of two stones, from the drop to the server's last word: it asks what would come of it, asks the player, and
// sends it. Meanwhile the dragged stone's cell is hidden and its picture lies where it was dropped.
#pragma once

#include "features/fate/stones/ZV_UIFateCell.h"

namespace Zelvan {

class FateMerge : public Object {
public:
    enum Step { previewing, asking, merging, over };

    FateMerge(ZV_UIFateCell* dragged, ZV_UIFateCell* target, ZVUIBase* image);

    Step getStep() const { return step_; }
    bool isIntact() const;    // both cells still show the stones that it began with
    bool isAnswered() const;  // by the reply at hand: that to an earlier merge may come late
    ZV_UIFateCell* getTarget() const { return target_.get(); }

    void preview();
    void ask(int newLevel);
    void showMerged(Dictionary* record);
    void end();  // at any step, and as often as one likes

private:
    bool send();

    const Ref<ZV_UIFateCell> dragged_, target_;
    const Ref<ZVUIBase> image_;
    const FateStone from_, to_;
    const FateStone &absorbing_, &absorbed_;
    Step step_ = previewing;
};

}  // namespace Zelvan
