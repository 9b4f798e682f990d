// The functions of the game that have just opened and wait to be shown, one after the other: first a picture of the
// function, then its button flies into the menu bar. The tutorial rests meanwhile.
#pragma once

#include "core/Names.h"

#include <vector>

namespace Zelvan {

class ZV_UITipGuide {
public:
    static ZV_UITipGuide* _instance();

    int count() const { return int(queue_.size()); }
    void add_tip(int id) { queue_.push_back(id); }
    void clean() { queue_.clear(); }  // for another role

    // The first in the queue, or this one. Outside a town nothing happens and it stays queued.
    void show_tip();
    void show_tip(int id);
    static bool filter(int id);  // true: not to be shown now

    // One function is through: the next one, or the tutorial when none is left.
    void showNext();
    static void resumeTutorial();
    // The player has seen the picture of this function.
    static void flyIn(int id);

private:
    std::vector<int> queue_;
};

}  // namespace Zelvan
