#include "core/threads/ZVTaskThread.h"

#include "core/threads/ZVThreadPool.h"

#include <chrono>

namespace Zelvan {

ZVTaskThread::ZVTaskThread(std::mutex& queueLock, int pauseMicroseconds)
    : pause_(pauseMicroseconds), lock_(queueLock), queue_(queueLock) {}

ZVTaskThread::~ZVTaskThread() {
    stop();
    if (thread_.joinable()) thread_.join();
}

void ZVTaskThread::start() {
    if (running_.exchange(true)) return;
    if (thread_.joinable()) thread_.join();
    thread_ = std::thread(&ZVTaskThread::run, this);
}

void ZVTaskThread::stop() {
    {
        const std::lock_guard guard(lock_);
        running_ = false;
    }
    changed_.notify_all();
}

void ZVTaskThread::addTask(ZVHandlerObject* task) {
    queue_.add(task);
    changed_.notify_all();
}

bool ZVTaskThread::nextTask() {
    const ZVThreadPool pool;  // what a task gives up goes with it
    queue_.runNext();
    return running_;
}

void ZVTaskThread::run() {
    while (nextTask()) {
        std::this_thread::sleep_for(std::chrono::microseconds(pause_));
        std::unique_lock guard(lock_);
        changed_.wait(guard, [this] { return !running_ || !queue_.isEmpty(); });
    }
    queue_.clear();
}

}  // namespace Zelvan
