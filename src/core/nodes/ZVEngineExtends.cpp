/*
 * Works out how nodes stand on the screen by walking from a node up through its parents,
 * multiplying scales or checking visibility on the way. The touch test builds on those scales to
 * turn local rectangles into screen ones. Alignment compares bounding boxes, and a change of
 * parent goes through world coordinates. The two sorts at the end order texts by the numbers in
 * them.
 */
#include "core/nodes/ZVEngineExtends.h"

#include "core/Values.h"
#include "engine/input/Touch.h"
#include "engine/nodes/Director.h"
#include "engine/nodes/Node.h"
#include "engine/objects/Array.h"

#include <algorithm>

namespace Zelvan {

namespace {
// A rectangle of the node's own space as it stands on the screen.
Rect onScreen(const Node* node, const Rect& local) {
    return {node->toWorld(local.origin), Size(local.size.width * ZVEngineExtends::Node_ScaleOnScreenX(node),
                                              local.size.height * ZVEngineExtends::Node_ScaleOnScreenY(node))};
}

// What both share; a negative size where they do not meet.
Rect shared(const Rect& a, const Rect& b) {
    const Point origin(std::max(a.minX(), b.minX()), std::max(a.minY(), b.minY()));
    return {origin, Size(std::min(a.maxX(), b.maxX()) - origin.x, std::min(a.maxY(), b.maxY()) - origin.y)};
}
}  // namespace

void ZVEngineExtends::Node_AlignWithMargin(Node* node, Node* reference, int sides, const Point& margin) {
    if (!node) return;
    const Rect box = node->boundingBox();
    // The boxes are compared as they come and the difference goes straight into the position, so
    // node and reference must be measured in the same coordinates.
    const Rect edge = reference ? reference->boundingBox() : Rect(Point(), Director::getWindowSize());
    // How far the node is out of place, and the way back.
    const struct {
        int side;
        float room;
        Point way;
    } rules[] = {
        {below, edge.minY() - margin.y - box.maxY(), {0, 1}},
        {above, box.minY() - margin.y - edge.maxY(), {0, -1}},
        {leftOf, edge.minX() - margin.x - box.maxX(), {1, 0}},
        {rightOf, box.minX() - margin.x - edge.maxX(), {-1, 0}},
        {insideTop, edge.maxY() - margin.y - box.maxY(), {0, 1}},
        {insideBottom, box.minY() - margin.y - edge.minY(), {0, -1}},
        {insideRight, edge.maxX() - margin.x - box.maxX(), {1, 0}},
        {insideLeft, box.minX() - margin.x - edge.minX(), {-1, 0}},
    };
    // For "below" with the edge at 100, a margin of 10 and the node's top at 95, the room is -5
    // and the node moves down by 5, to 90. All rooms are measured before the first move, so the
    // moves of several broken rules add up.
    for (const auto& rule : rules) {
        const bool needsReference = rule.side < insideTop;
        // The cast drops the fraction: a room of -0.4 moves nothing, one of -5.7 moves the node by
        // 5.
        const int missing = static_cast<int>(rule.room);
        if ((sides & rule.side) && (reference || !needsReference) && missing < 0)
            node->setPosition(node->getPosition() + rule.way * static_cast<float>(missing));
    }
}

float ZVEngineExtends::Node_ScaleOnScreenX(const Node* node) {
    float scale = 1;
    for (; node; node = node->getParent()) scale *= node->getScaleX();
    return scale;
}

float ZVEngineExtends::Node_ScaleOnScreenY(const Node* node) {
    float scale = 1;
    for (; node; node = node->getParent()) scale *= node->getScaleY();
    return scale;
}

bool ZVEngineExtends::Node_VisibleOnScreen(const Node* node) {
    while (node && node->isVisible()) node = node->getParent();
    // Null means that the walk got past the topmost parent without meeting a hidden node. A null
    // node therefore counts as visible, and so does one that is in no scene.
    return !node;
}

bool ZVEngineExtends::Node_CheckTouch(Node* node, const Rect& localRect, Touch* touch) {
    if (!node || !touch) return false;
    Rect shown = onScreen(node, localRect);
    // Starts with the node itself, so its own clipping counts too. A row from 50 to 150 under a
    // parent that clips from 80 to 300 is left with 80 to 150, and a touch at 60 misses it.
    for (const Node* part = node; part; part = part->getParent()) {
        if (!part->isRunning() || !part->isVisible()) return false;
        Rect clip;
        if (part->clipRect(clip)) shown = shared(shown, onScreen(part, clip));
    }
    return shown.contains(touch->location());
}

void ZVEngineExtends::Node_ChangeParent(Node* node, Node* newParent, int zOrder) {
    if (!node || !newParent) return;
    // Leaving the old parent may drop the last reference to the node. The corner, too, must be
    // taken before that, while the old parents still count.
    const Ref<Node> held(node);
    const Point corner = node->toWorld(Point());
    node->removeFromParent(false);
    newParent->addChild(node, zOrder);
    const Size box = node->boundingBox().size;
    const Point anchor = node->getAnchorPoint();
    // The position belongs to the anchor, not the corner: with the corner at (40, 20), a box of
    // 100 by 50 and an anchor of one half, it becomes (90, 45).
    node->setPosition(newParent->toLocal(corner) + Point(anchor.x * box.width, anchor.y * box.height));
}

void ZVEngineExtends::std_sort_string_by_int(std::vector<std::string>& texts, bool ascending) {
    // Descending order swaps the operands instead of negating the result, because equal numbers
    // must compare as false both ways. Texts with equal numbers keep their order.
    std::stable_sort(texts.begin(), texts.end(), [ascending](const std::string& a, const std::string& b) {
        const long long first = String::toInteger(a), second = String::toInteger(b);
        return ascending ? first < second : second < first;
    });
}

void ZVEngineExtends::std_sort_string_by_int(Array* texts, bool ascending) {
    if (!texts) return;
    texts->sort([ascending](Object* a, Object* b) {
        return ascending ? integerOf(a) < integerOf(b) : integerOf(b) < integerOf(a);
    });
}

}  // namespace Zelvan
