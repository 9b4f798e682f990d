#include "UI/text/ZV_UITypingEffect.h"

#include "core/ZVRegex.h"

namespace Zelvan {

ZV_UITypingEffect::ZV_UITypingEffect() {
    setAlignment(left);
    addText("");  // filled anew with every letter
}

ZV_UITypingEffect* ZV_UITypingEffect::object() {
    return autoreleased(new ZV_UITypingEffect);
}

void ZV_UITypingEffect::set_typing_text(const std::string& text) {
    text_ = text;
    length_ = ZVRegex::lengthOfStringUTF8(text);
}

void ZV_UITypingEffect::set_typing_text(const std::string& text, const Color3& color) {
    setFontColor(color, 0);
    set_typing_text(text);
}

void ZV_UITypingEffect::set_typing_text(const std::string& text, const Color3& color, float size) {
    setFontSize(size, 0);
    set_typing_text(text, color);
}

void ZV_UITypingEffect::show_by_all_time(float seconds) {
    if (!(seconds > 0) || length_ <= 1) return immediate_stop();
    unschedule(&ZV_UITypingEffect::timer_set_text);
    shown_ = 0;
    running_ = true;
    timer_set_text(0);
    schedule(&ZV_UITypingEffect::timer_set_text, seconds / float(length_));
}

void ZV_UITypingEffect::show_by_single_time(float secondsPerLetter) {
    show_by_all_time(float(length_) * secondsPerLetter);
}

void ZV_UITypingEffect::immediate_stop() {
    running_ = false;
    unschedule(&ZV_UITypingEffect::timer_set_text);
    shown_ = length_;
    showText(text_);
}

void ZV_UITypingEffect::timer_set_text(float) {
    if (++shown_ <= length_) return showText(ZVRegex::substrWithStringUTF8(text_, 0, shown_));
    running_ = false;
    unschedule(&ZV_UITypingEffect::timer_set_text);
}

void ZV_UITypingEffect::showText(const std::string& text) {
    setText(text, 0);
    generate();
}

}  // namespace Zelvan
