// A tiled map file as data: which tile lies where and what is known of it. Never drawn.
#pragma once

#include "engine/geometry/Size.h"
#include "engine/objects/Object.h"
#include "engine/objects/Ref.h"

#include <map>
#include <string>
#include <vector>

namespace engine {

class Dictionary;

class TiledMap : public Object {
public:
    class Layer {
    public:
        // Row 0 is on top; 0 = no tile, or outside.
        int tile(int column, int row) const;

    private:
        friend class TiledMap;
        std::string name_;
        int columns_ = 0, rows_ = 0;
        std::vector<unsigned> tiles_;
    };

    TiledMap() = default;  // empty
    ~TiledMap() override;
    static TiledMap* load(const std::string& path);  // autoreleased; null when missing or damaged

    void setScale(float scale) { scale_ = scale; }
    float getScale() const { return scale_; }
    Size getMapSize() const { return mapSize_; }  // in tiles
    Size getTileSize() const { return tileSize_; }
    const Layer* layer(const std::string& name) const;                  // or null
    Dictionary* properties(int tile) const;                             // texts; null for a tile without
    const std::vector<std::string>& images() const { return images_; }  // as the file names them

private:
    struct Reader;

    float scale_ = 1;
    Size mapSize_, tileSize_;
    std::vector<Layer> layers_;
    std::map<int, Ref<Dictionary>> properties_;
    std::vector<std::string> images_;
};

}  // namespace engine
