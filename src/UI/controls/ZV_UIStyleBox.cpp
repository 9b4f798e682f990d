#include "UI/controls/ZV_UIStyleBox.h"

#include "UI/layouts/ZVBorderLayout.h"
#include "UI/widgets/HardPicture.h"

namespace Zelvan {

ZV_UIStyleBox::ZV_UIStyleBox() : layout_(make<ZVBorderLayout>()) {
    layout_->setHostNode(this);
}

ZV_UIStyleBox::~ZV_UIStyleBox() = default;

ZV_UIStyleBox* ZV_UIStyleBox::object() {
    return autoreleased(new ZV_UIStyleBox);
}

void ZV_UIStyleBox::setImage(const std::string& sheet, const std::vector<std::string>& frames) {
    if (frames.size() < 8) return;
    layout_->removeAllWidgets();
    layout_->setRefSize(getContentSize());
    for (int i = 0; i < int(frames.size()); i++) {
        ZVUIBase* part = HardPicture::object();
        part->set_frame(sheet, frames[std::size_t(i)]);
        if (part->getTexture()) layout_->setWidgetByIndex(part, i);
    }
    layout_->update();
}

void ZV_UIStyleBox::useTipStyle() {
    setImage("ui_dialog", {"tip_dialog_topleft.png", "tip_dialog_top.png", "tip_dialog_topright.png",
                           "tip_dialog_right.png", "tip_dialog_rightbottom.png", "tip_dialog_bottom.png",
                           "tip_dialog_bottomleft.png", "tip_dialog_left.png", "tip_dialog_bg.png"});
}

void ZV_UIStyleBox::useCityTip() {
    setImage("ui_dialog", {"", "city_tip_top.png", "", "", "", "city_tip_bottom.png", "", "", "city_tip_bg.png"});
}

void ZV_UIStyleBox::useDramaLeft() {
    setImage("ui_dialog", {"", "", "", "talk_alpha_left.png", "", "", "", "", "talk_middle.png"});
}

void ZV_UIStyleBox::useDramaRight() {
    setImage("ui_dialog", {"", "", "", "", "", "", "", "talk_alpha_right.png", "talk_middle.png"});
}

void ZV_UIStyleBox::useActivityCountBg() {
    setImage("ui_main_interface", {"", "", "", "activity_count_progress_right.png", "", "", "",
                                   "activity_count_progress_left.png", "activity_count_progress_bg.png"});
}

void ZV_UIStyleBox::setContentSize(const Size& size) {
    const bool changes = !(size == getContentSize());
    ZVUIBase::setContentSize(size);
    if (!changes) return;
    layout_->setRefSize(getContentSize());
    layout_->update();
}

}  // namespace Zelvan
