// Collects objects whose reference is given up later: at the end of a frame, a task or a thread.
#pragma once

#include <vector>

namespace engine {

class Object;

class AutoreleasePool {
public:
    AutoreleasePool() = default;
    AutoreleasePool(const AutoreleasePool&) = delete;
    AutoreleasePool& operator=(const AutoreleasePool&) = delete;
    virtual ~AutoreleasePool();

    void add(Object* object);
    // Releases every object as often as it was added. What is added meanwhile waits for the next call.
    void clear();
    // Lets the objects live on for ever: their destructors could call what is gone already.
    void forget() { objects_.clear(); }
    bool isEmpty() const { return objects_.empty(); }

    // The main thread's pool, drained at the end of every frame.
    static AutoreleasePool& main();
    // The pool that autorelease() uses on this thread.
    static AutoreleasePool& current();

private:
    std::vector<Object*> objects_;
};

}  // namespace engine
