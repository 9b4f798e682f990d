// Plants the best seed on several plots, one after the other. The grid keeps it as a child, for its timer.
#pragma once

#include "core/Names.h"
#include "engine/nodes/Node.h"

#include <vector>

namespace Zelvan {

class BatchPlanting : public Node {
public:
    // From the first dialog to the last plot.
    bool isOn() const { return on_; }
    void setOn(bool on);

    // The last of the plots comes first.
    void start(std::vector<int> farmlandIds, int playerRoleId, int treeType, int dealtQuality);
    bool isPlanting() const { return on_ && !farmlandIds_.empty(); }
    void seedIsBest();        // no other seed is planted
    void planted();           // or not; the next plot's turn
    bool hasStopped() const;  // by an answer that never came

private:
    void buySeed();

    std::vector<int> farmlandIds_;
    int playerRoleId_ = 0, treeType_ = 0;
    bool on_ = false, awaitsAnswer_ = false;
};

}  // namespace Zelvan
