// Long names in narrow columns.
#pragma once

#include "engine/text/Label.h"

#include <algorithm>

namespace Zelvan {

// Shrinks a text that would reach into the next column.
template <class Text>
void fitColumn(Text* text, float width) {
    constexpr float gap = 6;
    text->setScale(std::min(1.0f, (width - gap) / std::max(text->getContentSize().width, 1.0f)));
}

}  // namespace Zelvan
