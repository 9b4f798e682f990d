#include "UI/text/Board.h"

#include "engine/drawing/Draw.h"
#include "engine/text/Label.h"

#include <algorithm>

namespace Zelvan {

namespace {
class Boarded : public Label {
public:
    using Label::Label;

private:
    void draw() override {
        drawBoard(*this, {6, 2});
        Label::draw();
    }
};
}  // namespace

void drawBoard(const Sprite& text, const Size& margin) {
    const auto [width, height] = text.getContentSize();
    if (width == 0) return;
    const Rect board(-margin.width, -margin.height, width + 2 * margin.width, height + 2 * margin.height);
    const int opacity = std::min(3 * text.getOpacity(), 255);
    Draw::rect(board, {10, 10, 16, opacity});
    Draw::outline(board, {208, 160, 80, opacity});
}

Label* boardedLabel(const std::string& text, float fontSize, const Color3& color) {
    Label* made = autoreleased(new Boarded(text, "", fontSize));
    made->setColor(color);
    return made;
}

}  // namespace Zelvan
