/*
 * Draws one row of the chores and keeps the action behind its button. The row has two places to
 * touch: the small button runs the action, while the background is left for the owner to bind, who
 * then calls showBg to move the highlight. A row starts out empty, without highlight or button,
 * and is filled through setText, setButton and showButton.
 */
#include "features/activities/assistant/ZV_UIAssistantCell.h"

#include "UI/Build.h"
#include "UI/Layers.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_assistant";
constexpr float textWidth = 400, fontSize = 21;
}  // namespace

ZV_UIAssistantCell::ZV_UIAssistantCell() {
    // The order matters: config sets the constants that give the size, and initControls places
    // everything by that size.
    ZV_UIAssistantCell::config();
    setContentSize({getFloatConfig("width"), getFloatConfig("height")});
    ZV_UIAssistantCell::initControls();
}

ZV_UIAssistantCell* ZV_UIAssistantCell::object() {
    return autoreleased(new ZV_UIAssistantCell);
}

void ZV_UIAssistantCell::config() {
    ZVUIBase::config();
    setConstants({{"width", 570}, {"height", 86}, {"text_x", 21}, {"button_x", 488}});
}

void ZV_UIAssistantCell::initControls() {
    const Size row = getContentSize();
    const Point middle(row.width / 2, row.height / 2);
    place(picture(sheet, "小助手_右侧横线.png"), topCenter, middle.x, row.height, this);
    background_ = place(ZVButton::object(), center, middle.x, middle.y, this, layer::background);
    background_->setContentSize(row);
    highlight_ = place(picture(sheet, "小助手_高亮.png"), center, middle.x, middle.y, this, layer::background);
    showBg(false);

    text_ = place(ZV_UITextSprite::object(), centerLeft, getFloatConfig("text_x"), middle.y, this);
    text_->setFixedWidth(textWidth);
    button_ = place(ZVButton::object(), center, getFloatConfig("button_x"), middle.y, this);
    // The button lies on top of the background button, so it keeps its touches from reaching the
    // row beneath as well.
    button_->setSwallowsTouches(true);
    button_->bindOnTouch();
    showButton(false);
}

void ZV_UIAssistantCell::setText(const std::string& text, const Color3& colour) {
    // The colour isn't compared, so a row whose colour changes has to change its words too, as a
    // chore does when it becomes done.
    if (text == text_->textValue()) return;  // most rows are the same in each new info, and drawing takes time
    text_->removeAllText();
    text_->addText(text, colour, fontSize);
    text_->generate();
}

// Stores the caption and action without making the button visible; showButton decides that, so an
// empty caption is fine for a row without a button.
void ZV_UIAssistantCell::setButton(const std::string& caption, bool spendsIngots, std::function<void()> action) {
    if (spendsIngots)
        button_->setFrame("ui_common", "小消费按钮104_47.png", "小消费按钮发光104_47.png");
    else
        button_->setFrame("ui_common", "人物界面小按钮.png", "人物界面小按钮sel.png");
    button_->setString(caption, fontSize);
    action_ = std::move(action);
}

void ZV_UIAssistantCell::showButton(bool shown) {
    button_->setVisible(shown);
}

void ZV_UIAssistantCell::showBg(bool highlighted) {
    highlight_->setVisible(highlighted);
}

// Without an action a touch does nothing.
void ZV_UIAssistantCell::event_button() {
    if (const auto action = action_) action();  // a copy: what it opens may rewrite this row
}

}  // namespace Zelvan
