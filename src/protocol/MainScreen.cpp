#include "protocol/MainScreen.h"

#include "features/activities/ZV_UIActivityArea.h"
#include "features/activities/ZV_UIActivityCell.h"

namespace Zelvan {

int tellStrip(UILayer_Main* hud, Dictionary* reply, int tag) {
    if (ZV_UIActivityArea* strip = partOf(hud, &UILayer_Main::getActivityArea)) strip->asyncProcessData(reply, tag);
    return 1;
}

void showEntrance(UILayer_Main* hud, int type, int count) {
    ZV_UIActivityArea* strip = partOf(hud, &UILayer_Main::getActivityArea);
    if (!strip) return;
    strip->showCell(type, count != 0);
    if (ZV_UIActivityCell* cell = strip->cell(type)) cell->setCount(count);
}

}  // namespace Zelvan
