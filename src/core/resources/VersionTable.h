// Which archives belong to the installed game: "version.json" in the cache folder, written by the updater.
#pragma once

#include <optional>
#include <string>
#include <vector>

namespace Zelvan {

struct VersionTable {
    struct Row {
        std::string file;
        int version;
    };
    Row base;
    std::vector<Row> patches;  // in the order in which they are opened

    // Nothing when the text has another shape or names a file outside the cache folder.
    static std::optional<VersionTable> parse(const std::string& json);
};

}  // namespace Zelvan
