// What replies change on the main screen. Without one, or without the piece in question, nothing happens.
#pragma once

#include "core/Names.h"
#include "scene/hud/UILayer_Main.h"
#include "scene/hud/ZVLeftGoodsArea.h"
#include "scene/hud/ZVLeftGoodsCell.h"

namespace Zelvan {

// partOf(currentHud(), &UILayer_Main::getLeftPro)
template <class Part>
Part* partOf(const UILayer_Main* hud, Part* (UILayer_Main::*get)() const) {
    return hud ? (hud->*get)() : nullptr;
}

// The strip of activity entrances takes replies by a tag, as panels do. Always 1: handled.
int tellStrip(UILayer_Main* hud, Dictionary* reply, int tag);
// An entrance with its badge; 0 hides both.
void showEntrance(UILayer_Main* hud, int type, int count);

template <class Cell>
Cell* sideCell(UILayer_Main* hud, int type) {
    const ZVLeftGoodsArea* cells = partOf(hud, &UILayer_Main::getLeftGoods);
    return cells ? dynamic_cast<Cell*>(cells->cellByType(type)) : nullptr;
}

// The side cell that counts blessings is shown while one is left.
template <class Cell>
void showBlessings(UILayer_Main* hud, int type, int left) {
    Cell* cell = sideCell<Cell>(hud, type);
    if (!cell) return;
    cell->setTimes(left);
    if (left > 0)
        hud->getLeftGoods()->showCell(type);
    else
        hud->getLeftGoods()->hideCell(type);
}

}  // namespace Zelvan
