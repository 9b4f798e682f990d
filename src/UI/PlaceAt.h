// Placing by a pair of the parent's layout constants, or in its middle.
#pragma once

#include "UI/Build.h"
#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

// ("award_x", "award_y") for "award".
inline Point configuredPlace(const ZVUIBase* widget, const std::string& name) {
    return {widget->getFloatConfig((name + "_x").c_str()), widget->getFloatConfig((name + "_y").c_str())};
}

template <class T>
T* placeAt(T* node, const Point& anchor, const std::string& name, ZVUIBase* parent, int zOrder = 0) {
    const Point at = configuredPlace(parent, name);
    return place(node, anchor, at.x, at.y, parent, zOrder);
}

// In the node's own space.
inline Point middleOf(const Node* node) {
    return {node->getContentSize().width / 2, node->getContentSize().height / 2};
}

template <class T>
T* placeInMiddle(T* node, Node* parent, int zOrder = 0) {
    const Point at = middleOf(parent);
    return place(node, center, at.x, at.y, parent, zOrder);
}

}  // namespace Zelvan
