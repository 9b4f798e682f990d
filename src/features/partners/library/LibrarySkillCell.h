// One of the library's four slots: a stunt or power with its name and the grade reached, ticked while it is in use.
#pragma once

#include "UI/controls/ZVButton.h"
#include "features/partners/library/ZV_UILibraryData.h"

namespace Zelvan {

class LoopedIcon;
class ZV_UITextSprite;

class LibrarySkillCell : public ZVButton {
public:
    explicit LibrarySkillCell(const Size& size);

    void show(const ZV_UILibraryData::SkillSlot& slot, const ZV_UILibraryData& line);
    void setInUse(bool inUse);

private:
    // Children.
    LoopedIcon* icon_;
    Label* name_;
    ZVUIBase *tick_, *levelBox_;
    ZV_UITextSprite* level_;
};

}  // namespace Zelvan
