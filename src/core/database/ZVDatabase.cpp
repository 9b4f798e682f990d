#include "core/database/ZVDatabase.h"

#include "core/Values.h"
#include "core/ZVLocale.h"
#include "core/database/_ZVFMDatabase.h"
#include "core/database/_ZVFMResultSet.h"
#include "core/resources/ZVFileHelper.h"
#include "engine/objects/Array.h"
#include "engine/platform/Log.h"

namespace Zelvan {

namespace {
Object* newBox(_ZVFMResultSet* row, int column) {
    const JsonValue value = row->objectForColumnIndex(column);
    if (value.kind() == JsonValue::integer) return new ZVDataX<int>(static_cast<int>(value.integerValue()));
    if (value.kind() == JsonValue::real) return new ZVDataX<double>(value.realValue());
    return new ZVDataX<std::string>(ZVLocale::stringOfDBResult(row, column));
}
}  // namespace

_ZVFMDatabase* ZVDatabase::getDB(const char* name) {
    if (!name) return nullptr;
    const std::string file = std::string(name) + ".sqlite";
    std::string path = ZVFileHelper::_instance()->extractFile(file.c_str());
    if (path.empty()) {
        log("DB file not packed in .dat, try downloading %s", name);
        path = ZVFileHelper::_instance()->getRemoteFile(file.c_str());
    }
    auto* database = autoreleased(new _ZVFMDatabase(path.c_str()));
    if (!path.empty() && database->open()) return database;
    log("can not open db: %s", path.empty() ? name : path.c_str());
    return nullptr;
}

Dictionary* ZVDatabase::dictionaryWithOneSqliteResult(_ZVFMResultSet* rows) {
    if (!rows || !rows->next()) return nullptr;
    Dictionary* row = Dictionary::create();
    for (int column = 0; column < rows->columnCount(); ++column)
        row->adopt(newBox(rows, column), rows->columnNameForIndex(column));
    return row;
}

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
    if (const auto place = sql.find("%s"); place != sql.npos) sql.replace(place, 2, list);
    const auto rows = Ref<_ZVFMResultSet>::adopt(database->executeQuery(sql.c_str()));
    return arrayWithSqliteResultSet(rows.get());
}

}  // namespace Zelvan
