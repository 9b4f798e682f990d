// Has a text painted as large as it is seen, so that its letters are sharp on any screen. A text that grows or shrinks
// is stretched meanwhile, and painted anew when it rests.
#pragma once

#include <functional>

namespace engine {

class Sprite;

class SharpText {
public:
    // The text is another one. Its picture has so many pixels a unit already; 0: there is none yet.
    void textChanged(float sharpness = 0);
    // Both from the text's own draw. How many pixels a unit its picture must have from now on; 0: it is good as it is.
    float sharpnessDue(const Sprite& text);
    // With the picture's pixels on those of the window, where it is neither stretched nor turned.
    void draw(const Sprite& text, const std::function<void()>& drawPicture) const;

private:
    float painted_ = 0, seen_ = 0;
    long long since_ = 0;  // when it was first seen so, in microseconds
    bool isNew_ = true;
};

}  // namespace engine
