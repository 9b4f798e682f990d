// The window, or what stands in for it without a display. It owns the GL context of the main thread.
#pragma once

#include <string>
#include <vector>

namespace engine {

class View {
public:
    enum Mode {
        best,  // a window where there is a display, else off-screen
        window,
        offscreen,  // drawn, but shown nowhere
        none        // no GL: visit runs, draw is not called
    };

    // The view of the process; its size comes from the surface that the host made.
    static View* shared();
    void setFrameSize(float width, float height);
    float getWidth() const { return width_; }
    float getHeight() const { return height_; }
    Mode getMode() const { return mode_; }
    bool canDraw() const { return mode_ != none; }

    // For programs and tests without the Java host: makes this thread the main thread and attaches the director.
    // Opening anew forgets the scene of before without calling it.
    static void open(Mode mode = best, int width = 960, int height = 640);
    // Only the surface, with a GL context of its own, for a host that starts the application itself.
    static void makeSurface(Mode mode, int width, int height);
    // Frames until the window is closed or the seconds are over (0: no end).
    static void loop(double seconds = 0);
    static bool isClosed();  // takes in mouse and keyboard too: ask once a frame
    static void swapBuffers();

    // What the last frame shows: RGBA, top row first. Empty without GL.
    static std::vector<unsigned char> pixels();
    static bool savePng(const std::string& path);

private:
    View() = default;
    float width_ = 0, height_ = 0;
    Mode mode_ = none;
};

}  // namespace engine
