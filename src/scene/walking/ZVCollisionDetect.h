// Where a figure may stand: by the tile string of a scene file, or by a tiled map. A damaged one is blocked all over.
#pragma once

#include "engine/geometry/Rect.h"
#include "engine/objects/Ref.h"
#include "scene/walking/WalkPath.h"

#include <map>
#include <string>
#include <vector>

namespace engine {
class Dictionary;
class TiledMap;
}  // namespace engine

namespace Zelvan {

class ZVCollisionDetect : public Object {
public:
    ZVCollisionDetect();
    ~ZVCollisionDetect() override;

    // "wCount" x "hCount" cells over the map. The upper "yStart" rows are blocked; "tile_map" has a character for each
    // cell below them, '0' for a blocked one.
    ZVCollisionDetect* initWithFlashTileMap(Dictionary* tileMap, const Rect& map);
    // Tiles of the layer "layer" with the property "collidable" = 1 are blocked.
    ZVCollisionDetect* initWithTMXFile(const std::string& path, float scale);
    // On a tiled map the ground in front of NPCs is always free.
    void addNpc(const std::string& name, const Point& at);

    bool collisionCheck(const Point& point) const;  // true: blocked
    // One point: how far a straight walk gets. Who stands on a blocked cell may leave it.
    WalkPath roadDetectWithStartPosition(const Point& start, const Point& end) const;

    TiledMap* getTiledmap() const { return tiledMap_.get(); }  // null for a tile string
    Size getTilesize() const { return tileSize_; }
    // Of a tiled map; row 0 is on top.
    Point centreOf(int column, int row) const;
    bool isTileBlocked(int column, int row) const {
        if (column < 0 || column >= columns_ || row < 0 || row >= rows_) return true;
        return blocked_[std::size_t(row) * columns_ + column] && !isBeforeNpcs(centreOf(column, row));
    }

    // Unused.
    Size getFlashTileMapSize() const { return tiledMap_ ? Size() : Size(float(columns_), float(rows_)); }
    static WalkPath PushCGPointInArray(const Point& point) { return {point}; }
    static Point PopCGPointFromArray(const WalkPath& path, int index);  // 0, 0 outside

private:
    bool isCellBlocked(const Point& point) const;
    bool isBeforeNpcs(const Point& point) const;

    int columns_ = 0, rows_ = 0, skyRows_ = 0;
    std::vector<char> blocked_;  // row by row, from below the sky
    Size mapSize_, tileSize_;
    Ref<TiledMap> tiledMap_;
    std::map<std::string, Point> npcs_;
};

}  // namespace Zelvan
