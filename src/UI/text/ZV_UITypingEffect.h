// A text that appears letter by letter, as people speak in stories.
#pragma once

#include "UI/text/ZV_UITextSprite.h"

namespace Zelvan {

class ZV_UITypingEffect : public ZV_UITextSprite {
public:
    ZV_UITypingEffect();
    static ZV_UITypingEffect* object();

    // What to type; a text that is being typed goes on with the new letters.
    void set_typing_text(const std::string& text);
    void set_typing_text(const std::string& text, const Color3& color);
    void set_typing_text(const std::string& text, const Color3& color, float size);

    // The first letter shows at once. Without time, or with a single letter, so does the whole text.
    void show_by_all_time(float seconds);
    void show_by_single_time(float secondsPerLetter);
    void immediate_stop();  // shows the whole text
    bool getRunning() const { return running_; }

private:
    void timer_set_text(float);
    void showText(const std::string& text);

    std::string text_;
    int length_ = 0, shown_ = 0;
    bool running_ = false;
};

}  // namespace Zelvan
