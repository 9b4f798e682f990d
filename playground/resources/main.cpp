// Makes the game's data files from the texts in a folder: a property list from each table (JSON), a database from each
// list of statements (SQL). Shaders are taken as they are.
#include "core/Files.h"

#include <nlohmann/json.hpp>
#include <sqlite3.h>

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <memory>
#include <stdexcept>

namespace fs = std::filesystem;
using Json = nlohmann::ordered_json;  // the game may rely on a table's order

namespace {
constexpr char usage[] = "resources FROM TO\n";

std::string escaped(const std::string& text) {
    std::string safe;
    // Only these two would be read as markup inside an element: "a<b & c" becomes "a&lt;b &amp;
    // c".
    for (const char letter : text)
        safe += letter == '<' ? "&lt;" : letter == '&' ? "&amp;" : std::string(1, letter);
    return safe;
}

// Goes down through objects and lists. Whatever else isn't a text is written out as one, so {"a":
// [1, true]} gives a dict whose key a has an array of the strings 1 and true.
std::string propertyOf(const Json& value) {
    std::string inside;
    if (value.is_object()) {
        for (const auto& [name, member] : value.items()) inside += "<key>" + escaped(name) + "</key>" + propertyOf(member);
        return "<dict>" + inside + "</dict>\n";
    }
    if (value.is_array()) {
        for (const Json& item : value) inside += propertyOf(item);
        return "<array>" + inside + "</array>\n";
    }
    return "<string>" + escaped(value.is_string() ? value.get<std::string>() : value.dump()) + "</string>";
}

std::string contentsOf(const fs::path& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::runtime_error("can't be read");
    return {std::istreambuf_iterator<char>(file), {}};
}

void makeTable(const fs::path& from, const fs::path& to) {
    // The last two arguments make a syntax error throw and let the tables contain comments.
    const Json table = Json::parse(contentsOf(from), nullptr, true, true);
    if (!Zelvan::writeAtomically(to, "<plist version=\"1.0\">" + propertyOf(table) + "</plist>\n"))
        throw std::runtime_error("can't write " + to.string());
}

void makeDatabase(const fs::path& from, const fs::path& to) {
    fs::create_directories(to.parent_path());
    // Starts from nothing, as creating a table that an earlier run left behind would fail.
    fs::remove(to);
    sqlite3* opened = nullptr;
    sqlite3_open(to.c_str(), &opened);
    // Closes the database on both ways out. The message below is copied into the exception before
    // that happens.
    const std::unique_ptr<sqlite3, int (*)(sqlite3*)> database(opened, sqlite3_close);
    if (sqlite3_exec(opened, contentsOf(from).c_str(), nullptr, nullptr, nullptr) != SQLITE_OK)
        throw std::runtime_error(sqlite3_errmsg(opened));
}
}  // namespace

int main(int count, char** arguments) {
    if (count != 3) {
        std::fputs(usage, stderr);
        return 2;
    }
    for (const auto& entry : fs::recursive_directory_iterator(arguments[1])) {
        const fs::path& file = entry.path();
        // Keeps the subfolders: FROM/a/b.json becomes TO/a/b.plist.
        fs::path made = arguments[2] / file.lexically_relative(arguments[1]);
        try {
            // Folders and files with other endings match no branch and are passed over.
            if (file.extension() == ".json") makeTable(file, made.replace_extension(".plist"));
            else if (file.extension() == ".sql") makeDatabase(file, made.replace_extension(".sqlite"));
            else if (file.extension() == ".glsl") fs::copy_file(file, made, fs::copy_options::overwrite_existing);
        } catch (const std::exception& error) {
            std::fprintf(stderr, "%s: %s\n", file.c_str(), error.what());
            // The first failure ends the run with 1; what was made before it stays. Wrong
            // arguments give 2.
            return 1;
        }
    }
}
