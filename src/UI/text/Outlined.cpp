#include "UI/text/Outlined.h"

#include "engine/drawing/Draw.h"
#include "engine/text/Label.h"

namespace Zelvan {

namespace {
constexpr Color3 edgeColour(0, 0, 0);
constexpr float straight = 1.4f, slanted = 1;
constexpr Point around[] = {{straight, 0},  {slanted, slanted},   {0, straight},  {-slanted, slanted},
                            {-straight, 0}, {-slanted, -slanted}, {0, -straight}, {slanted, -slanted}};
}  // namespace

void drawOutlined(Sprite& text, const std::function<void()>& drawText) {
    const Transform place = Draw::transform();
    const Color3 colour = text.getColor();
    const int opacity = text.getOpacity();
    text.setColor(edgeColour);
    text.Sprite::setOpacity(opacity * opacity * opacity / (255 * 255));  // its layers would outlast a fading text
    for (const Point& step : around) {
        Transform beside = place;
        beside.tx += step.x * place.a;
        beside.ty += step.y * place.d;
        Draw::setTransform(beside);
        drawText();
    }
    Draw::setTransform(place);
    text.setColor(colour);
    text.Sprite::setOpacity(opacity);
    drawText();
    drawText();  // or the black shines through thin strokes
}

Label* outlinedLabel(const std::string& text, float fontSize, const Color3& color) {
    Label* made = autoreleased(new Outlined<Label>(text, "", fontSize));
    made->setColor(color);
    return made;
}

}  // namespace Zelvan
