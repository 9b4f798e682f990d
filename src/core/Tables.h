// The tables that come with the resources, read once and shared: nobody changes them. Main thread.
#pragma once

#include "core/Names.h"

#include <string>
#include <vector>

namespace engine {
class Array;
class Dictionary;
}  // namespace engine

namespace Zelvan {

// A property list, or JSON when the name ends in ".json". Null while there is none.
Dictionary* gameTable(const std::string& file);
Dictionary* tableRow(const std::string& file, int id);
void forgetTables();  // the files have changed

// The rows of a database table, such as "item" in "item", that have one of these ids. Null when there are none.
Array* rowsById(const std::string& database, const std::string& table, const std::vector<int>& ids);
// One such row, read once and shared like the tables. Null while there is none.
Dictionary* rowById(const std::string& database, const std::string& table, int id);

}  // namespace Zelvan
