// Placing by a pair of the parent's layout constants.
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

}  // namespace Zelvan
