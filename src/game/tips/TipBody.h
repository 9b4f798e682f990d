// The base of the tips that stand in the tip window (openTip, UI/Hints.h). A touch beside the tip closes that window
// and goes on to what lies beneath.
//
//     void loadUIFace() override {
//         ZV_UITextSprite* text = textBlock();
//         text->addText(textOf(templateData(), "name"), green);
//         text->generate();
//         setContentSize({235, text->getHeight() + 20});
//         place(text, center, 235 / 2, getContentSize().height / 2, this);
//         scalePanel(this);
//     }
#pragma once

#include "game/tips/TipTemplate.h"

namespace Zelvan {

class ZV_UITextSprite;

class TipBody : public TipTemplate {
public:
    TipBody();

    void setContentSize(const Size& size) override;
    bool touchBegan(Touch* touch) override;

protected:
    // Empty, left-aligned and as wide as the text of an item's tip.
    static ZV_UITextSprite* textBlock();
    void refitWindow();  // after the tip has changed its size
};

}  // namespace Zelvan
