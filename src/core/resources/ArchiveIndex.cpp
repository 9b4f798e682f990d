/*
 * Merges the entry tables of archives into one map keyed by the MD5 of a file's name, and builds
 * and recognises the names that files have by content.
 */
#include "core/resources/ArchiveIndex.h"

#include <algorithm>

namespace Zelvan {

std::string contentName(std::string_view name, const std::string& md5) {
    // Everything from the first "." stays, so "map.tar.gz" becomes the MD5 and ".tar.gz"; without
    // a "." only the MD5 is left.
    return md5 + std::string(name.substr(std::min(name.find('.'), name.size())));
}

bool isContentName(std::string_view name) {
    // Without a "/" rfind gives npos, and adding 1 makes that 0: nothing is cut off.
    name.remove_prefix(name.rfind('/') + 1);
    name = name.substr(0, name.find('.'));
    return !name.empty() && name.find_first_not_of("0123456789abcdefABCDEF") == name.npos;
}

void ArchiveIndex::add(std::string_view entries) {
    entries_.reserve(entries_.size() + entries.size() / sizeof(ArchiveEntry));
    for (; entries.size() >= sizeof(ArchiveEntry); entries.remove_prefix(sizeof(ArchiveEntry))) {
        ArchiveEntry entry;
        // Copied, because the bytes need not be aligned for an entry.
        std::memcpy(&entry, entries.data(), sizeof entry);
        const auto [known, isNew] = entries_.try_emplace(entry.name, entry);
        if (!isNew && known->second.version < entry.version) known->second = entry;
    }
}

const ArchiveEntry* ArchiveIndex::find(std::string_view name) const {
    const auto found = entries_.find(ZVMD5(name).digest());
    return found == entries_.end() ? nullptr : &found->second;
}

}  // namespace Zelvan
