// What something can be dropped on. Implemented by widgets that register with the ZVDragDropManager.
#pragma once

namespace Zelvan {

class ZVDataObject;

class ZVDropTarget {
public:
    virtual void dragDone(ZVDataObject* data) = 0;  // dropped here; data->setAccept tells the source
    virtual void dragEnter(ZVDataObject* data) {}
    virtual void dragOver(ZVDataObject* data) {}
    virtual void dragLeave(ZVDataObject* data) {}

protected:
    ~ZVDropTarget() = default;
};

}  // namespace Zelvan
