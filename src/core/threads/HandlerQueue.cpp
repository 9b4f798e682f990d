#include "core/threads/HandlerQueue.h"

namespace Zelvan {

void HandlerQueue::add(ZVHandlerObject* handler) {
    if (!handler) return;
    Waiting call{handler->isAutoRelease() ? Ref<ZVHandlerObject>::adopt(handler) : Ref<ZVHandlerObject>(handler),
                 handler->getSelectorTarget()};
    const std::lock_guard guard(lock_);
    waiting_.push_back(std::move(call));
}

bool HandlerQueue::runNext() {
    Waiting call;
    {
        const std::lock_guard guard(lock_);
        if (waiting_.empty()) return false;
        call = std::move(waiting_.front());
        waiting_.pop_front();
    }
    call.handler->DoHandler();
    return true;
}

void HandlerQueue::clear() {
    std::deque<Waiting> dropped;
    const std::lock_guard guard(lock_);
    dropped.swap(waiting_);
}

}  // namespace Zelvan
