// A block of text in runs of colour and size, by key: what text sprites are drawn from. One routine lays it out for
// labels, for the game and for the Java side, so that all widths agree.
#pragma once

#include "engine/Color3.h"

#include <string>
#include <vector>

namespace engine {

class Image;

struct TextRun {
    std::string text;
    Color3 color;
    float size = 0;  // 0: the item's
    bool underline = false;
};

struct TextItem {
    std::vector<TextRun> runs;
    float size = 21;
    int alignment = 0;  // 0 left, 1 centre, 2 right
    float lineSpacing = 0;
    int layout = 0;
    float fixedWidth = 0;  // above 0: wrapped there and the picture exactly that wide
};

// What the item needs, in whole pixels: width and height; false when all texts are empty.
bool measureText(const TextItem& item, float width, int& pixelWidth, int& pixelHeight);
Image* drawText(const TextItem& item, float width);  // the caller's; null when all texts are empty

}  // namespace engine
