/*
 * Loads a tiled map from XML into plain data and answers questions about it. The reader checks the
 * sizes first, then collects the images and properties of the tile sets, then decodes each layer
 * from a number list or from base64, packed with zlib or not. One bad layer refuses the whole map.
 * A layer that was accepted holds exactly columns * rows tiles, and the look-up by column and row
 * relies on that.
 */
#include "engine/files/TiledMap.h"

#include "engine/files/Files.h"
#include "engine/objects/Dictionary.h"
#include "engine/objects/String.h"
#include "engine/platform/Log.h"

#include <zlib.h>
#include <pugixml.hpp>

#include <charconv>
#include <string_view>

namespace engine {

namespace {
// Keeps a layer to 4096 * 4096 = 16777216 tiles, or 64 MiB at four bytes each, so the products of
// sizes below can't overflow.
constexpr int largestSide = 4096;
constexpr unsigned turnedBits = 0xE0000000;  // how the tile is flipped, beside its number

bool isSide(int tiles) {
    return tiles > 0 && tiles <= largestSide;
}

bool readNumberList(std::string_view text, std::size_t wanted, std::vector<unsigned>& tiles) {
    while (true) {
        const std::size_t start = text.find_first_not_of(", \t\r\n");
        if (start == text.npos) return tiles.size() == wanted;
        text.remove_prefix(start);
        unsigned tile = 0;
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), tile);
        // One number too many fails before it is stored, so a long text can't grow the vector past
        // wanted. A minus sign or a number too big for unsigned fails as well.
        if (error != std::errc() || tiles.size() == wanted) return false;
        tiles.push_back(tile);
        text.remove_prefix(std::size_t(end - text.data()));
    }
}

int sixBits(char c) {
    constexpr std::string_view digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
    const std::size_t value = digits.find(c);
    return value == digits.npos ? -1 : int(value);
}

std::string fromBase64(std::string_view text) {
    std::string bytes;
    unsigned collected = 0;
    int bits = 0;
    for (char c : text) {
        const int value = sixBits(c);
        if (value < 0) continue;  // blanks and the closing "="
        // Bits already written out are pushed off the top. "AQAA" has the values 0, 16, 0, 0:
        // after the second, 12 bits are there and the upper 8 give byte 1; the other two give 0
        // and 0.
        collected = collected << 6 | unsigned(value);
        bits += 6;
        if (bits < 8) continue;
        bits -= 8;
        bytes.push_back(static_cast<char>(collected >> bits & 0xFF));
    }
    return bytes;
}

// Four bytes a tile, the lowest first.
bool readPacked(const std::string& bytes, std::size_t wanted, std::vector<unsigned>& tiles) {
    if (bytes.size() != wanted * 4) return false;
    for (std::size_t i = 0; i < bytes.size(); i += 4) {
        // Without the cast to unsigned char a byte from 0x80 up could turn negative and fill the
        // higher bits. The bytes 05 00 00 80 give 0x80000005.
        const auto byte = [&](std::size_t at) { return unsigned(static_cast<unsigned char>(bytes[i + at])); };
        tiles.push_back(byte(0) | byte(1) << 8 | byte(2) << 16 | byte(3) << 24);
    }
    return true;
}

bool inflate(std::string& bytes, std::size_t wanted) {
    // Checked before the memory is taken: a full layer of 67108864 bytes must come from at least
    // 61008 packed ones.
    if (wanted / 1100 > bytes.size()) return false;  // deflate shrinks to a thousandth at best
    std::string whole(wanted, '\0');
    uLongf length = wanted;
    // Fails when the data would need more than length, and sets length to what was written. A
    // shorter result passes here and is refused by its size in readPacked().
    const int result = uncompress(reinterpret_cast<Bytef*>(whole.data()), &length,
                                  reinterpret_cast<const Bytef*>(bytes.data()), bytes.size());
    whole.resize(length);
    bytes.swap(whole);
    return result == Z_OK;
}

bool readTiles(const pugi::xml_node& data, std::size_t wanted, std::vector<unsigned>& tiles) {
    const std::string_view encoding = data.attribute("encoding").value();
    const std::string_view compression = data.attribute("compression").value();
    if (encoding == "csv") return readNumberList(data.text().get(), wanted, tiles);
    if (encoding != "base64") return false;
    std::string bytes = fromBase64(data.text().get());
    if (compression == "zlib" && !inflate(bytes, wanted * 4)) return false;
    // Any other compression is refused here, its bytes still packed.
    return (compression.empty() || compression == "zlib") && readPacked(bytes, wanted, tiles);
}
}  // namespace

struct TiledMap::Reader {
    TiledMap& map;

    bool read(const pugi::xml_node& root) {
        const int columns = root.attribute("width").as_int(), rows = root.attribute("height").as_int();
        if (!isSide(columns) || !isSide(rows)) return false;
        map.mapSize_ = Size(float(columns), float(rows));
        map.tileSize_ = Size(root.attribute("tilewidth").as_float(), root.attribute("tileheight").as_float());
        // Written as a negation so that NaN is refused too.
        if (!(map.tileSize_.width > 0 && map.tileSize_.height > 0)) return false;  // callers divide by it
        for (const pugi::xml_node& set : root.children("tileset")) readTileSet(set);
        for (const pugi::xml_node& layer : root.children("layer"))
            if (!readLayer(layer)) return false;
        return true;
    }

    void readTileSet(const pugi::xml_node& set) {
        const unsigned first = set.attribute("firstgid").as_uint();
        for (const pugi::xml_node& image : set.children("image"))
            map.images_.push_back(image.attribute("source").value());
        for (const pugi::xml_node& tile : set.children("tile")) {
            const auto known = make<Dictionary>();
            for (const pugi::xml_node& property : tile.child("properties").children("property"))
                known->set(make<String>(property.attribute("value").value()).get(), property.attribute("name").value());
            // Ids count from 0 within their set, the map's numbers run on from firstgid: with
            // firstgid 101, id 4 is tile 105.
            if (known->count()) map.properties_[int(first + tile.attribute("id").as_uint())] = known;
        }
    }

    bool readLayer(const pugi::xml_node& node) {
        Layer layer;
        layer.name_ = node.attribute("name").value();
        layer.columns_ = node.attribute("width").as_int();
        layer.rows_ = node.attribute("height").as_int();
        if (!isSide(layer.columns_) || !isSide(layer.rows_)) return false;
        if (!readTiles(node.child("data"), std::size_t(layer.columns_) * std::size_t(layer.rows_), layer.tiles_))
            return false;
        map.layers_.push_back(std::move(layer));
        return true;
    }
};

int TiledMap::Layer::tile(int column, int row) const {
    if (column < 0 || row < 0 || column >= columns_ || row >= rows_) return 0;
    // In a layer 10 columns wide, column 3 of row 2 is entry 23. Without the flip bits 0x80000005
    // becomes 5, a number that properties() can look up.
    return int(tiles_[std::size_t(row) * std::size_t(columns_) + std::size_t(column)] & ~turnedBits);
}

// Defined here because the header only declares Dictionary, and destroying properties_ lets go of
// its Refs.
TiledMap::~TiledMap() = default;

TiledMap* TiledMap::load(const std::string& path) {
    std::string bytes;
    if (!Files::read(path, bytes)) return nullptr;
    pugi::xml_document file;
    const auto map = make<TiledMap>();
    // A file without a map element gives an empty node, whose width of 0 is refused by read().
    if (file.load_buffer(bytes.data(), bytes.size()) && Reader{*map}.read(file.child("map"))) {
        map->retain();
        return autoreleased(map.get());
    }
    log("%s is no tiled map, or damaged.", path.c_str());
    return nullptr;
}

// The first layer of that name wins. The pointer leads into the map and is good only as long as
// the map lives.
const TiledMap::Layer* TiledMap::layer(const std::string& name) const {
    for (const Layer& layer : layers_)
        if (layer.name_ == name) return &layer;
    return nullptr;
}

Dictionary* TiledMap::properties(int tile) const {
    const auto found = properties_.find(tile);
    return found == properties_.end() ? nullptr : found->second.get();
}

}  // namespace engine
