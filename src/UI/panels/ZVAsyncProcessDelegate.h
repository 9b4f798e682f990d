// What the panel controller asks of a panel: come, go, take a reply.
#pragma once

#include "core/Names.h"

namespace engine {
class Dictionary;
class IntervalAction;
class Object;
}  // namespace engine

namespace Zelvan {

class ZV_DLG_INFO;

// Chosen by the one who opens or closes a panel; nobody tells them apart so far.
using UIAnimateTag_ = int;
// Tells a panel which reply it gets; each panel has its own.
using AsyncDataTag_ = int;

class ZVAsyncProcessDelegate {
public:
    virtual void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {}
    virtual void asyncProcessDispatch(int type, Dictionary* reply, AsyncDataTag_ tag) {}
    virtual void executeThreadWithAsync(Object* data) {}
    virtual void asyncThreadCallBack(Object* data) {}
    virtual IntervalAction* appearAnimate(UIAnimateTag_ tag) { return nullptr; }
    virtual IntervalAction* disappearAnimate(UIAnimateTag_ tag) { return nullptr; }
    virtual void appearDidFinish() {}
    virtual void setDialogInfo(ZV_DLG_INFO* info) {}

protected:
    ~ZVAsyncProcessDelegate() = default;
};

}  // namespace Zelvan
