// A text with a dark edge, for those that stand on the scenery with no surface behind them.
//
//     title_ = place(outlinedLabel(title, 21, yellow), center, x, y, this);
//     ZV_UILink* line = Outlined<ZV_UILink>::object();
#pragma once

#include "core/Names.h"
#include "engine/nodes/Sprite.h"

#include <functional>
#include <string>

namespace engine {
class Label;
}

namespace Zelvan {

// Has the text drawn in black all around its place, and then as it is.
void drawOutlined(Sprite& text, const std::function<void()>& drawText);

template <class Text>
class Outlined : public Text {
public:
    using Text::Text;
    static Text* object() { return autoreleased(new Outlined); }

    void draw() override {
        drawOutlined(*this, [this] { Text::draw(); });
    }
};

Label* outlinedLabel(const std::string& text, float fontSize, const Color3& color);

}  // namespace Zelvan
