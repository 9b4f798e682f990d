/*
 * Turns a set of pictures into one packed sheet and the text that describes it. Each picture is
 * painted and its kept area found, then all get their places, and only then are pixels copied and
 * entries written, as both need the places. The PNG is saved here, while the property list is left
 * to the caller to write.
 */
#include "playground/art/Sheet.h"

#include "playground/art/paint/Kinds.h"
#include "playground/convert/PropertyListText.h"

#include <algorithm>
#include <vector>

using Json = nlohmann::ordered_json;

namespace {
// Brush::copy repeats a frame's edge one pixel outwards, so a gap of 2 has room for the borders of
// both neighbours.
constexpr int rowWidth = 2048, gap = 2;  // so that no frame shows its neighbour's edge

struct Frame {
    std::string name;
    Brush whole;
    Brush::Area kept;
    int x = 0, y = 0;
};

// Figures are mostly air, and many: only what is painted of them is stored.
Frame frameOf(const Picture& picture) {
    const Brush whole = painted(picture);
    return {picture.name, whole,
            picture.pose.empty() ? Brush::Area{0, 0, picture.width, picture.height} : whole.paintedArea()};
}

// In rows, the highest first. Returns the empty sheet on which they fit.
Brush arrange(std::vector<Frame>& frames) {
    // Sorting pointers leaves the frames themselves in order of name, and equal heights keep that
    // order too.
    std::vector<Frame*> order;
    for (Frame& frame : frames) order.push_back(&frame);
    std::ranges::stable_sort(order, std::greater(), [](const Frame* frame) { return frame->kept.height; });
    int x = 0, y = 0, width = 0, height = 0;
    for (Frame* frame : order) {
        // A frame wider than a row still gets one, as x is 0 there.
        if (x > 0 && x + frame->kept.width > rowWidth) x = 0, y = height + gap;
        frame->x = x, frame->y = y;
        width = std::max(width, x + frame->kept.width);
        height = std::max(height, y + frame->kept.height);
        x += frame->kept.width + gap;
    }
    return {width, height};
}

std::string pair(double a, double b) {
    char text[64];
    std::snprintf(text, sizeof text, "{%g,%g}", a, b);
    return text;
}

Json entryOf(const Frame& frame) {
    const auto& [left, top, width, height] = frame.kept;
    // The offset leads from the middle of the whole frame to the middle of the kept area, with y
    // upwards. Of a frame 100x100, an area 20x40 at left 10, top 30 gives {-30,0}.
    return {{"frame", "{" + pair(frame.x, frame.y) + "," + pair(width, height) + "}"},
            {"offset", pair(left + (width - frame.whole.width) / 2, (frame.whole.height - height) / 2 - top)},
            {"sourceSize", pair(frame.whole.width, frame.whole.height)}};
}
}  // namespace

std::string paintSheet(const Pictures& pictures, const std::string& path) {
    std::vector<Frame> frames;
    for (const auto& [name, picture] : pictures) frames.push_back(frameOf(picture));
    Brush sheet = arrange(frames);
    Json entries;
    for (const Frame& frame : frames) {
        sheet.copy(frame.whole, frame.kept, frame.x, frame.y);
        entries[frame.name] = entryOf(frame);
    }
    sheet.savePng(path + ".png");
    return propertyListOf({{"frames", entries}, {"metadata", {{"format", 2}}}});
}
