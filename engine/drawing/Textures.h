// Textures by key. Purging drops only the cache's own references.
#pragma once

#include <string>

namespace engine {

class Image;
class Texture;

class Textures {
public:
    static Texture* add(const std::string& path);  // null when the picture can't be read
    // Of a sheet, whose frames know their places: a picture that is still on a server comes later.
    static Texture* addSheet(const std::string& path, const std::string& key);
    static Texture* add(Image* image, const std::string& key);  // a key that exists already keeps its texture
    static Texture* get(const std::string& key);
    static void remove(const std::string& key);
    static void removeUnused();
    static void purge();
    static void reloadAll();
    static void report();  // to the log

private:
    static Texture* load(const std::string& path, const std::string& key, bool mayComeLater);
};

}  // namespace engine
