#include "scene/hud/ZVLeftGoodsArea.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "engine/nodes/Director.h"
#include "scene/hud/ZVLeftExtraPowerCell.h"
#include "scene/hud/ZVLeftGodCell.h"
#include "scene/hud/ZVLeftWorshipCell.h"

#include <algorithm>
#include <cmath>

namespace Zelvan {

namespace {
constexpr float areaHeight = 200, cellGap = 10;
}  // namespace

ZVLeftGoodsArea::ZVLeftGoodsArea() {
    ZVLeftGoodsArea::config();
    setContentSize({getFloatConfig("width"), areaHeight * uiScale()});
    setAnchorPoint(topLeft);
    setPosition(0, Director::getWindowSize().height - getFloatConfig("self_y"));
    buildCells();
}

ZVLeftGoodsArea* ZVLeftGoodsArea::object() {
    return autoreleased(new ZVLeftGoodsArea);
}

void ZVLeftGoodsArea::config() {
    ZVUIBase::config();
    setConstants({{"width", 85 * lineScale()}, {"self_y", 49 * lineScale()}});
}

void ZVLeftGoodsArea::buildCells() {
    cells_ = {ZVLeftExtraPowerCell::object(), ZVLeftWorshipCell::object(), ZVLeftGodCell::object()};
    for (ZVLeftGoodsCell* cell : cells_) place(cell, center, 0, getContentSize().height, this);
    watch(key::player_extra_power, this,
          [this](int power) { power < 1 ? hideCell(extraPowerCell) : showCell(extraPowerCell); });
}

ZVLeftGoodsCell* ZVLeftGoodsArea::cellByType(int type) const {
    const auto found = std::ranges::find(cells_, type, &ZVLeftGoodsCell::getCellType);
    return found == cells_.end() ? nullptr : *found;
}

void ZVLeftGoodsArea::showCell(int type) {
    ZVLeftGoodsCell* cell = cellByType(type);
    if (!cell) return;
    cell->setVisible(true);
    placeCell(cell);
    // A cell that comes late may find its place taken.
    const auto standsThere = [cell](const Node* other) { return other->isVisible() && other->getY() == cell->getY(); };
    if (std::ranges::count_if(cells_, standsThere) == 1) return;
    for (ZVLeftGoodsCell* other : cells_) placeCell(other);
}

void ZVLeftGoodsArea::hideCell(int type) {
    if (ZVLeftGoodsCell* cell = cellByType(type)) cell->setVisible(false);
}

void ZVLeftGoodsArea::placeCell(ZVLeftGoodsCell* cell) {
    const auto above = std::ranges::count_if(cells_.begin(), std::ranges::find(cells_, cell), &Node::isVisible);
    cell->setY(getContentSize().height - std::trunc((cell->getHeight() + cellGap * uiScale()) * float(above)));
}

}  // namespace Zelvan
