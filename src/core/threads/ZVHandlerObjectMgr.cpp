#include "core/threads/ZVHandlerObjectMgr.h"

#include "engine/nodes/Scheduler.h"

namespace Zelvan {

ZVHandlerObjectMgr* ZVHandlerObjectMgr::Instance() {
    static ZVHandlerObjectMgr manager;
    return &manager;
}

ZVHandlerObjectMgr::ZVHandlerObjectMgr() {
    Scheduler::schedule(&ZVHandlerObjectMgr::HandlerCallBack, this, 0);
}

void ZVHandlerObjectMgr::PerformOnMainThread(ZVHandlerObject* handler) {
    queue_.add(handler);
}

void ZVHandlerObjectMgr::HandlerCallBack(float) {
    queue_.runNext();
}

}  // namespace Zelvan
