/*
 * Searches a tiled map for a way from tile to tile in the manner of A*. Each tile reached has a
 * node in nodes_, found through nodeOfTile_, and the open ones also have an entry in heap_, a
 * binary heap with the lowest f = g + h on top. findPathWithStart resets these, expands the best
 * node until the goal comes up, and readPath follows the parents back. Columns only ever change
 * towards the goal's side, so a way never doubles back horizontally.
 */
#include "scene/walking/ZVPathFinder.h"

#include "engine/files/TiledMap.h"
#include "scene/walking/ZVCollisionDetect.h"

#include <algorithm>
#include <cmath>

namespace Zelvan {

namespace {
constexpr int straightCost = 10, diagonalCost = 14;
// 0 can mark a closed node because real heap slots start at 1.
constexpr int none = -1, closed = 0;
}  // namespace

ZVPathFinder::ZVPathFinder() = default;
ZVPathFinder::~ZVPathFinder() = default;

ZVPathFinder* ZVPathFinder::initWithCollisionDetect(ZVCollisionDetect* map) {
    map_ = map;
    // Without a tiled map the size is zero, and each search ends with an empty path.
    const Size tiles = map && map->getTiledmap() ? map->getTiledmap()->getMapSize() : Size();
    columns_ = int(tiles.width);
    rows_ = int(tiles.height);
    return this;
}

WalkPath ZVPathFinder::findPathWithStart(const Point& start, const Point& end) {
    // The column test must come first: map_ may be null when there are no columns.
    if (columns_ == 0 || map_->collisionCheck(end)) return {};
    const std::optional<Tile> first = tileOf(start), goal = tileOf(end);
    // Start and end in the same tile also give an empty path.
    if (!first || !goal || first == goal) return {};

    nodeOfTile_.assign(std::size_t(columns_) * rows_, none);
    nodes_.clear();
    // Slot 0 is a placeholder, so that the children of slot n are 2n and 2n + 1. A size of 1
    // therefore means an empty heap.
    heap_.assign(1, {});
    // The start's estimate may be 0, as it is alone in the heap and comes out first anyway.
    pushToList({*first, none, 0, 0, 0});
    const int onwards = start.x < end.x ? 1 : -1;
    while (heap_.size() > 1) {
        const int node = popupFromList();
        if (nodes_[node].tile == *goal) return readPath(node);
        visitNeighbours(node, onwards, *goal);
    }
    return {};
}

std::optional<ZVPathFinder::Tile> ZVPathFinder::tileOf(const Point& point) const {
    const Size tile = map_->getTilesize();
    const float column = std::floor(point.x / tile.width);
    // The 1 keeps the lower edge inside: with 10 rows of height 64, y = 0 gives 639 / 64, row 9,
    // instead of row 10, which does not exist.
    const float row = std::floor((float(rows_) * tile.height - point.y - 1) / tile.height);
    if (!(column >= 0 && column < float(columns_) && row >= 0 && row < float(rows_))) return {};
    return Tile{int(column), int(row)};
}

// Offers at most five tiles: ahead, above, below and the two diagonals ahead.
void ZVPathFinder::visitNeighbours(int node, int onwards, const Tile& goal) {
    const auto [column, ownRow] = nodes_[node].tile;
    const bool isFreeAhead = !map_->isTileBlocked(column + onwards, ownRow);
    for (const int row : {ownRow - 1, ownRow, ownRow + 1}) {
        if (row == ownRow) {
            if (isFreeAhead) visit({column + onwards, row}, node, straightCost, goal);
        } else if (!map_->isTileBlocked(column, row)) {
            visit({column, row}, node, straightCost, goal);
            // Only between two free tiles: no corner is cut.
            if (isFreeAhead && !map_->isTileBlocked(column + onwards, row))
                visit({column + onwards, row}, node, diagonalCost, goal);
        }
    }
}

void ZVPathFinder::visit(const Tile& tile, int from, int cost, const Tile& goal) {
    const int known = nodeAt(tile);
    if (known != none && nodes_[known].slot == closed) return;
    const int g = nodes_[from].g + cost;
    if (known == none) {
        // From column 2, row 5 to a goal at column 6, row 3 this is 10 * (4 + 2) = 60.
        const int h = straightCost * (std::abs(tile.column - goal.column) + std::abs(tile.row - goal.row));
        return pushToList({tile, from, g, h, 0});
    }
    TileProperty& open = nodes_[known];
    if (g >= open.g) return;
    open.parent = from;
    open.g = g;
    heap_[open.slot].f = g + open.h;
    // f has only become smaller, so the entry can only rise and needs no sinking.
    arrangePosition(open.slot);
}

WalkPath ZVPathFinder::readPath(int node) const {
    WalkPath path;
    // The path begins with the centre of the start's own tile and ends at the centre of the goal's
    // tile.
    for (; node != none; node = nodes_[node].parent)
        path.push_back(map_->centreOf(nodes_[node].tile.column, nodes_[node].tile.row));
    std::ranges::reverse(path);
    return path;
}

// Among equals the newer node comes first, which keeps the search running towards the goal.

void ZVPathFinder::pushToList(const TileProperty& node) {
    // Both are read before the pushes, while the sizes are still the new entry's positions.
    // arrangePosition then writes the node's real slot; until then it would read as closed.
    const int index = int(nodes_.size()), slot = int(heap_.size());
    nodeAt(node.tile) = index;
    nodes_.push_back(node);
    heap_.push_back({node.g + node.h, index});
    arrangePosition(slot);
}

int ZVPathFinder::popupFromList() {
    const int best = heap_[1].node;
    heap_[1] = heap_.back();
    heap_.pop_back();
    // If the last candidate was taken, slot 1 no longer exists and there is nothing to sort.
    if (heap_.size() > 1) sortList();
    nodes_[best].slot = closed;
    return best;
}

void ZVPathFinder::arrangePosition(int slot) {
    const Candidate rising = heap_[slot];
    // Parents move down until one is smaller; the rising entry is written once, at the end.
    for (; slot > 1 && heap_[slot / 2].f >= rising.f; slot /= 2) put(heap_[slot / 2], slot);
    put(rising, slot);
}

void ZVPathFinder::sortList() {
    const Candidate sinking = heap_[1];
    const int last = int(heap_.size()) - 1;
    int slot = 1;
    for (int child = 2; child <= last; child = 2 * slot) {
        // Adds 1 when the right child is no larger, so it wins a tie. The test before it keeps
        // child + 1 within the heap.
        if (child < last) child += heap_[child + 1].f <= heap_[child].f;
        if (sinking.f < heap_[child].f) break;
        put(heap_[child], slot);
        slot = child;
    }
    put(sinking, slot);
}

// Keeps a node's slot in step with its heap entry, which visit relies on to find it. Only
// popupFromList writes an entry directly, and sortList then puts the slot right.
void ZVPathFinder::put(Candidate candidate, int slot) {
    heap_[slot] = candidate;
    nodes_[candidate.node].slot = slot;
}

}  // namespace Zelvan
