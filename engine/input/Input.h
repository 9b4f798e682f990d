// Touches and typed text as the host reports them; they wait for the next frame. Coordinates are the window's, y down.
#pragma once

#include <string>

namespace engine {

class Input {
public:
    enum Phase { began, moved, ended, cancelled };
    static void touch(int phase, int id, float x, float y);
    static void text(const std::string& whole);  // the field's whole new text
    static void erase(int bytes);
    static void keyboard(int phase, const float beginAndEnd[8], float seconds);

    // A player's gestures. Touches take frames of their own; what is typed waits for the next one.
    static void tap(float x, float y);
    static void drag(float fromX, float fromY, float toX, float toY, int steps = 8);
    static void type(const std::string& text);  // appended to the attached field
    static void backspace();

    static bool isActing();  // while what the player does is handled

private:
    friend class Director;
    static void deliver();
    static void forgetAll();
};

}  // namespace engine
