// What a thread of the game prepares before it uses engine objects. Nothing, on our platforms.
#pragma once

namespace engine {

class ThreadHelper {
public:
    void preparePool() {}
};

}  // namespace engine
