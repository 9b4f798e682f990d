// The game's window on a desktop. The mouse is the finger, the keyboard types into the attached field.
#pragma once

namespace engine {

class Window {
public:
    static bool hasDisplay();
    static bool open(int width, int height);  // its GL context is current on this thread afterwards
    static void close();
    static bool isOpen();
    static void swap();
    // Takes in what happened to the window; false once it was closed.
    static bool poll();
    static int takeFunctionKey();  // 1 for F1 and so on, once for each press; 0: none
};

}  // namespace engine
