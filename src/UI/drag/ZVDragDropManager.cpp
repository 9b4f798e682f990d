#include "UI/drag/ZVDragDropManager.h"

#include "UI/Layers.h"
#include "UI/drag/DragGate.h"
#include "UI/drag/ZVDragSource.h"
#include "UI/drag/ZVDropTarget.h"
#include "UI/panels/ZVUIController.h"
#include "UI/widgets/ZVDataObject.h"
#include "core/nodes/ZVEngineExtends.h"
#include "engine/input/Touch.h"
#include "engine/input/TouchDispatcher.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

namespace Zelvan {

namespace {
ZVDragDropManager* manager = nullptr;

void tell(ZVUIBase* source, void (ZVDragSource::*event)(ZVDataObject*), ZVDataObject* data) {
    if (auto* told = dynamic_cast<ZVDragSource*>(source)) (told->*event)(data);
}

void tell(ZVUIBase* target, void (ZVDropTarget::*event)(ZVDataObject*), ZVDataObject* data) {
    if (auto* told = dynamic_cast<ZVDropTarget*>(target)) (told->*event)(data);
}

bool isOver(ZVUIBase* target, Touch* touch) {
    return ZVEngineExtends::Node_CheckTouch(target, Rect({}, target->getContentSize()), touch);
}
}  // namespace

ZVDragDropManager* ZVDragDropManager::_instance() {
    if (!manager) manager = new ZVDragDropManager;
    return manager;
}

bool ZVDragDropManager::is_running() {
    return manager;
}

// Lives as long as the process.
ZVDragDropManager::ZVDragDropManager() {
    updateTouchPriority();
}

void ZVDragDropManager::updateTouchPriority() {
    priority_ = ZVUIBase::calcTouchPriority(touchBase::drag);
    TouchDispatcher::add(this, priority_, false);
}

void ZVDragDropManager::setHaveDragAction(bool allowed) {
    DragGate::isOpen = allowed;
}

bool ZVDragDropManager::getHaveDragAction() const {
    return DragGate::isOpen;
}

// Who takes part

void ZVDragDropManager::registerDragSource(ZVUIBase* source) {
    change(addSource, source);
}

void ZVDragDropManager::unregisterDragSource(ZVUIBase* source) {
    change(removeSource, source);
}

void ZVDragDropManager::registerDropTarget(ZVUIBase* target) {
    change(addTarget, target);
}

void ZVDragDropManager::unregisterDropTarget(ZVUIBase* target) {
    change(removeTarget, target);
}

void ZVDragDropManager::removeAllRegister() {
    change(removeAll);
}

void ZVDragDropManager::change(Change change, ZVUIBase* widget) {
    const Job job{change, widget};
    if (touched_)
        waiting_.push_back(job);
    else
        apply(job);
}

void ZVDragDropManager::apply(const Job& job) {
    if (job.change == removeAll) {
        sources_.clear();
        targets_.clear();
        return;
    }
    if (!job.widget) return;
    Widgets& list = job.change == addSource || job.change == removeSource ? sources_ : targets_;
    if (job.change == addSource || job.change == addTarget) return list.push_back(job.widget);
    const auto place = std::find(list.begin(), list.end(), job.widget);
    if (place != list.end()) list.erase(place);
}

// Dragging

bool ZVDragDropManager::touchBegan(Touch*) {
    if (sources_.empty() || data_) return false;
    touched_ = true;
    return true;
}

void ZVDragDropManager::touchMoved(Touch* touch) {
    if (!data_) detectDragSource(touch);
    if (!data_ || finger_ != touch) return;
    data_->getImage()->setPosition(touch->location());
    tell(source_.get(), &ZVDragSource::dragging, data_.get());
    if (!target_) return findTarget(touch);
    if (isOver(target_.get(), touch)) return tell(target_.get(), &ZVDropTarget::dragOver, data_.get());
    const Ref<ZVUIBase> left = target_;
    tell(left.get(), &ZVDropTarget::dragLeave, data_.get());
    target_ = nullptr;
    data_->setCurDropTargetNode(nullptr);
}

void ZVDragDropManager::detectDragSource(Touch* touch) {
    if (!DragGate::isOpen) return;
    for (const Ref<ZVUIBase>& source : Widgets(sources_)) {
        const int distance = std::abs(std::abs(priority_) - std::abs(source->getTouchPriority()));
        auto* asked = dynamic_cast<ZVDragSource*>(source.get());
        if (distance > touchBase::levelStep || !asked) continue;
        const auto data = Ref<ZVDataObject>::adopt(asked->allowDrag(touch, source.get()));
        if (data) return begin(source.get(), data.get(), touch);
    }
}

// Without a picture there is nothing to drag.
void ZVDragDropManager::begin(ZVUIBase* source, ZVDataObject* data, Touch* touch) {
    ZVUIBase* image = data->getImage();
    if (!image) return;
    image->removeFromParent();
    ZVUIController::_instance()->addChild(image, data->getZOrder());
    image->setPosition(touch->location());
    data_ = data;
    source_ = source;
    finger_ = touch;
    data->setCurDragSourceNode(source);
    tell(source, &ZVDragSource::dragStart, data);
}

void ZVDragDropManager::findTarget(Touch* touch) {
    const auto found = std::find_if(targets_.begin(), targets_.end(),
                                    [=](const Ref<ZVUIBase>& target) { return isOver(target.get(), touch); });
    if (found == targets_.end()) return;
    target_ = *found;
    data_->setCurDropTargetNode(target_.get());
    tell(target_.get(), &ZVDropTarget::dragEnter, data_.get());
}

void ZVDragDropManager::touchEnded(Touch* touch) {
    end(touch, true);
}

void ZVDragDropManager::touchCancelled(Touch* touch) {
    end(touch, false);
    DragGate::isOpen = true;
}

// Another finger that comes or goes meanwhile drops nothing.
void ZVDragDropManager::end(Touch* touch, bool dropped) {
    if (data_ && finger_ != touch) return;
    if (data_) {
        // A reply may have taken the target away.
        if (target_ && !target_->isRunning())
            data_->setCurDropTargetNode(nullptr);
        else if (target_ && dropped)
            tell(target_.get(), &ZVDropTarget::dragDone, data_.get());
        tell(source_.get(), &ZVDragSource::dragEnd, data_.get());
        if (!data_->getNotRemoved()) data_->getImage()->removeFromParent();
    }
    data_ = nullptr;
    source_ = target_ = nullptr;
    finger_ = nullptr;
    touched_ = false;
    for (const Job& job : std::exchange(waiting_, {})) apply(job);
}

}  // namespace Zelvan
