// Calls that wait in line, posted from any thread. Each call and its target are held until it has run.
#pragma once

#include "core/threads/ZVHandlerObject.h"

#include <deque>
#include <mutex>

namespace Zelvan {

class HandlerQueue {
public:
    explicit HandlerQueue(std::mutex& lock) : lock_(lock) {}

    void add(ZVHandlerObject* handler);
    bool runNext();                                    // outside the lock; false when nothing waits
    void clear();                                      // without running them
    bool isEmpty() const { return waiting_.empty(); }  // under the lock

private:
    struct Waiting {
        Ref<ZVHandlerObject> handler;
        Ref<Object> target;
    };
    std::mutex& lock_;
    std::deque<Waiting> waiting_;
};

}  // namespace Zelvan
