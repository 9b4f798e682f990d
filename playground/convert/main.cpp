// Makes the game's data files from the texts in a folder: a property list from each table (JSON), a database from each
// list of statements (SQL). Other files stay as they are.
#include "core/Files.h"
#include "playground/Contents.h"
#include "playground/convert/PropertyListText.h"

#include <sqlite3.h>
#include <nlohmann/json.hpp>

#include <cstdio>
#include <filesystem>
#include <memory>

namespace fs = std::filesystem;
using Json = nlohmann::ordered_json;  // the game may rely on a table's order

namespace {
constexpr char usage[] = "data_files FROM TO\n";

void makeTable(const fs::path& from, const fs::path& to) {
    const Json table = Json::parse(contentsOf(from), nullptr, true, true);
    if (!Zelvan::writeAtomically(to, propertyListOf(table))) throw std::runtime_error("can't write " + to.string());
}

void makeDatabase(const fs::path& from, const fs::path& to) {
    fs::create_directories(to.parent_path());
    fs::remove(to);
    sqlite3* opened = nullptr;
    sqlite3_open(to.c_str(), &opened);
    const std::unique_ptr<sqlite3, int (*)(sqlite3*)> database(opened, sqlite3_close);
    if (sqlite3_exec(opened, contentsOf(from).c_str(), nullptr, nullptr, nullptr) != SQLITE_OK)
        throw std::runtime_error(sqlite3_errmsg(opened));
}

void make(const fs::path& from, fs::path to) {
    if (from.extension() == ".json") return makeTable(from, to.replace_extension(".plist"));
    if (from.extension() == ".sql") return makeDatabase(from, to.replace_extension(".sqlite"));
    fs::create_directories(to.parent_path());
    fs::copy_file(from, to, fs::copy_options::overwrite_existing);
}
}  // namespace

int main(int count, char** arguments) {
    if (count != 3) {
        std::fputs(usage, stderr);
        return 2;
    }
    for (const auto& entry : fs::recursive_directory_iterator(arguments[1])) {
        if (!entry.is_regular_file()) continue;
        const fs::path& file = entry.path();
        try {
            make(file, arguments[2] / file.lexically_relative(arguments[1]));
        } catch (const std::exception& error) {
            std::fprintf(stderr, "%s: %s\n", file.c_str(), error.what());
            return 1;
        }
    }
}
