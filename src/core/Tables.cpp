#include "core/Tables.h"

#include "core/Files.h"
#include "core/Values.h"
#include "core/database/ZVDatabase.h"
#include "engine/files/Files.h"
#include "engine/objects/Array.h"

#include <map>

namespace Zelvan {

namespace {
std::map<std::string, Ref<Dictionary>> known;

Dictionary* readTable(const std::string& file) {
    if (!file.ends_with(".json")) return Files::plist(file);
    std::string text;
    Object* const content = Files::read(file, text) ? jsonToObject(text) : nullptr;
    const Array* const rows = arrayOf(content);
    if (!rows || rows->count() == 0) return dictOf(content);  // a damaged text comes as an empty list too
    Dictionary* const counted = Dictionary::create();
    for (Object* row : *rows) counted->set(row, counted->count());
    return counted;
}
}  // namespace

Dictionary* gameTable(const std::string& file) {
    if (const auto found = known.find(file); found != known.end()) return found->second.get();
    // A missing one may be fetched any time.
    Dictionary* const table = readTable(file);
    if (table) known.emplace(file, table);
    return table;
}

Dictionary* tableRow(const std::string& file, int id) {
    return dictOf(gameTable(file), std::to_string(id));
}

void forgetTables() {
    known.clear();
}

Array* rowsById(const std::string& database, const std::string& table, const std::vector<int>& ids) {
    if (ids.empty()) return nullptr;
    Array* const numbers = Array::create();
    for (const int id : ids) numbers->append(box(id));
    return ZVDatabase::queryDBWithFile(database, "SELECT * FROM " + table + " WHERE id IN (%s)", numbers);
}

Dictionary* rowById(const std::string& database, const std::string& table, int id) {
    const std::string name = database + "/" + table + "/" + std::to_string(id);
    if (const auto found = known.find(name); found != known.end()) return found->second.get();
    const Array* const rows = rowsById(database, table, {id});
    Dictionary* const row = rows ? dictOf(rows->first()) : nullptr;
    if (row) known.emplace(name, row);
    return row;
}

}  // namespace Zelvan
