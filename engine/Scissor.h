// Clips drawing to a part of the window, within the part that is in force already.
#pragma once

namespace engine {

class Scissor {
public:
    // Whole window pixels, origin lower left; negative sizes count as 0.
    static void push(int x, int y, int width, int height);
    static void pop();
};

}  // namespace engine
