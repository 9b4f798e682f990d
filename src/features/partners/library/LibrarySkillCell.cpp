#include "features/partners/library/LibrarySkillCell.h"

#include "UI/Build.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "engine/text/Label.h"
#include "features/partners/library/LoopedIcon.h"

namespace Zelvan {

LibrarySkillCell::LibrarySkillCell(const Size& size) {
    setContentSize(size);
    const float middle = size.width / 2;
    icon_ = place(LoopedIcon::object(), center, middle, size.height / 2, this);
    name_ = place(label("", 17.85f), topCenter, middle, 0, this);
    tick_ = place(picture("ui_library", "藏经阁_绝招_绿勾.png"), topRight, size.width, size.height, this, 1);
    levelBox_ = place(picture("ui_library", "藏经阁_绝招_等级底框.png"), bottomCenter, middle, 0, this, 1);
    level_ = place(richText("", 14.7f), center, levelBox_->getWidth() / 2, levelBox_->getHeight() / 2, levelBox_);
    tick_->setVisible(false);
    levelBox_->setVisible(false);
}

void LibrarySkillCell::show(const ZV_UILibraryData::SkillSlot& slot, const ZV_UILibraryData& line) {
    tick_->setVisible(false);
    levelBox_->setVisible(slot.icon && slot.level != 0);
    name_->setString(slot.icon ? slot.name : "未开启");
    if (!slot.icon) return icon_->showNotOpen();
    icon_->loop(slot.icon, line.skill_icon_scale(), slot.gray);
    level_->showRichText(formatText("%d/%d", slot.level, line.skill_max_level()));
}

void LibrarySkillCell::setInUse(bool inUse) {
    name_->setColor(inUse ? orange : white);
    tick_->setVisible(inUse);
}

}  // namespace Zelvan
