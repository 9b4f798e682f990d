// A thread that runs tasks one at a time, in the order in which they came, with a pause after each. Tasks touch no
// nodes; runOnWorker (core/Callbacks.h) is the easy door.
#pragma once

#include "core/threads/HandlerQueue.h"

#include <atomic>
#include <condition_variable>
#include <thread>

namespace Zelvan {

class ZVTaskThread {
public:
    ZVTaskThread(std::mutex& queueLock, int pauseMicroseconds);
    virtual ~ZVTaskThread();  // lets the running task finish

    void start();
    void stop();  // what still waits never runs
    void addTask(ZVHandlerObject* task);
    bool nextTask();  // runs one, if any waits; answers whether the thread goes on

    bool isRunning() const { return running_; }
    int getDelta() const { return pause_; }

private:
    void run();

    const int pause_;
    std::atomic<bool> running_ = false;
    std::mutex& lock_;
    HandlerQueue queue_;
    std::condition_variable changed_;
    std::thread thread_;
};

}  // namespace Zelvan
