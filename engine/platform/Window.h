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
};

}  // namespace engine
