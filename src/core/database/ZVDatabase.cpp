/*
 * Answers queries on the packed tables with dictionaries and arrays of boxed values. A name
 * becomes a file, the file is unpacked or downloaded, checked once against its expected MD5 and
 * opened as a new connection. Rows are then pulled from the result set one at a time, each pull
 * moving it on. What comes back is autoreleased, while the result set itself must be released by
 * whoever ran the query.
 */
#include "core/database/ZVDatabase.h"

#include "core/Files.h"
#include "core/Values.h"
#include "core/ZVLocale.h"
#include "core/database/_ZVFMDatabase.h"
#include "core/database/_ZVFMResultSet.h"
#include "core/resources/ZVFileHelper.h"
#include "engine/objects/Array.h"
#include "engine/platform/Log.h"

#include <cstdio>
#include <mutex>
#include <set>

namespace Zelvan {

namespace {
// The stored type of each value chooses the box, so one column may give different boxes in
// different rows. Whatever is neither integer nor real, a null included, goes through ZVLocale as
// text. The caller owns the box.
Object* newBox(_ZVFMResultSet* row, int column) {
    const JsonValue value = row->objectForColumnIndex(column);
    if (value.kind() == JsonValue::integer) return new ZVDataX<int>(static_cast<int>(value.integerValue()));
    if (value.kind() == JsonValue::real) return new ZVDataX<double>(value.realValue());
    return new ZVDataX<std::string>(ZVLocale::stringOfDBResult(row, column));
}

// The packed archive is asked first and the download only when that gives no path. The result may
// still be empty, which getDB takes as failure.
std::string copyOf(const std::string& file) {
    const std::string path = ZVFileHelper::_instance()->extractFile(file.c_str());
    if (!path.empty()) return path;
    log("DB file not packed in .dat, try downloading %s", file.substr(0, file.rfind('.')).c_str());
    return ZVFileHelper::_instance()->getRemoteFile(file.c_str());
}

// Looked at once a start, since it is opened for every question.
bool hasLostBytes(const std::string& path, const std::string& md5) {
    static std::mutex lock;
    static std::set<std::string> known;
    {
        const std::lock_guard guard(lock);
        // Only the first question about a path gets as far as the hashing; later ones are told
        // false at once. The fresh copy that getDB fetches to the same path is therefore not
        // hashed again.
        if (!known.insert(path).second) return false;
    }
    return md5File(path) != md5;
}
}  // namespace

_ZVFMDatabase* ZVDatabase::getDB(const char* name) {
    if (!name) return nullptr;
    const std::string file = std::string(name) + ".sqlite";
    std::string path = copyOf(file);
    // A damaged copy would leave the game without its items for good.
    if (!path.empty() && hasLostBytes(path, ZVFileHelper::_instance()->getFileContentMD5ByFileName(file.c_str()))) {
        // The bad copy has to go first, so that the second copyOf can't find it in its place.
        std::remove(path.c_str());
        path = copyOf(file);
    }
    auto* database = autoreleased(new _ZVFMDatabase(path.c_str()));
    // The path is tested before opening because an empty one would open an empty database in
    // memory, and a missing table file would pass for a good one.
    if (!path.empty() && database->open()) return database;
    log("can not open db: %s", path.empty() ? name : path.c_str());
    return nullptr;
}

// Steps the set itself, so the caller must not call next() before it. Null means that the rows are
// through or that there was no set.
Dictionary* ZVDatabase::dictionaryWithOneSqliteResult(_ZVFMResultSet* rows) {
    if (!rows || !rows->next()) return nullptr;
    Dictionary* row = Dictionary::create();
    for (int column = 0; column < rows->columnCount(); ++column)
        row->adopt(newBox(rows, column), rows->columnNameForIndex(column));
    return row;
}

// The array is made with the first row, so a query without rows gives null and not an empty array.
Array* ZVDatabase::arrayWithSqliteResultSet(_ZVFMResultSet* rows) {
    Array* found = nullptr;
    while (Dictionary* row = dictionaryWithOneSqliteResult(rows)) {
        if (!found) found = Array::create();
        found->append(row);
    }
    return found;
}

Array* ZVDatabase::queryDBWithFile(const std::string& name, const std::string& query, Array* numbers) {
    _ZVFMDatabase* database = getDB(name.c_str());
    if (!database) return nullptr;
    std::string list, sql = query;
    if (numbers)
        for (Object* number : *numbers) list += (list.empty() ? "" : ",") + std::to_string(numOf(number));
    // Only the first "%s" is filled: the numbers 3 and 7 turn "id IN (%s)" into "id IN (3,7)".
    // Without numbers the place is left empty.
    if (const auto place = sql.find("%s"); place != sql.npos) sql.replace(place, 2, list);
    const auto rows = Ref<_ZVFMResultSet>::adopt(database->executeQuery(sql.c_str()));
    return arrayWithSqliteResultSet(rows.get());
}

}  // namespace Zelvan
