/*
 * Shows a rich text, with a button below it once setMenu gets a title, and fits the panel around
 * them. Both setters run the same layout, which measures what is there at the time, so a button
 * added after the text makes its own room.
 */
#include "game/floating/ZV_UITipRedDrug.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"

#include <algorithm>

namespace Zelvan {

ZV_UITipRedDrug::ZV_UITipRedDrug() : text_(ZV_UITextSprite::object()) {
    text_->setFontSize(25.2f);
    addChild(text_);
}

void ZV_UITipRedDrug::config() {
    ZV_UITip::config();
    setConstants({{"margin", 15}});
}

void ZV_UITipRedDrug::setText(const std::string& markup, float width) {
    text_->setLayoutWidth(width);
    text_->setFixedWidth(width);
    text_->showRichText(markup);
    layout();
    scalePanel(this);
}

// The button is made once; a later title and target replace those it had. An empty title changes
// nothing.
void ZV_UITipRedDrug::setMenu(const std::string& title, Object* target, Call1 selector, Object* data) {
    if (title.empty()) return;
    if (!button_) button_ = place(smallButton("", nullptr, 0), bottomCenter, 0, 0, this);
    button_->setString(title, 21);
    button_->bindOnTouchWithTargetEx(target, data, selector);
    layout();
}

void ZV_UITipRedDrug::layout() {
    const float margin = getFloatConfig("margin");
    const float width = std::max(text_->getWidth(), button_ ? button_->getWidth() : 0) + 2 * margin;
    const float textBottom = margin + (button_ ? button_->getHeight() + margin / 2 : 0);
    if (button_) button_->setPosition(width / 2, margin);
    text_->setPosition(width / 2, textBottom + text_->getHeight() / 2);
    setContentSize({width, textBottom + text_->getHeight() + margin});
}

}  // namespace Zelvan
