// The way back to the main thread: calls posted from any thread run there in order, one a frame.
// runOnMain (core/Callbacks.h) is the easy door.
#pragma once

#include "core/threads/HandlerQueue.h"

namespace Zelvan {

class ZVHandlerObjectMgr : public Object {
public:
    static ZVHandlerObjectMgr* Instance();  // made on the main thread, before any other thread starts

    void PerformOnMainThread(ZVHandlerObject* handler);
    void HandlerCallBack(float dt);

private:
    ZVHandlerObjectMgr();

    std::mutex lock_;
    HandlerQueue queue_{lock_};
};

}  // namespace Zelvan
