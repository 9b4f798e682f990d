// What the windows of the winter festival have in common.
#pragma once

#include "UI/Build.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Screen.h"

namespace Zelvan {

inline void scaleFestivalWindow(Node* window) {
    window->setScale(0.9f * uiScale());
}

// In one colour, drawn already; a width wraps it.
inline ZV_UITextSprite* festivalText(const std::string& text, const Color3& colour, float width = 0,
                                     float lineSpacing = 0) {
    ZV_UITextSprite* sprite = ZV_UITextSprite::object();
    sprite->setLayoutWidth(width);
    sprite->setLineSpacing(lineSpacing);
    sprite->addText(text, colour);
    sprite->generate();
    return sprite;
}

}  // namespace Zelvan
