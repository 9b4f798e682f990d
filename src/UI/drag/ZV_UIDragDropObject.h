// A cell that can be dragged and dropped on. What it does is decided by its parent panel:
//
//     cell->bindAllowDrag(&Formation::payloadOf);  // ZVDataObject* payloadOf(Touch* touch, Node* cell)
//     cell->bindDragDone(&Formation::dropped);     // void dropped(ZVDataObject* data), or Object*
#pragma once

#include "UI/drag/ZVDragSource.h"
#include "UI/drag/ZVDropTarget.h"
#include "UI/widgets/ParentCall.h"
#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

class ZV_UIDragDropObject : public ZVUIBase, public ZVDragSource, public ZVDropTarget {
public:
    using Handler = ParentCall<void, ZVDataObject*>;

    static ZV_UIDragDropObject* object();

    void bindAllowDrag(ParentCall<ZVDataObject*, Touch*, Node*> member) { allowDrag_ = std::move(member); }
    void bindDragStart(Handler member) { dragStart_ = std::move(member); }
    void bindDragging(Handler member) { dragging_ = std::move(member); }
    void bindDragEnd(Handler member) { dragEnd_ = std::move(member); }
    void bindDragDone(Handler member) { dragDone_ = std::move(member); }
    void bindDragEnter(Handler member) { dragEnter_ = std::move(member); }
    void bindDragOver(Handler member) { dragOver_ = std::move(member); }
    void bindDragLeave(Handler member) { dragLeave_ = std::move(member); }

    ZVDataObject* allowDrag(Touch* touch, Node* node) override;
    void dragStart(ZVDataObject* data) override { dragStart_(this, data); }
    void dragging(ZVDataObject* data) override { dragging_(this, data); }
    void dragEnd(ZVDataObject* data) override;
    void dragDone(ZVDataObject* data) override;
    void dragEnter(ZVDataObject* data) override { dragEnter_(this, data); }
    void dragOver(ZVDataObject* data) override { dragOver_(this, data); }
    void dragLeave(ZVDataObject* data) override { dragLeave_(this, data); }

    void onEnter() override;
    void onExit() override;

private:
    ParentCall<ZVDataObject*, Touch*, Node*> allowDrag_;
    Handler dragStart_, dragging_, dragEnd_, dragDone_, dragEnter_, dragOver_, dragLeave_;
};

}  // namespace Zelvan
