// What travels in a drag: the picture under the finger, and what source and target tell each other.
#pragma once

#include "UI/Layers.h"
#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

// What kind of cell it is. In a pair of kinds one cell can be dropped on the other.
using e_DragDropType = int;
namespace dragKind {
inline constexpr int formationRole = 9, formationGrid = 10;
inline constexpr int fateRole = 11, fateBag = 12;
inline constexpr int equipment = 13, bag = 14;
inline constexpr int soulSlot = 15, soulBag = 16, soulSale = 17;
inline constexpr int dragonball = 18;
}  // namespace dragKind

class ZVDataObject : public Object {
public:
    ZVUIBase* getImage() const { return image_.get(); }
    void setImage(ZVUIBase* image) { image_ = image; }
    int getZOrder() const { return zOrder_; }
    void setZOrder(int zOrder) { zOrder_ = zOrder; }
    // Whether the picture stays on the screen after the drop.
    bool getNotRemoved() const { return notRemoved_; }
    void setNotRemoved(bool stays) { notRemoved_ = stays; }

    e_DragDropType getDragSourceType() const { return sourceType_; }
    void setDragSourceType(e_DragDropType type) { sourceType_ = type; }
    Object* getDragSourceData() const { return sourceData_.get(); }
    void setDragSourceData(Object* data) { sourceData_ = data; }
    e_DragDropType getDropTargetType() const { return targetType_; }
    void setDropTargetType(e_DragDropType type) { targetType_ = type; }
    Object* getDropTargetData() const { return targetData_.get(); }
    void setDropTargetData(Object* data) { targetData_ = data; }

    // The target's answer.
    bool getAccept() const { return accepted_; }
    void setAccept(bool accepted) { accepted_ = accepted; }

    // Set by the manager. The target is null while there is none under the finger.
    Node* getCurDragSourceNode() const { return source_.get(); }
    void setCurDragSourceNode(Node* node) { source_ = node; }
    Node* getCurDropTargetNode() const { return target_.get(); }
    void setCurDropTargetNode(Node* node) { target_ = node; }

private:
    Ref<ZVUIBase> image_;
    Ref<Object> sourceData_, targetData_;
    Ref<Node> source_, target_;
    int zOrder_ = layer::hint;
    e_DragDropType sourceType_ = 0, targetType_ = 0;
    bool notRemoved_ = false, accepted_ = false;
};

}  // namespace Zelvan
