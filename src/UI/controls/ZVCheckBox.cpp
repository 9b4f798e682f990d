#include "UI/controls/ZVCheckBox.h"

#include "UI/Layers.h"

namespace Zelvan {

ZVCheckBox::ZVCheckBox() : tick_(ZVButton::object()), overlay_(ZVButton::object()) {
    tick_->setEnableTouch(false);
    addChild(tick_);
    // The tick changes before the box reports.
    overlay_->changeTouchPriority(touchBase::button - 1);
    overlay_->bindOnTouch();
    addChild(overlay_);
    for (ZVButton* part : {static_cast<ZVButton*>(this), overlay_}) part->setNeedsReading();  // a tick may cost ingots
}

ZVCheckBox* ZVCheckBox::object() {
    return autoreleased(new ZVCheckBox);
}

void ZVCheckBox::setFrame(const std::string& sheet, const std::string& normalFrame, const std::string& selectedFrame,
                          const std::string& tickFrame) {
    ZVButton::setFrame(sheet, normalFrame, selectedFrame);
    tick_->setFrame(sheet, tickFrame);
    const Size box = getContentSize();
    overlay_->setContentSize(box);
    for (ZVButton* part : {tick_, overlay_}) part->setPosition(box.width / 2, box.height / 2);
}

void ZVCheckBox::setTouchArea(const Rect& area) {
    ZVButton::setTouchArea(area);
    overlay_->setTouchArea(area);
}

void ZVCheckBox::setIs_ticked(bool ticked) {
    tick_->setVisible(ticked);
}

bool ZVCheckBox::getIs_ticked() const {
    return tick_->isVisible();
}

void ZVCheckBox::onCheckBoxTouched(Object*) {
    if (!isResting()) setIs_ticked(!getIs_ticked());
}

void ZVCheckBox::ZVOnTouch(Object* data, int) {
    onCheckBoxTouched(data);
}

}  // namespace Zelvan
