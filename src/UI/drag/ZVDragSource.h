// What can be dragged away. Implemented by widgets that register with the ZVDragDropManager.
#pragma once

namespace engine {
class Node;
class Touch;
}  // namespace engine

namespace Zelvan {

class ZVDataObject;

class ZVDragSource {
public:
    // Asked at every move of a finger. A new payload with a picture, whose one reference passes to the manager, begins
    // the drag; null refuses it. The node is the source itself.
    virtual ZVDataObject* allowDrag(engine::Touch* touch, engine::Node* node) = 0;
    virtual void dragStart(ZVDataObject* data) {}
    virtual void dragging(ZVDataObject* data) {}
    virtual void dragEnd(ZVDataObject* data) {}  // after the drop; also when there was none

protected:
    ~ZVDragSource() = default;
};

}  // namespace Zelvan
