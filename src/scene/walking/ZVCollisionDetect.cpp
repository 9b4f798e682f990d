/*
 * Answers whether a point is blocked and how far a straight walk gets. One of the two init methods
 * fills blocked_ row by row, from a tile string or from a tiled map, and tiledMap_ then tells the
 * queries which geometry applies. A grid that stays empty blocks every point. Heights grow upwards
 * while rows count from the top, so the queries turn the height over first.
 */
#include "scene/walking/ZVCollisionDetect.h"

#include "core/Values.h"
#include "engine/files/TiledMap.h"
#include "engine/platform/Application.h"
#include "engine/platform/Log.h"

#include <algorithm>
#include <cmath>

namespace Zelvan {

namespace {
constexpr float roadStep = 5;  // along the shorter side of the way
constexpr int roadSteps = 100;
constexpr float farRight = 99999;

// A product is positive once the point lies beyond the end in the direction of the way: from x 0
// to 10, a point at 12 gives 2 * 10. An axis without movement never counts.
bool hasPassed(const Point& at, const Point& end, const Point& way) {
    return (at.x - end.x) * way.x > 0 || (at.y - end.y) * way.y > 0;
}
}  // namespace

ZVCollisionDetect::ZVCollisionDetect() = default;
ZVCollisionDetect::~ZVCollisionDetect() = default;

ZVCollisionDetect* ZVCollisionDetect::initWithFlashTileMap(Dictionary* tileMap, const Rect& map) {
    columns_ = numOf(tileMap, "wCount");
    rows_ = numOf(tileMap, "hCount");
    skyRows_ = numOf(tileMap, "yStart");
    mapSize_ = map.size;
    // Written as a negation so that a size that is not a number is refused as well.
    if (columns_ <= 0 || rows_ <= 0 || !(mapSize_.width > 0 && mapSize_.height > 0)) {
        log("tile_map has no cells: %d x %d", columns_, rows_);
        return this;
    }
    // If the string is too short, its missing cells count as blocked, because isCellBlocked
    // compares with blocked_.size().
    for (const char cell : textOf(tileMap, "tile_map")) blocked_.push_back(cell == '0');
    return this;
}

ZVCollisionDetect* ZVCollisionDetect::initWithTMXFile(const std::string& path, float scale) {
    log("loading tmx file: %s", path.c_str());
    TiledMap* map = TiledMap::load(path);
    const TiledMap::Layer* layer = map ? map->layer("layer") : nullptr;
    if (!layer || !(map->getTileSize().width * scale > 0 && map->getTileSize().height * scale > 0)) {
        log("missing or damaged: %s", path.c_str());
        return this;
    }
    // Kept only after the checks, so a damaged map leaves no half-filled state behind.
    tiledMap_ = map;
    map->setScale(scale);
    columns_ = int(map->getMapSize().width);
    rows_ = int(map->getMapSize().height);
    tileSize_ = {map->getTileSize().width * scale, map->getTileSize().height * scale};
    mapSize_ = {float(columns_) * tileSize_.width, float(rows_) * tileSize_.height};
    for (int row = 0; row < rows_; ++row)
        for (int column = 0; column < columns_; ++column) {
            const int tile = layer->tile(column, row);
            // Tile 0 means an empty cell: it is free and has no properties to look up.
            blocked_.push_back(tile != 0 && numOf(map->properties(tile), "collidable") == 1);
        }
    return this;
}

void ZVCollisionDetect::addNpc(const std::string& name, const Point& at) {
    // Takes effect only after initWithTMXFile has succeeded; earlier calls are ignored. The same
    // name again replaces the position.
    if (tiledMap_) npcs_[name] = at;
}

bool ZVCollisionDetect::collisionCheck(const Point& point) const {
    if (blocked_.empty()) return true;
    // Callers pass scaled points, but the tile string's grid is laid over the unscaled map.
    if (!tiledMap_) return isCellBlocked(point * (1 / contentScaleFactor()));
    if (isBeforeNpcs(point)) return false;
    // Rounding down sends x = -1 to column -1, which is outside; cutting off the fraction would
    // make it column 0.
    const float column = std::floor(point.x / tileSize_.width);
    const float row = std::floor((mapSize_.height - point.y) / tileSize_.height);
    const bool isInside = column >= 0 && column < float(columns_) && row >= 0 && row < float(rows_);
    return !isInside || blocked_[std::size_t(row) * columns_ + std::size_t(column)];
}

// A column past the edge reads on in the next row: the scene files count on nothing else.
bool ZVCollisionDetect::isCellBlocked(const Point& point) const {
    const float width = mapSize_.width / float(columns_), height = mapSize_.height / float(rows_);
    const float belowSky = mapSize_.height - point.y - float(skyRows_) * height;
    // On a 1000 x 600 map of 10 x 6 cells with 2 sky rows, the point (250, 150) is 250 below the
    // sky, so its cell is 10 * 2 + 2 = 22.
    const double cell = double(columns_) * std::trunc(belowSky / height) + std::trunc(point.x / width);
    // belowSky needs its own test: a small negative value would be cut to row 0.
    const bool isInside = belowSky >= 0 && cell >= 0 && cell < double(blocked_.size());
    return !isInside || blocked_[std::size_t(cell)];
}

// Lower than the higher of the next NPCs on the left and on the right.
bool ZVCollisionDetect::isBeforeNpcs(const Point& point) const {
    // These stand in where a side has no NPC, and their height of 0 leaves the decision to the
    // other side. With NPCs at heights 200 and 120, a point at 150 is in front.
    Point left(0, 0), right(farRight, 0);
    for (const auto& [name, npc] : npcs_) {
        if (npc.x < point.x && npc.x > left.x) left = npc;
        if (npc.x > point.x && npc.x < right.x) right = npc;
    }
    return point.y < std::max(left.y, right.y);
}

Point ZVCollisionDetect::centreOf(int column, int row) const {
    // With 10 rows of height 64, row 0 has its centre at 9.5 * 64 = 608.
    return {(float(column) + 0.5f) * tileSize_.width, (float(rows_ - row) - 0.5f) * tileSize_.height};
}

WalkPath ZVCollisionDetect::roadDetectWithStartPosition(const Point& start, const Point& end) const {
    const float scale = contentScaleFactor();
    const Point way = end - start;
    const float steps = std::min(std::abs(way.x), std::abs(way.y)) * scale / roadStep;
    // A way of (200, 50) at scale 1 has 50 / 5 = 10 steps of (20, 5). If one side is zero, the
    // whole way is one step, which avoids a division by zero.
    const Point step = steps > 0 ? Point(way.x / steps, way.y / steps) : way;

    Point reached = start;
    for (int i = 1; i < roadSteps && !hasPassed(reached + step, end, way); ++i) {
        // The walk ends at the last free point, one step before the obstacle.
        if (collisionCheck((reached + step) * scale)) return {reached};
        reached = reached + step;
    }
    return {collisionCheck(end * scale) ? reached : end};
}

Point ZVCollisionDetect::PopCGPointFromArray(const WalkPath& path, int index) {
    return itemAt(path, index);
}

}  // namespace Zelvan
