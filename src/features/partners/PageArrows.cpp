#include "features/partners/PageArrows.h"

#include "UI/Build.h"
#include "UI/lists/ZVFlipPlane.h"
#include "core/Values.h"

namespace Zelvan {

ZVButton* pageArrow(int step, ZVTouchSelector* target, int tag) {
    constexpr char sheet[] = "ui_upgradeplane_common";
    return step < 0 ? pictureButton(sheet, "左边箭头.png", "左边箭头按下.png", target, tag, box(step))
                    : pictureButton(sheet, "右边箭头.png", "右边箭头按下.png", target, tag, box(step));
}

bool turnPage(ZVFlipPlane* pages, int step) {
    const int page = pages->getCurFlipNum() + step;
    if (page < 0 || page >= pages->getTotalFlipNum()) return false;
    pages->playFlip(page);
    return true;
}

}  // namespace Zelvan
