// The two slanted grids of three by three places. Positions 1 to 3 are the front column from the top, 7 to 9 the back.
#pragma once

#include "core/Names.h"

#include <array>

namespace engine {
class Node;
}

namespace Zelvan {

class ZVUIBase;

class Formations {
public:
    static constexpr int places = 9, middle = 5;
    static bool isPosition(int position) { return position >= 1 && position <= places; }

    // The measures are the stage's "place_…" constants.
    void build(Node* layer, const ZVUIBase& stage);
    void layOut(const ZVUIBase& stage, float distance, float leftRise, float rightRise);

    Node* at(int position, bool left) const;  // null outside 1 to 9

private:
    std::array<Node*, places> left_{}, right_{};  // children of the layer
};

}  // namespace Zelvan
