#include "playground/convert/StuntFiles.h"

using Json = nlohmann::ordered_json;

namespace {
// The sheets are 90 square, with the ground at 79, and shown at twice the size.
Json effectOf(const std::string& sheetFile) {
    return {{"actionplist", sheetFile}, {"face", 1}, {"scale", 2}, {"x", -90}, {"y", -158}};
}
}  // namespace

std::map<std::string, Json> stuntFilesOf(const Json& table) {
    std::map<std::string, Json> files;
    for (const auto& [id, row] : table.items()) {
        Json& stunt = files[row.at("plist").get<std::string>() + ".plist"];
        Json& toFetch = files["skill_" + id + ".plist"] = Json::object();
        stunt = {{"name", row.at("name")}, {"des", row.value("des", "")}};
        for (const char* part : {"attack", "target", "dot"}) {
            if (!row.contains(part)) continue;
            const std::string sheetFile = row[part].get<std::string>() + ".plist";
            stunt["effect"][part] = effectOf(sheetFile);
            toFetch[sheetFile] = Json::object();
        }
    }
    return files;
}
