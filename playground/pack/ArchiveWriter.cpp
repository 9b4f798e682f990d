#include "playground/pack/ArchiveWriter.h"

#include "core/ZVMD5.h"

using namespace Zelvan;

ArchiveEntry& ArchiveWriter::add(std::string_view name, std::string_view bytes) {
    return entries_.emplace_back(ArchiveEntry{ZVMD5(name).digest(), ZVMD5(bytes).digest(), 0,
                                              static_cast<std::uint32_t>(bytes.size()), version_});
}

void ArchiveWriter::pack(std::string_view name, std::string_view bytes) {
    add(name, bytes).offset = static_cast<std::int32_t>(sizeof(std::uint32_t) + data_.size());
    data_ += bytes;
}

std::string ArchiveWriter::list(std::string_view name, std::string_view bytes) {
    return contentName(name, digestText(add(name, bytes).content));
}

std::string ArchiveWriter::archive() const {
    const auto count = static_cast<std::uint32_t>(entries_.size());
    std::string archive(reinterpret_cast<const char*>(&count), sizeof count);
    for (ArchiveEntry entry : entries_) {
        // The bytes come after all entries.
        if (entry.isPacked()) entry.offset += static_cast<std::int32_t>(count * sizeof entry);
        archive.append(reinterpret_cast<const char*>(&entry), sizeof entry);
    }
    return archive + data_;
}
