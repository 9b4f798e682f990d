// A block of text in runs of colour and size: what labels and text sprites are drawn from. One routine lays it out for
// labels, for the game and for the Java side, so that all widths agree. Any thread.
//
// Lines break at line feeds and, where a width is given, beside a Chinese character, at blanks and inside a word that
// is longer than a line. A line feed at the very end adds 15 pixels instead of a line.
#pragma once

#include "engine/geometry/Color3.h"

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
    float fixedWidth = 0;   // above 0: wrapped there and the picture exactly that wide
    float fixedHeight = 0;  // above 0: the picture exactly that high, the text at its top
    // Nobody goes on typing: a letter that would stand alone in a paragraph's last line gets company from the line
    // before.
    bool isWhole = false;
};

// What the item needs, in whole pixels. When all texts are empty the answer is false, the width 0, the height one
// line's.
bool measureText(const TextItem& item, float width, int& pixelWidth, int& pixelHeight);
// The caller's; null when all texts are empty. A sharper picture has more pixels a unit, for the same layout.
Image* drawText(const TextItem& item, float width, float sharpness = 1);

}  // namespace engine
