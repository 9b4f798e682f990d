#include "UI/drag/ZV_UIEasyDragDrop.h"

#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/widgets/SheetFrame.h"
#include "core/Values.h"
#include "engine/actions/changes/ScaleTo.h"
#include "engine/input/Touch.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/text/Label.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr float restSeconds = 0.25f, growSeconds = 0.1f;
constexpr float grown = 1.5f;
constexpr unsigned char dragOpacity = 180;
constexpr char iconFrame[] = "_icon_frame_name", dragIconFrame[] = "_draging_icon_frame_name";

// False, and no picture, when a name is missing.
bool show(ZVButton* icon, const std::string& sheet, const std::string& frame) {
    const bool isNamed = !sheet.empty() && !frame.empty();
    if (isNamed)
        icon->setFrame(sheet, frame);
    else
        icon->clear();
    return isNamed;
}
}  // namespace

ZV_UIEasyDragDrop* ZV_UIEasyDragDrop::easyDragDrop(e_DragDropType sourceTag, e_DragDropType targetTag,
                                                   Handler dropped) {
    return autoreleased(new ZV_UIEasyDragDrop(sourceTag, targetTag, std::move(dropped)));
}

ZV_UIEasyDragDrop::ZV_UIEasyDragDrop(e_DragDropType sourceTag, e_DragDropType targetTag, Handler dropped)
    : sourceTag_(sourceTag),
      targetTag_(targetTag),
      dropped_(std::move(dropped)),
      data_(make<Dictionary>()),
      icon_(ZVButton::object()),
      dragIcon_(ZVButton::object()) {
    addChild(icon_);
    dragIcon_->setEnableTouch(false);
    dragIcon_->setAnchorPoint({0.5f, 0.3f});  // above the finger
    setSwallowsTouches(false);
    setEnableTouch(true);
}

// Pictures

void ZV_UIEasyDragDrop::setIconWithPlist(const std::string& sheet, const std::string& frame) {
    const bool isShown = show(icon_, sheet, frame);
    iconSheet_ = isShown ? sheet : "";
    set(box(isShown ? frame : ""), iconFrame);
    if (!isShown) return;
    const float scale = float(pictureScale_);
    if (scale > 1) icon_->setScale(scale);
    Label* label = icon_->getString();
    if (!label || scale <= 0) return;
    label->setScale(1 / scale);
    label->setX(icon_->getWidth() / scale);
}

void ZV_UIEasyDragDrop::setIconWithPlist(const std::string& name) {
    setIconWithPlist(name, onlyFrameOf(name));
}

void ZV_UIEasyDragDrop::setDragingIconWithPlist(const std::string& sheet, const std::string& frame) {
    const bool isShown = show(dragIcon_.get(), sheet, frame);
    dragIcon_->setOpacity(dragOpacity);
    set(box(isShown ? frame : ""), dragIconFrame);
}

void ZV_UIEasyDragDrop::setDragingIconWithPlist(const std::string& name) {
    setDragingIconWithPlist(name, onlyFrameOf(name));
}

// Data

void ZV_UIEasyDragDrop::setDragDropData(Dictionary* data) {
    data_ = data ? Ref<Dictionary>::adopt(data->copy()) : make<Dictionary>();
}

void ZV_UIEasyDragDrop::setOBJData(Object* object, const std::string& key) {
    data_->set(object, key);
}

Object* ZV_UIEasyDragDrop::getOBJData(const std::string& key) const {
    return data_->get(key);
}

void ZV_UIEasyDragDrop::delOBJData(const std::string& key) {
    if (key.empty())
        data_->clear();
    else
        data_->remove(key);
}

// Swapping

void ZV_UIEasyDragDrop::swapOBJData(ZV_UIEasyDragDrop* other) {
    if (!other) return;
    std::swap(data_, other->data_);
    auto* mine = dynamic_cast<Label*>(get("item_num_string"));
    auto* its = dynamic_cast<Label*>(other->get("item_num_string"));
    if (mine && its) {
        const std::string number = mine->getString();
        mine->setString(its->getString());
        its->setString(number);
    }
    executeSwapOBJDataHandler();
    other->executeSwapOBJDataHandler();
}

ZV_UIEasyDragDrop::Look ZV_UIEasyDragDrop::look() const {
    return {iconSheet_, textOf(get(iconFrame)), textOf(get(dragIconFrame))};
}

void ZV_UIEasyDragDrop::setLook(const Look& look) {
    setIconWithPlist(look.sheet, look.frame);
    setDragingIconWithPlist(look.sheet, look.dragFrame);
}

void ZV_UIEasyDragDrop::swapOBJIcon(ZV_UIEasyDragDrop* other) {
    if (!other) return;
    const Look mine = look();
    setLook(other->look());
    other->setLook(mine);
}

void ZV_UIEasyDragDrop::swapDragAcceptState(ZV_UIEasyDragDrop* other) {
    if (other) std::swap(acceptDrag_, other->acceptDrag_);
}

void ZV_UIEasyDragDrop::swapOBJAnimation(ZV_UIEasyDragDrop* other) {
    if (!other) return;
    other->setScale(grown);
    other->run(ScaleTo::create(growSeconds, 1));
    stopAllActions();
    setScale(1);
}

// A finger on the cell

// The icon takes each tap too, and notes that nobody has read what has come into the cell since the last one.
void ZV_UIEasyDragDrop::visit() {
    icon_->standsFor(numOf(getOBJData("id")));
    ZV_UIDragDropObject::visit();
}

bool ZV_UIEasyDragDrop::touchBegan(Touch* touch) {
    if (!ZV_UIDragDropObject::touchBegan(touch)) return false;
    selected_ = true;
    finger_ = touch;
    meant_ = numOf(getOBJData("id"));
    scheduleOnce(&ZV_UIEasyDragDrop::pickUp, restSeconds);
    run(ScaleTo::create(growSeconds, grown));
    return true;
}

// From now on a second finger would only disturb.
void ZV_UIEasyDragDrop::pickUp(float) {
    pickedUp_ = true;
    TouchDispatcher::setMultiTouchLock(true);
    dragIcon_->setScale(grown * float(pictureScale_) * uiScale());
}

void ZV_UIEasyDragDrop::touchEnded(Touch*) {
    cancelSelection();
}

void ZV_UIEasyDragDrop::touchCancelled(Touch*) {
    cancelSelection();
}

void ZV_UIEasyDragDrop::cancelSelection() {
    selected_ = pickedUp_ = false;
    unschedule(&ZV_UIEasyDragDrop::pickUp);
    stopAllActions();
    run(ScaleTo::create(growSeconds, 1));
    dragIcon_->setScale(float(pictureScale_) * uiScale());
    TouchDispatcher::setMultiTouchLock(false);
}

// A cell that a reply removes gets no end of its touch.
void ZV_UIEasyDragDrop::onExit() {
    if (selected_) cancelSelection();
    ZV_UIDragDropObject::onExit();
}

// Dragging

ZVDataObject* ZV_UIEasyDragDrop::allowDrag(Touch* touch, Node*) {
    if (!acceptDrag_ || !pickedUp_ || finger_ != touch) return nullptr;
    auto* data = new ZVDataObject;
    data->setImage(dragIcon_.get());
    return data;
}

void ZV_UIEasyDragDrop::dragStart(ZVDataObject*) {
    setVisible(false);
}

void ZV_UIEasyDragDrop::dragDone(ZVDataObject* data) {
    const auto* source = dynamic_cast<ZV_UIEasyDragDrop*>(data->getCurDragSourceNode());
    if (!source) return;
    const bool isAlike = source->sourceTag_ == sourceTag_;
    data->setAccept(isAlike || source->targetTag_ == sourceTag_ || targetTag_ == source->sourceTag_);
}

void ZV_UIEasyDragDrop::dragEnd(ZVDataObject* data) {
    setVisible(true);
    if (numOf(getOBJData("id")) != meant_) data->setAccept(false);  // a reply has put another item there
    dropped_(this, data);
}

}  // namespace Zelvan
