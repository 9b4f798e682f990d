#include "engine/objects/AutoreleasePool.h"

#include "engine/objects/Object.h"
#include "engine/platform/Hooks.h"
#include "engine/platform/Log.h"
#include "engine/platform/MainThread.h"

namespace engine {

namespace {
// Catches what a thread without a pool of its own gives up; the main thread's pool would be a data race.
struct StrayPool : AutoreleasePool {
    ~StrayPool() override {
        if (!isEmpty()) log("A thread ends whose autoreleased objects had no pool.");
    }
};
}  // namespace

AutoreleasePool::~AutoreleasePool() {
    while (!isEmpty()) clear();
}

void AutoreleasePool::add(Object* object) {
    if (object) objects_.push_back(object);
}

void AutoreleasePool::clear() {
    std::vector<Object*> batch;
    batch.swap(objects_);
    for (Object* object : batch) object->release();
    batch.clear();
    if (objects_.empty()) objects_.swap(batch);  // keeps the room for the next frame
}

AutoreleasePool& AutoreleasePool::main() {
    static AutoreleasePool pool;
    return pool;
}

AutoreleasePool& AutoreleasePool::current() {
    if (AutoreleasePool* pool = hooks::threadPool ? hooks::threadPool() : nullptr) return *pool;
    if (MainThread::isCurrent()) return main();
    thread_local StrayPool pool;
    return pool;
}

}  // namespace engine
