// Nodes as they stand on the screen: scale, visibility, touch, moving between parents.
#pragma once

#include "core/Names.h"
#include "engine/geometry/Rect.h"

#include <string>
#include <vector>

namespace engine {
class Array;
class Node;
class Touch;
}  // namespace engine

namespace Zelvan {

class ZVEngineExtends {
public:
    enum Side {
        // Beside the reference: only with one.
        below = 0x01,
        leftOf = 0x02,
        above = 0x04,
        rightOf = 0x08,
        // Inside the reference, or inside the window.
        insideTop = 0x10,
        insideRight = 0x20,
        insideBottom = 0x40,
        insideLeft = 0x80
    };
    // Moves the node by whole units where it breaks one of the rules; the margin keeps it away from the edge.
    static void Node_AlignWithMargin(Node* node, Node* reference, int sides, const Point& margin);

    static float Node_ScaleOnScreenX(const Node* node);
    static float Node_ScaleOnScreenY(const Node* node);
    static bool Node_VisibleOnScreen(const Node* node);
    // Whether the touch falls into this part of the node, as far as it is shown.
    static bool Node_CheckTouch(Node* node, const Rect& localRect, Touch* touch);
    static void Node_ChangeParent(Node* node, Node* newParent, int zOrder);  // stays where it is on the screen

    static void std_sort_string_by_int(std::vector<std::string>& texts, bool ascending);
    static void std_sort_string_by_int(Array* texts, bool ascending);
};

}  // namespace Zelvan
