#include "UI/Build.h"
#include "playground/gallery/Sections.h"

#include "engine/text/Label.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr float margin = 14, rowGap = 12, height = 546;
}

Section::Section(const char* title) : y_(height) {
    setContentSize({sectionWidth, height});
    setBackgroundColor({0, 0, 0, 70});
    addRow({label(title, 24, colourOf(0xE8C87A))});
}

void Section::addRow(const std::vector<Node*>& nodes, float gap) {
    float tallest = 0;
    for (Node* node : nodes) tallest = std::max(tallest, node->boundingBox().size.height);
    for (Node* node : nodes) place(node, centerLeft, 0, y_ - rowGap - tallest / 2, this);
    rowOf(nodes, margin, gap);
    y_ -= rowGap + tallest;
}

}  // namespace Zelvan
