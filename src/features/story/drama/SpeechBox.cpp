/*
 * Builds a panel in a lower corner once, with head, name and words as its children, and refills it
 * for each speech. show starts the typing and makes the box visible; finishTyping puts up the rest
 * of the words at once and tells whether there was a rest. The box doesn't hide itself after a
 * speech: its owner does that.
 */
#include "features/story/drama/SpeechBox.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/text/ZV_UITypingEffect.h"
#include "core/Screen.h"
#include "engine/nodes/Director.h"

namespace Zelvan {

namespace {
constexpr float fontSize = 27.3f, headScale = 1.2f, nameWidth = 300, secondsPerLetter = 0.037f;
constexpr float sunk = -2;
}  // namespace

SpeechBox::SpeechBox(bool isLeft) {
    isLeft ? useDramaLeft() : useDramaRight();
    const Size window = Director::getWindowSize();
    // Divided by uiScale() because scalePanel scales the box as a whole.
    const Size size(0.8f * window.width / uiScale(), 0.3f * window.height / uiScale());
    const Point corner = isLeft ? bottomLeft : bottomRight;
    setVisible(false);
    scalePanel(this);
    setContentSize(size);
    setAnchorPoint(corner);
    setPosition(corner.x * window.width, sunk);

    head_ = place(ZVUIBase::object(), corner, corner.x * size.width, 0, this);
    head_->setScale(headScale);
    // The left box keeps 0.3 of its width free for the head, so its words run from 0.3 to 0.9;
    // those of the right box run from 0.1 to 0.7.
    const float textX = (isLeft ? 0.3f : 0.1f) * size.width;
    name_ = place(ZV_UITextSprite::object(), topLeft, textX, 0.96f * size.height, this);
    name_->setFixedWidth(nameWidth);
    words_ = place(ZV_UITypingEffect::object(), topLeft, textX, 0.76f * size.height, this);
    words_->setFixedWidth(0.6f * size.width);
    words_->setFontSize(fontSize);
}

void SpeechBox::show(const Speaker& speaker, const std::string& words) {
    words_->set_typing_text(words);
    words_->show_by_single_time(secondsPerLetter);
    // The box is used again and again, so the last speaker's name must go first.
    name_->removeAllText();
    name_->addText(speaker.name, speaker.colour, fontSize);
    name_->generate();
    head_->setDisplayFrame(speaker.head);
    head_->setFlipX(speaker.isMirrored);
    setVisible(true);
}

bool SpeechBox::finishTyping() {
    if (!words_->getRunning()) return false;
    words_->immediate_stop();
    return true;
}

}  // namespace Zelvan
