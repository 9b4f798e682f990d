/*
 * Holds one reference to a texture per key, on the main thread. add() with a path and addSheet()
 * both end in load(), which prefers a known key and otherwise starts reading the file. The
 * pointers returned are the cache's: whoever needs a texture beyond remove() or purge() must hold
 * it.
 */
#include "engine/drawing/Textures.h"

#include "engine/drawing/Image.h"
#include "engine/drawing/Texture.h"
#include "engine/platform/Log.h"
#include "engine/platform/MainThread.h"

#include <cassert>
#include <unordered_map>

namespace engine {

namespace {
using Cache = std::unordered_map<std::string, Ref<Texture>>;

Cache& cache() {
    assert(MainThread::isCurrent());
    static Cache all;
    return all;
}
}  // namespace

Texture* Textures::add(const std::string& path) {
    return load(path, path, false);
}

Texture* Textures::addSheet(const std::string& path, const std::string& key) {
    return load(path, key, true);
}

Texture* Textures::load(const std::string& path, const std::string& key, bool mayComeLater) {
    // A known key wins, and the path isn't looked at.
    if (Texture* known = get(key)) return known;
    const auto texture = make<Texture>(nullptr);
    // Cached only if loading could start, so after a failure the next call tries again.
    return texture->load(path, mayComeLater) ? (cache()[key] = texture).get() : nullptr;
}

Texture* Textures::add(Image* image, const std::string& key) {
    if (!image) return nullptr;
    // This makes an empty place for a new key, which the next line fills at once.
    Ref<Texture>& place = cache()[key];
    if (!place) place = make<Texture>(image);
    return place.get();
}

Texture* Textures::get(const std::string& key) {
    const auto found = cache().find(key);
    return found == cache().end() ? nullptr : found->second.get();
}

void Textures::remove(const std::string& key) {
    cache().erase(key);
}

void Textures::removeUnused() {
    // One reference is the cache's own; sprite frames count as users too.
    std::erase_if(cache(), [](const auto& entry) { return entry.second->references() == 1; });
}

void Textures::purge() {
    cache().clear();
}

void Textures::reloadAll() {
    Texture::reloadAll();
}

void Textures::report() {
    long long bytes = 0;
    for (const auto& [key, texture] : cache()) {
        const Size size = texture->getSize();
        // Four bytes per pixel: 512 x 256 counts as 524288 bytes, or 512 KB, whether or not it has
        // been uploaded.
        bytes += static_cast<long long>(size.width * size.height) * 4;
        log("%s: %.0f x %.0f, held %d times", key.c_str(), size.width, size.height, texture->references());
    }
    log("%zu textures, %lld KB", cache().size(), bytes / 1024);
}

}  // namespace engine
