/*
 * Works out how large the map is drawn in a window, and turns the script's places and camera into
 * lengths on that map.
 */
#include "features/story/drama/StoryView.h"

#include "engine/platform/Application.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr Size script(1250, 650);
constexpr float leastShare = 0.8f;  // of the window's height

float scriptHeight() {
    return script.height / contentScaleFactor();
}
}  // namespace

StoryView StoryView::calc_qnt_size(const Size& window, const Size& mainLayer) {
    if (mainLayer.width <= 0 || mainLayer.height <= 0) return {window, window};
    const float aspect = mainLayer.width / mainLayer.height;
    if (window.height <= scriptHeight()) return {window, {window.height * aspect, window.height}};
    // With a script height of 650, a window of 2000 by 1000 and an aspect of 4, the bounds are
    // 650, 800 and 500: the map becomes 3200 by 800.
    const float height = std::max({scriptHeight(), leastShare * window.height, window.width / aspect});
    return {window, {height * aspect, height}};
}

float StoryView::scale() const {
    return map.height / scriptHeight();
}

Point StoryView::convertDramaPosition(const Point& inScript) const {
    return Point(inScript.x, script.height - inScript.y) * (map.height / script.height);
}

// On a map of 5200 by 1300 in a window 2000 wide, 500 in the script is 1000 here and the span
// 2500. Centred that makes 1250, within 0 and 3200, so the map goes to -1250.
float StoryView::cameraAt(float scriptX) const {
    const float span = convertDramaPosition({script.width, 0}).x;
    const float left = std::min(convertDramaPosition({scriptX, 0}).x, map.width - span);
    const float centred = left + span / 2 - window.width / 2;
    return -std::min(std::max(centred, 0.0f), map.width - window.width);
}

}  // namespace Zelvan
