// The window of roles and bag, as its shared parts and other features see it: openPanel<RoleBag>(panel::roleBag).
#pragma once

namespace Zelvan {

class ZV_UIEasyDragDrop;

struct RoleBag {
    virtual void onTouchLeft() = 0;  // one step back
    // The item in a cell of the bag, for the role on show: into that slot, or wherever it belongs.
    virtual void wear(ZV_UIEasyDragDrop* cell, ZV_UIEasyDragDrop* slot) = 0;
    virtual void wearOrUse(ZV_UIEasyDragDrop* cell) = 0;

protected:
    ~RoleBag() = default;
};

}  // namespace Zelvan
