// A ready-made cell for an item that can be dragged: it grows under the finger, comes along after a rest, and takes
// what fits its kind. The panel hears of the end and swaps the two cells once the server agrees.
#pragma once

#include "UI/drag/ZV_UIDragDropObject.h"
#include "UI/widgets/ZVDataObject.h"

namespace Zelvan {

class ZVButton;

class ZV_UIEasyDragDrop : public ZV_UIDragDropObject {
public:
    using CellHandler = ParentCall<void, ZV_UIEasyDragDrop*>;

    // `dropped` is a member of the parent, called with the payload when a drag from this cell has ended.
    static ZV_UIEasyDragDrop* easyDragDrop(e_DragDropType sourceTag, e_DragDropType targetTag, Handler dropped);

    virtual e_DragDropType getSourceTag() const { return sourceTag_; }  // what it is
    // Whether there is something in it to drag.
    virtual bool getAcceptDrag() const { return acceptDrag_; }
    virtual void setAcceptDrag(bool accepts) { acceptDrag_ = accepts; }

    // Pictures, in the cell and under the finger; empty names remove them. One name alone is that of an item's sheet.
    void setIconWithPlist(const std::string& sheet, const std::string& frame);
    void setIconWithPlist(const std::string& name);
    void setDragingIconWithPlist(const std::string& sheet, const std::string& frame);
    void setDragingIconWithPlist(const std::string& name);
    virtual ZVButton* getIcon() const { return icon_; }
    virtual double getSqlScale() const { return pictureScale_; }
    virtual void setSqlScale(double scale) { pictureScale_ = scale; }  // of the pictures

    // The item's data move with it, as "id" what tells it from all others ...
    void setDragDropData(Dictionary* data);  // keeps a copy
    Dictionary* getDragDropData() const { return data_.get(); }
    void setOBJData(Object* object, const std::string& key);
    Object* getOBJData(const std::string& key) const;
    void delOBJData(const std::string& key);  // all of them for ""
    // ... the slot's stay. "item_num_string" is a label with the number of items.
    void setStaticData(Object* object, const std::string& key) { set(object, key.c_str()); }
    Object* getStaticData(const std::string& key) const { return get(key.c_str()); }

    // After a successful drop.
    void swapOBJData(ZV_UIEasyDragDrop* other);
    void swapOBJIcon(ZV_UIEasyDragDrop* other);
    void swapDragAcceptState(ZV_UIEasyDragDrop* other);
    void swapOBJAnimation(ZV_UIEasyDragDrop* other);
    void bindSwapOBJDataHandler(CellHandler member) { swapped_ = std::move(member); }  // of the parent, with the cell
    void executeSwapOBJDataHandler() { swapped_(this, this); }

    ZVDataObject* allowDrag(Touch* touch, Node* node) override;
    void dragStart(ZVDataObject* data) override;
    void dragEnd(ZVDataObject* data) override;
    void dragDone(ZVDataObject* data) override;

    void visit() override;
    void onExit() override;
    bool touchBegan(Touch* touch) override;
    void touchEnded(Touch* touch) override;
    void touchCancelled(Touch* touch) override;

    // Unused.
    virtual e_DragDropType getTargetTag() const { return targetTag_; }  // where it belongs
    virtual bool getIsSelected() const { return selected_; }            // a finger is on it
    virtual const std::string& getIconPlist() const { return iconSheet_; }
    void delStaticData(const std::string& key) { del(key.c_str()); }

protected:
    ZV_UIEasyDragDrop(e_DragDropType sourceTag, e_DragDropType targetTag, Handler dropped);

private:
    struct Look {
        std::string sheet, frame, dragFrame;
    };
    Look look() const;
    void setLook(const Look& look);
    void pickUp(float);
    void cancelSelection();

    e_DragDropType sourceTag_, targetTag_;
    Handler dropped_;
    CellHandler swapped_;
    std::string iconSheet_;
    Ref<Dictionary> data_;
    ZVButton* icon_;          // child
    Ref<ZVButton> dragIcon_;  // the manager's child while it moves
    double pictureScale_ = 1;
    const Touch* finger_ = nullptr;  // on the cell
    int meant_ = 0;                  // the item that it came down on
    bool acceptDrag_ = false, selected_ = false, pickedUp_ = false;
};

}  // namespace Zelvan
