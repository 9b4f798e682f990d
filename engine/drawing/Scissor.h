// Clips drawing to a part of the window, within the part that is in force already.
#pragma once

namespace engine {

class Scissor {
public:
    // Whole window pixels, origin lower left; negative sizes count as 0.
    static void push(int x, int y, int width, int height);
    static void pop();

private:
    friend class RenderTexture;
    // While a picture is drawn nothing is clipped: the rectangles mean the window.
    static void suspend(bool yes);
};

}  // namespace engine
