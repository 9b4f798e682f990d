/*
 * Joins the JSON files or SQL scripts that share a name anywhere under RESOURCES, and keeps the
 * result as long as the process lives. table merges JSON into one object, while rows queries an
 * in-memory SQLite database filled by the scripts; tableRow and rowOf pick single records from
 * these. One lock guards all that is kept.
 */
#include "playground/server/Tables.h"

#include "playground/Contents.h"

#include <sqlite3.h>

#include <algorithm>
#include <map>
#include <memory>
#include <mutex>

namespace server {

namespace {
namespace fs = std::filesystem;
using Database = std::unique_ptr<sqlite3, int (*)(sqlite3*)>;

// Recursive because rowOf holds it while calling rows, which takes it again.
std::recursive_mutex lock;  // several stand-ins may live in one process

// "common" first: it creates the tables that the others fill.
std::vector<fs::path> filesCalled(const std::string& name) {
    std::vector<fs::path> files;
    for (const fs::path& path : fs::recursive_directory_iterator(RESOURCES))
        if (path.filename() == name) files.push_back(path);
    // False sorts before true, which puts "common" in front. The rest go by path, since a
    // directory is listed in no certain order and the order decides which file wins in table.
    std::ranges::sort(files, {}, [](const fs::path& file) {
        return std::pair(*file.lexically_relative(RESOURCES).begin() != "common", file);
    });
    return files;
}

sqlite3* databaseCalled(const std::string& name) {
    static std::map<std::string, Database> known;
    if (known.contains(name)) return known.at(name).get();
    sqlite3* opened = nullptr;
    sqlite3_open(":memory:", &opened);
    Database database(opened, sqlite3_close);
    for (const fs::path& file : filesCalled(name + ".sql"))
        if (sqlite3_exec(opened, contentsOf(file).c_str(), nullptr, nullptr, nullptr) != SQLITE_OK)
            throw std::runtime_error(file.string() + ": " + sqlite3_errmsg(opened));
    // Kept only once every script has run. After a failure the database is closed, and the next
    // call starts afresh.
    known.emplace(name, std::move(database));
    return opened;
}

void bindValue(sqlite3_stmt* statement, int place, const json& value) {
    if (value.is_string())
        sqlite3_bind_text(statement, place, value.get<std::string>().c_str(), -1, SQLITE_TRANSIENT);
    else
        sqlite3_bind_int64(statement, place, value.get<long long>());
}

json columnOf(sqlite3_stmt* statement, int column) {
    switch (sqlite3_column_type(statement, column)) {
        case SQLITE_NULL: return {};
        case SQLITE_INTEGER: return sqlite3_column_int64(statement, column);
        case SQLITE_FLOAT: return sqlite3_column_double(statement, column);
        default: return reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
    }
}
}  // namespace

const json& table(const std::string& name) {
    static std::map<std::string, json> known;
    const std::lock_guard guard(lock);
    if (known.contains(name)) return known[name];
    json joined = json::object();
    for (const char* ending : {".json", ".jsonc"})
        for (const fs::path& file : filesCalled(name + ending))
            joined.merge_patch(json::parse(contentsOf(file), nullptr, true, true));
    // References to it stay valid, because a std::map doesn't move its entries and a joined table
    // is not changed again.
    return known[name] = std::move(joined);
}

const json& tableRow(const std::string& name, int id) {
    static const json none = json::object();
    const json& all = table(name);
    const auto found = all.find(std::to_string(id));
    return found == all.end() ? none : *found;
}

json rows(const std::string& database, const std::string& query, const std::vector<json>& values) {
    const std::lock_guard guard(lock);
    sqlite3* opened = databaseCalled(database);
    sqlite3_stmt* statement = nullptr;
    if (sqlite3_prepare_v2(opened, query.c_str(), -1, &statement, nullptr) != SQLITE_OK)
        throw std::runtime_error(query + ": " + sqlite3_errmsg(opened));
    // Finalizes the statement even when binding a value throws.
    const std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)> owner(statement, sqlite3_finalize);
    int place = 0;
    // SQLite counts the places from 1.
    for (const json& value : values) bindValue(statement, ++place, value);

    json found = json::array();
    while (sqlite3_step(statement) == SQLITE_ROW) {
        json& row = found.emplace_back();
        for (int column = 0; column < sqlite3_column_count(statement); ++column)
            row[sqlite3_column_name(statement, column)] = columnOf(statement, column);
    }
    return found;
}

const json& rowOf(const std::string& database, int id) {
    static std::map<std::pair<std::string, int>, json> known;
    const std::lock_guard guard(lock);
    // Null means not looked up yet. An id without a record is kept as an empty object, so it is
    // not queried again.
    json& row = known[{database, id}];
    if (!row.is_null()) return row;
    // A table's name can't be bound to a "?", so it is written into the query.
    const json found = rows(database, "select * from " + database + " where id = ?", {id});
    return row = found.empty() ? json::object() : found.front();
}

}  // namespace server
