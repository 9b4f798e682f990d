#include "scene/walking/ZVPathFinder.h"

#include "engine/files/TiledMap.h"
#include "scene/walking/ZVCollisionDetect.h"

#include <algorithm>
#include <cmath>

namespace Zelvan {

namespace {
constexpr int straightCost = 10, diagonalCost = 14;
constexpr int none = -1, closed = 0;
}  // namespace

ZVPathFinder::ZVPathFinder() = default;
ZVPathFinder::~ZVPathFinder() = default;

ZVPathFinder* ZVPathFinder::initWithCollisionDetect(ZVCollisionDetect* map) {
    map_ = map;
    const Size tiles = map && map->getTiledmap() ? map->getTiledmap()->getMapSize() : Size();
    columns_ = int(tiles.width);
    rows_ = int(tiles.height);
    return this;
}

WalkPath ZVPathFinder::findPathWithStart(const Point& start, const Point& end) {
    if (columns_ == 0 || map_->collisionCheck(end)) return {};
    const std::optional<Tile> first = tileOf(start), goal = tileOf(end);
    if (!first || !goal || first == goal) return {};

    nodeOfTile_.assign(std::size_t(columns_) * rows_, none);
    nodes_.clear();
    heap_.assign(1, {});
    pushToList({*first, none, 0, 0, 0});
    const int onwards = start.x < end.x ? 1 : -1;
    while (heap_.size() > 1) {
        const int node = popupFromList();
        const Tile here = nodes_[node].tile;
        if (here == *goal) return readPath(node);
        for (int row = here.row - 1; row <= here.row + 1; ++row) {
            visit({here.column, row}, node, *goal);
            visit({here.column + onwards, row}, node, *goal);
        }
    }
    return {};
}

std::optional<ZVPathFinder::Tile> ZVPathFinder::tileOf(const Point& point) const {
    const Size tile = map_->getTilesize();
    const float column = std::floor(point.x / tile.width);
    const float row = std::floor((float(rows_) * tile.height - point.y - 1) / tile.height);
    if (!(column >= 0 && column < float(columns_) && row >= 0 && row < float(rows_))) return {};
    return Tile{int(column), int(row)};
}

bool ZVPathFinder::isCorner(const Tile& tile, const Tile& from) const {
    return map_->isTileBlocked(tile.column, from.row) || map_->isTileBlocked(from.column, tile.row);
}

void ZVPathFinder::visit(const Tile& tile, int from, const Tile& goal) {
    if (map_->isTileBlocked(tile.column, tile.row)) return;
    const int known = nodeAt(tile);
    if (known != none && nodes_[known].slot == closed) return;
    const Tile here = nodes_[from].tile;
    const bool isDiagonal = tile.column != here.column && tile.row != here.row;
    if (isDiagonal && isCorner(tile, here)) return;

    const int g = nodes_[from].g + (isDiagonal ? diagonalCost : straightCost);
    if (known == none) {
        const int h = straightCost * (std::abs(tile.column - goal.column) + std::abs(tile.row - goal.row));
        return pushToList({tile, from, g, h, 0});
    }
    TileProperty& open = nodes_[known];
    if (g >= open.g) return;
    open.parent = from;
    open.g = g;
    heap_[open.slot].f = g + open.h;
    arrangePosition(open.slot);
}

WalkPath ZVPathFinder::readPath(int node) const {
    WalkPath path;
    for (; node != none; node = nodes_[node].parent)
        path.push_back(map_->centreOf(nodes_[node].tile.column, nodes_[node].tile.row));
    std::ranges::reverse(path);
    return path;
}

// Among equals the newer node comes first, which keeps the search running towards the goal.

void ZVPathFinder::pushToList(const TileProperty& node) {
    const int index = int(nodes_.size()), slot = int(heap_.size());
    nodeAt(node.tile) = index;
    nodes_.push_back(node);
    nodes_.back().slot = slot;
    heap_.push_back({node.g + node.h, index});
    arrangePosition(slot);
}

int ZVPathFinder::popupFromList() {
    const int best = heap_[1].node;
    swapSlots(1, int(heap_.size()) - 1);
    heap_.pop_back();
    nodes_[best].slot = closed;
    sortList();
    return best;
}

void ZVPathFinder::arrangePosition(int slot) {
    for (; slot > 1 && heap_[slot / 2].f >= heap_[slot].f; slot /= 2) swapSlots(slot, slot / 2);
}

void ZVPathFinder::sortList() {
    const int count = int(heap_.size());
    for (int slot = 1;;) {
        int best = slot;
        for (const int child : {2 * slot, 2 * slot + 1})
            if (child < count && heap_[best].f >= heap_[child].f) best = child;
        if (best == slot) return;
        swapSlots(slot, best);
        slot = best;
    }
}

void ZVPathFinder::swapSlots(int a, int b) {
    std::swap(heap_[a], heap_[b]);
    nodes_[heap_[a].node].slot = a;
    nodes_[heap_[b].node].slot = b;
}

}  // namespace Zelvan
