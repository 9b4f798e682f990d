#include "game/contest/RuleBlock.h"

#include "UI/text/ZV_UITextSprite.h"

namespace Zelvan {

ZV_UITextSprite* RuleBlock::drawn(float width, const Color3& titleColour, const Color3& colour) const {
    constexpr float titleSize = 25.2f;
    ZV_UITextSprite* text = ZV_UITextSprite::object();
    text->setLayoutWidth(width);
    text->addText(title, titleColour, titleSize);
    for (const char* line : lines) text->addText(line, colour);
    text->generate();
    return text;
}

}  // namespace Zelvan
