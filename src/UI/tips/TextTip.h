// The small text tip beside a node (panel::tipRedDrug), as those see it who show one: showTextTip (UI/Hints.h).
#pragma once

#include "core/Names.h"

#include <string>

namespace engine {
class Node;
}

namespace Zelvan {

// The sides of the node, tried in the order in which they were added.
enum TipDir { TipDir_Left = 1, TipDir_Right = 2, TipDir_Up = 4, TipDir_Down = 8 };

class TextTip {
public:
    virtual void addHint(TipDir side) = 0;
    virtual void setText(const std::string& markup, float width) = 0;  // width 0: as long as it is
    virtual void show(Node* anchor) = 0;

protected:
    ~TextTip() = default;
};

}  // namespace Zelvan
