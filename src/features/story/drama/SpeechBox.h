// Where an actor of a story speaks, in a lower corner of the screen: his head, his name, his words letter by letter.
#pragma once

#include "UI/controls/ZV_UIStyleBox.h"

namespace Zelvan {

class ZV_UITextSprite;
class ZV_UITypingEffect;

class SpeechBox : public ZV_UIStyleBox {
public:
    explicit SpeechBox(bool isLeft);  // placed and hidden

    struct Speaker {
        std::string name;
        Color3 colour;
        SpriteFrame* head;
        bool isMirrored;
    };
    void show(const Speaker& speaker, const std::string& words);
    bool finishTyping();  // false when all was there

private:
    ZVUIBase* head_;  // children
    ZV_UITextSprite* name_;
    ZV_UITypingEffect* words_;
};

}  // namespace Zelvan
