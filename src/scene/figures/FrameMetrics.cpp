/*
 * Turns the "attrs" of an action into shares of its frame: the feet as an anchor point, the shadow
 * as a scale. Mount reads them anew from its STAction when it aligns itself. Without a size there
 * is nothing to divide by, so of() gives nothing.
 */
#include "scene/figures/FrameMetrics.h"

#include "core/Values.h"
#include "engine/nodes/Node.h"

#include <cmath>

namespace Zelvan {

namespace {
// Big shadows are given in percent of their picture, small ones in pixels of the frame.
float shadowScaleOf(float shadow, float frame) {
    // 80 gives 0.8; 30 in a frame 120 wide gives 0.25.
    return shadow > 50 ? shadow * 0.01f : shadow / frame;
}
}  // namespace

std::optional<FrameMetrics> FrameMetrics::of(Dictionary* attrs) {
    const auto number = [attrs](const char* name) { return numOf<float>(attrs, name); };
    const float width = number("width"), height = number("height");
    if (!(width > 0 && height > 0)) return {};
    FrameMetrics metrics;
    metrics.size = {width, height};
    // y counts from the top, an anchor from the bottom: 180 in a height of 200 gives 0.1. Signs
    // are dropped.
    metrics.feet = {std::abs(number("x")) / width, (height - std::abs(number("y"))) / height};
    metrics.nameHeight = std::abs(number("namey"));
    metrics.shadowScale = {shadowScaleOf(number("shadowx"), width), shadowScaleOf(number("shadowy"), height)};
    // Left unset when absent, since 0 is a direction too.
    if (Object* face = memberOf(attrs, "dir")) metrics.face = numOf(face);
    return metrics;
}

void FrameMetrics::layShadow(Node* shadow, float y) const {
    if (!shadow) return;
    shadow->setPosition(0, y);
    shadow->setScaleX(shadowScale.x);
    shadow->setScaleY(shadowScale.y);
}

}  // namespace Zelvan
