// Makes the game's data files from the texts of all features: a property list from each table (JSON), a database from
// each list of statements (SQL), a recording from each pair of teams (.battle). Other files stay as they are. Features
// that have a table or a database of the same name each add their rows to it.
#include "Wire.h"
#include "core/Files.h"
#include "playground/Contents.h"
#include "playground/convert/PropertyListText.h"
#include "playground/convert/StuntFiles.h"
#include "playground/server/BattleReport.h"

#include <sqlite3.h>
#include <nlohmann/json.hpp>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <map>
#include <memory>
#include <vector>

namespace fs = std::filesystem;
using Json = nlohmann::ordered_json;  // the game may rely on a table's order
using Paths = std::vector<fs::path>;

namespace {
constexpr char usage[] = "data_files FROM TO\n";

Json joinedTable(const Paths& texts) {
    Json table = Json::object();
    for (const fs::path& text : texts) table.merge_patch(Json::parse(contentsOf(text), nullptr, true, true));
    return table;
}

void save(const std::string& text, const fs::path& to) {
    if (!Zelvan::writeAtomically(to, text)) throw std::runtime_error("can't write " + to.string());
}

void makeDatabase(const Paths& texts, const fs::path& to) {
    fs::create_directories(to.parent_path());
    fs::remove(to);
    sqlite3* opened = nullptr;
    sqlite3_open(to.c_str(), &opened);
    const std::unique_ptr<sqlite3, int (*)(sqlite3*)> database(opened, sqlite3_close);
    std::string statements = "pragma synchronous = off;";
    for (const fs::path& text : texts) statements += "\n" + contentsOf(text);
    if (sqlite3_exec(opened, statements.c_str(), nullptr, nullptr, nullptr) != SQLITE_OK)
        throw std::runtime_error(sqlite3_errmsg(opened));
}

std::string recordingOf(const fs::path& text) {
    using nlohmann::json;
    const json written = json::parse(contentsOf(text), nullptr, true, true);
    const json report = server::battleReport(server::teamFrom(written.at("left")),
                                             server::teamFrom(written.at("right")), written.at("seed"));
    const json result = {{"war_result", json::array({{{"class_war_result", report}}})}};
    return messages::Wire(MESSAGES).reply("mission.fight_monster", {{"fight_monster_result", result}}).body;
}

void make(const Paths& texts, fs::path to) {
    if (to.filename() == "map_绝技.json")
        for (const auto& [name, file] : stuntFilesOf(joinedTable(texts)))
            save(propertyListOf(file), to.parent_path() / name);
    if (to.extension() == ".json") return save(propertyListOf(joinedTable(texts)), to.replace_extension(".plist"));
    if (to.extension() == ".jsonc") return save(joinedTable(texts).dump(), to.replace_extension(".json"));
    if (to.extension() == ".sql") return makeDatabase(texts, to.replace_extension(".sqlite"));
    if (texts.size() > 1) throw std::runtime_error("several features have this file");
    if (to.extension() == ".battle") return save(recordingOf(texts.front()), to.replace_extension(".bin"));
    fs::create_directories(to.parent_path());
    fs::copy_file(texts.front(), to, fs::copy_options::overwrite_existing);
}

// "common" first: it creates the tables that the others fill.
Paths ownersIn(const fs::path& folder) {
    Paths owners{fs::directory_iterator(folder), {}};
    std::ranges::sort(owners, {}, [](const fs::path& owner) { return std::pair(owner.filename() != "common", owner); });
    return owners;
}
}  // namespace

int main(int count, char** arguments) {
    if (count != 3) {
        std::fputs(usage, stderr);
        return 2;
    }
    std::map<fs::path, Paths> textsOf;
    for (const fs::path& owner : ownersIn(arguments[1]))
        for (const auto& entry : fs::recursive_directory_iterator(owner))
            if (entry.is_regular_file() && entry.path().parent_path() != owner)  // there lie the picture lists
                textsOf[entry.path().lexically_relative(owner)].push_back(entry.path());

    for (const auto& [name, texts] : textsOf) {
        try {
            make(texts, arguments[2] / name);
        } catch (const std::exception& error) {
            std::fprintf(stderr, "%s: %s\n", name.c_str(), error.what());
            return 1;
        }
    }
}
