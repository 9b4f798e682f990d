// The thread that owns the view, the GL context and all nodes.
#pragma once

namespace engine {

class Object;

class MainThread {
public:
    // Until a thread claims it, the one that loaded the library counts as the main thread.
    static void claim();
    static bool isCurrent();

    // For objects that may only die on the main thread: deletes at once there, else at the end of its frame.
    static void destroy(Object* object);
    static void destroyHandedOver();
};

}  // namespace engine
