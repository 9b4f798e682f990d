// A GL context that draws into memory. Needs no display.
#pragma once

namespace engine {

class OffscreenSurface {
public:
    static bool open(int width, int height);  // current on this thread afterwards
    static void close();
    static bool isOpen();
    // Whether anybody has made a context current here: on a phone the host does.
    static bool hasContext();
};

}  // namespace engine
