#include "features/activities/strip/ZV_UIActivityCell.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/controls/ZV_UIStyleBox.h"
#include "engine/text/Label.h"

namespace Zelvan {

namespace {
constexpr int touchPriority = -15;
constexpr Point badgeShare(0.15f, 0.8f);  // of the cell's size
}  // namespace

ZV_UIActivityCell::ZV_UIActivityCell() : background_(ZVButton::object()) {
    ZV_UIActivityCell::config();
    background_->setFrame("ui_main_interface", "activity_cell_bg.png", "activity_cell_halo.png");
    background_->setSwallowsTouches(true);
    background_->setTouchPriority(touchPriority);
    setContentSize(background_->getContentSize());
    setVisible(false);
    ZV_UIActivityCell::initControls();
}

ZV_UIActivityCell* ZV_UIActivityCell::object() {
    return autoreleased(new ZV_UIActivityCell);
}

// The badge's measures are those on the screen, where the cell stands scaled.
void ZV_UIActivityCell::config() {
    ZVUIBase::config();
    setConstants({{"countbar_min_width", 45 * lineScale()},
                  {"countbar_off_width", 15 * lineScale()},
                  {"countbar_height", 40 * lineScale()},
                  {"desc_off", 2}});
}

void ZV_UIActivityCell::initControls() {
    const Size face = getContentSize();
    placeInMiddle(background_, this);
    icon_ = placeInMiddle(ZVUIBase::object(), this);
    title_ = place(ZVUIBase::object(), bottomCenter, face.width / 2, 0, this);
    addBadge();
    addPlate();
    scalePanel(this);
}

void ZV_UIActivityCell::addBadge() {
    auto* badge = ZV_UIStyleBox::object();
    badge->useActivityCountBg();
    badge->setHeight(getFloatConfig("countbar_height") / uiScale());
    badge->setVisible(false);
    const Size face = getContentSize();
    badge_ = place(badge, center, face.width * badgeShare.x, face.height * badgeShare.y, this);
    count_ = place(label(""), center, 0, badge->getHeight() / 2, badge);
}

void ZV_UIActivityCell::addPlate() {
    plate_ = picture("ui_main_interface", "activity_cell_desc.png");
    place(plate_, topCenter, getContentSize().width / 2, 0, this)->setVisible(false);
    description_ =
        place(label(""), center, plate_->getWidth() / 2, plate_->getHeight() / 2 + getFloatConfig("desc_off"), plate_);
}

void ZV_UIActivityCell::setDesc(const std::string& text) {
    description_->setString(text);
    plate_->setVisible(!text.empty());
}

void ZV_UIActivityCell::setCount(int count) {
    badge_->setVisible(count != 0);
    if (count == 0) return;
    count_->setString(std::to_string(count));
    const float room = (getFloatConfig("countbar_min_width") - getFloatConfig("countbar_off_width")) / uiScale();
    badge_->setWidth(count_->boundingBox().size.width + room);
    count_->setX(badge_->getWidth() / 2);
}

}  // namespace Zelvan
