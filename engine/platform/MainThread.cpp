/*
 * Remembers which thread is the main one and deletes objects there. Other threads only append to a
 * locked list, which destroyHandedOver empties; that one deletes without asking where it is, so it
 * must be called on the main thread.
 */
#include "engine/platform/MainThread.h"

#include "engine/objects/Object.h"

#include <atomic>
#include <mutex>
#include <thread>
#include <vector>

namespace engine {

namespace {
std::atomic<std::thread::id> owner;
[[maybe_unused]] const bool claimedAtLoading = MainThread::isCurrent();

struct HandedOver {
    std::mutex mutex;
    std::vector<Object*> objects;
};

HandedOver& handedOver() {
    static HandedOver list;
    return list;
}
}  // namespace

void MainThread::claim() {
    owner = std::this_thread::get_id();
}

bool MainThread::isCurrent() {
    const std::thread::id here = std::this_thread::get_id();
    std::thread::id known = owner.load(std::memory_order_relaxed);
    if (known == here) return true;
    // Only the empty id is replaced, and the exchange lets a single thread win if two ask at once.
    return known == std::thread::id() && owner.compare_exchange_strong(known, here);
}

void MainThread::destroy(Object* object) {
    if (isCurrent()) {
        delete object;
        return;
    }
    std::lock_guard lock(handedOver().mutex);
    handedOver().objects.push_back(object);
}

void MainThread::destroyHandedOver() {
    std::vector<Object*> objects;
    {
        std::lock_guard lock(handedOver().mutex);
        objects.swap(handedOver().objects);
    }
    // Deleted after the lock is released, so that other threads can hand over objects while
    // destructors run.
    for (Object* object : objects) delete object;
}

}  // namespace engine
