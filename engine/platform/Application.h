// What the game does when it starts, leaves the screen and returns.
#pragma once

namespace engine {

class Application {
public:
    Application();  // becomes hooks::application
    virtual ~Application();
    virtual bool launched() { return true; }
    virtual void toBackground() {}
    virtual void toForeground() {}

    // Calls launched() of the application once.
    static bool run();
};

// 3 = Android, on every machine. Layouts hang on it.
int targetPlatform();
// 1: a point is a pixel.
float contentScaleFactor();

}  // namespace engine
