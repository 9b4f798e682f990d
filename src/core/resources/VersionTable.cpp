/*
 * Turns the updater's JSON into the archives to open: a base row, then the patches in their
 * written order. One row with an unfit name or a version that isn't an integer rejects the whole
 * table.
 */
#include "core/resources/VersionTable.h"

#include "core/Files.h"
#include "engine/files/JsonValue.h"

namespace Zelvan {

using engine::JsonValue;

namespace {
std::optional<VersionTable::Row> readRow(const JsonValue& row) {
    const std::string& file = row["name"].textValue();
    if (!staysInFolder(file) || row["version"].kind() != JsonValue::integer) return std::nullopt;
    return VersionTable::Row{file, static_cast<int>(row["version"].integerValue())};
}
}  // namespace

std::optional<VersionTable> VersionTable::parse(const std::string& json) {
    const JsonValue root = JsonValue::parse(json);
    const JsonValue& archives = root["patch"];
    const auto base = readRow(archives["base"]);
    const JsonValue& patches = archives["patch"];
    // A null list of patches counts as no patches; a list of another kind, such as a string,
    // rejects the table.
    if (!base || (patches.kind() != JsonValue::array && patches.kind() != JsonValue::null)) return std::nullopt;

    VersionTable table{*base, {}};
    for (const JsonValue& patch : patches.items()) {
        const auto row = readRow(patch);
        if (!row) return std::nullopt;
        table.patches.push_back(*row);
    }
    return table;
}

}  // namespace Zelvan
