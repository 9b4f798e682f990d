// What the resource archives hold, found by the names under which the game asks for it.
#pragma once

#include "core/ZVMD5.h"

#include <cstdint>
#include <cstring>
#include <string>
#include <string_view>
#include <unordered_map>

namespace Zelvan {

// Under which a file stands in the cache folder and on the download server: its MD5 and its name from the first "." on.
std::string contentName(std::string_view name, const std::string& md5);
// Such names, and what looks like them ("1001.png", "face.png"), are never looked up in the index.
bool isContentName(std::string_view name);

// As it stands in an archive, little-endian like all our machines.
struct ArchiveEntry {
    Digest name;
    Digest content;
    std::int32_t offset;  // from the start of the archive; 0: in none, the file comes from the download server
    std::uint32_t size;
    std::int32_t version;  // of the archive that holds the bytes

    bool isPacked() const { return offset > 0; }
};
static_assert(sizeof(ArchiveEntry) == 44);

class ArchiveIndex {
public:
    // Takes the whole entries among these bytes. Of two with one name the greater version stays, or else the first.
    void add(std::string_view entries);
    const ArchiveEntry* find(std::string_view name) const;  // null when not listed
    std::size_t count() const { return entries_.size(); }

private:
    // A digest is as good a hash as any.
    struct FirstBytes {
        std::size_t operator()(const Digest& digest) const {
            std::size_t hash;
            std::memcpy(&hash, digest.data(), sizeof hash);
            return hash;
        }
    };
    std::unordered_map<Digest, ArchiveEntry, FirstBytes> entries_;
};

}  // namespace Zelvan
