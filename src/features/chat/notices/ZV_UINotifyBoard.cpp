#include "features/chat/notices/ZV_UINotifyBoard.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "core/Tables.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"

namespace Zelvan {

namespace {
constexpr int okTouched = 1;
}

void ZV_UINotifyBoard::loadUIFace() {
    addFrame("ui_notifyboard", "更新公告_标题.png", textOf(gameTable("notifyboard.plist"), "title"));
    place(bigButton("我知道了", this, okTouched), center, getContentSize().width / 2, getFloatConfig("ok_y"), this);
    scalePanel(this);
}

void ZV_UINotifyBoard::ZVOnTouch(Object*, int tag) {
    if (tag == okTouched) closeAllPanels();
}

}  // namespace Zelvan
