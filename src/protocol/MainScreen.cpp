#include "protocol/MainScreen.h"

#include "scene/hud/ActivityStrip.h"

namespace Zelvan {

int tellStrip(UILayer_Main* hud, Dictionary* reply, int tag) {
    if (ActivityStrip* strip = partOf(hud, &UILayer_Main::getActivityArea)) strip->asyncProcessData(reply, tag);
    return 1;
}

void showEntrance(UILayer_Main* hud, int type, int count) {
    ActivityStrip* strip = partOf(hud, &UILayer_Main::getActivityArea);
    if (!strip) return;
    strip->showCell(type, count != 0);
    strip->setCellCount(type, count);
}

}  // namespace Zelvan
