// The game's own tables: "item", "quest" and more. Rows come as dictionaries of boxes, like the server's replies; read
// them with numOf and textOf. rowsById (core/Tables.h) is the easy door. Any thread.
//     _ZVFMDatabase* items = ZVDatabase::_getDB("item");
//     auto found = Ref<_ZVFMResultSet>::adopt(items ? items->executeQuery("SELECT id FROM item") : nullptr);
//     Array* rows = ZVDatabase::arrayWithSqliteResultSet(found.get());
#pragma once

#include "core/Names.h"

#include <string>

namespace engine {
class Array;
class Dictionary;
}  // namespace engine

namespace Zelvan {

class _ZVFMDatabase;
class _ZVFMResultSet;

class ZVDatabase {
public:
    // A connection of the caller's own, autoreleased; null when there is no such database.
    static _ZVFMDatabase* _getDB(const char* name) { return getDB(name); }
    static _ZVFMDatabase* getDB(const char* name);

    // Both autoreleased, and null when no row is left.
    static Dictionary* dictionaryWithOneSqliteResult(_ZVFMResultSet* rows);
    static Array* arrayWithSqliteResultSet(_ZVFMResultSet* rows);

    // "%s" in the query stands for the numbers, with commas between them.
    static Array* queryDBWithFile(const std::string& name, const std::string& query, Array* numbers);
};

}  // namespace Zelvan
