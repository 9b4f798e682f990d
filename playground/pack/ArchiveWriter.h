// Builds a resource archive in memory, as the game reads it: the number of entries, the entries, the packed bytes.
#pragma once

#include "core/resources/ArchiveIndex.h"

#include <string>
#include <string_view>
#include <vector>

class ArchiveWriter {
public:
    explicit ArchiveWriter(int version) : version_(version) {}

    void pack(std::string_view name, std::string_view bytes);
    // Only listed: the game fetches it from the download server, under the content name returned here.
    std::string list(std::string_view name, std::string_view bytes);

    std::string archive() const;

private:
    Zelvan::ArchiveEntry& add(std::string_view name, std::string_view bytes);

    const int version_;
    std::vector<Zelvan::ArchiveEntry> entries_;
    std::string data_;
};
