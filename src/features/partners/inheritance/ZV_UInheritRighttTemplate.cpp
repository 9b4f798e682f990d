#include "features/partners/inheritance/ZV_UInheritRighttTemplate.h"

#include "UI/Build.h"
#include "features/partners/inheritance/ZV_UIInheritContentTemplate.h"

namespace Zelvan {

ZV_UInheritRighttTemplate::ZV_UInheritRighttTemplate() {
    ZV_UInheritRighttTemplate::config();
    setBackground("ui_inherit_bg", "传承选择框.png");
    const float middle = getContentSize().width / 2;
    constexpr Color3 colour = ZV_UIInheritContentTemplate::captionColour;
    place(label("被传承者", 21, colour), center, middle, getFloatConfig("desc_y"), this);
    place(label("点击选择被传承伙伴", 21, colour), center, middle, getFloatConfig("placeholder_y"), this);
}

void ZV_UInheritRighttTemplate::config() {
    ZVContentPlaneBase::config();
    setConstants({{"desc_y", 374}, {"placeholder_y", 169}});
}

}  // namespace Zelvan
