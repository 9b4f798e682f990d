#include "UI/text/Board.h"

#include "engine/drawing/Draw.h"
#include "engine/nodes/Sprite.h"

#include <algorithm>

namespace Zelvan {

void drawBoard(const Sprite& text, const Size& margin) {
    const auto [width, height] = text.getContentSize();
    const Rect board(-margin.width, -margin.height, width + 2 * margin.width, height + 2 * margin.height);
    const int opacity = std::min(3 * text.getOpacity(), 255);
    Draw::rect(board, {10, 10, 16, opacity});
    Draw::outline(board, {208, 160, 80, opacity});
}

}  // namespace Zelvan
