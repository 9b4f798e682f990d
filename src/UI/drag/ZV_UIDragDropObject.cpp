#include "UI/drag/ZV_UIDragDropObject.h"

#include "UI/drag/ZVDragDropManager.h"
#include "UI/widgets/ZVDataObject.h"
#include "engine/input/TouchDispatcher.h"

namespace Zelvan {

ZV_UIDragDropObject* ZV_UIDragDropObject::object() {
    return autoreleased(new ZV_UIDragDropObject);
}

void ZV_UIDragDropObject::onEnter() {
    ZVUIBase::onEnter();
    ZVDragDropManager::_instance()->registerDragSource(this);
    ZVDragDropManager::_instance()->registerDropTarget(this);
}

void ZV_UIDragDropObject::onExit() {
    ZVDragDropManager::_instance()->unregisterDragSource(this);
    ZVDragDropManager::_instance()->unregisterDropTarget(this);
    ZVUIBase::onExit();
}

ZVDataObject* ZV_UIDragDropObject::allowDrag(Touch* touch, Node* node) {
    return allowDrag_(this, touch, node);
}

void ZV_UIDragDropObject::dragEnd(ZVDataObject* data) {
    TouchDispatcher::setMultiTouchLock(false);
    dragEnd_(this, data);
}

void ZV_UIDragDropObject::dragDone(ZVDataObject* data) {
    TouchDispatcher::setMultiTouchLock(false);
    dragDone_(this, data);
}

}  // namespace Zelvan
