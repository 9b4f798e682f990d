/*
 * Walks a prepared statement row by row and reads the columns of the row it stands on. The set
 * holds its connection until it is closed, and an empty database_ is the mark of a closed set.
 * Closing rewinds the statement, so that a cached one can start anew for the next query. The end,
 * an error and lost patience all close the set.
 */
#include "core/database/_ZVFMResultSet.h"

#include "core/database/_ZVFMDatabase.h"
#include "core/database/_ZVFMStatement.h"
#include "engine/platform/Log.h"

#include <sqlite3.h>

namespace Zelvan {

_ZVFMResultSet* _ZVFMResultSet::resultSetWithStatement(std::shared_ptr<_ZVFMStatement> statement,
                                                       _ZVFMDatabase* database) {
    return new _ZVFMResultSet(std::move(statement), database);
}

_ZVFMResultSet::_ZVFMResultSet(std::shared_ptr<_ZVFMStatement> statement, _ZVFMDatabase* database)
    : statement_(std::move(statement)), database_(database) {}

_ZVFMResultSet::~_ZVFMResultSet() {
    close();
}

// False means no further row for whatever reason; an error shows only in the log. After that each
// call returns false without touching the statement, which would otherwise start again from the
// first row.
bool _ZVFMResultSet::next() {
    if (!database_) return false;
    sqlite3_stmt* const statement = statement_->getStatement();
    auto patience = database_->patience("next");
    int state = sqlite3_step(statement);
    while ((state == SQLITE_BUSY || state == SQLITE_LOCKED) && patience.lasts()) {
        if (state == SQLITE_LOCKED) sqlite3_reset(statement);
        state = sqlite3_step(statement);
    }
    if (state == SQLITE_ROW) return true;
    // Logged before close(), which lets go of the connection that holds the message.
    if (state != SQLITE_DONE)
        log("Error calling sqlite3_step (%d: %s) rs", state, database_->lastErrorMessage().c_str());
    close();
    return false;
}

// The rewind also ends the read that the statement kept open on the database. The statement itself
// is kept, so getQuery still works afterwards. A second call does nothing.
void _ZVFMResultSet::close() {
    if (database_) statement_->reset();
    database_ = nullptr;
}

const std::string& _ZVFMResultSet::getQuery() const {
    return statement_->getQuery();
}

int _ZVFMResultSet::columnCount() const {
    return sqlite3_column_count(statement_->getStatement());
}

std::string _ZVFMResultSet::columnNameForIndex(int column) const {
    const char* name = sqlite3_column_name(statement_->getStatement(), column);
    return name ? name : "";
}

int _ZVFMResultSet::intForColumnIndex(int column) const {
    return sqlite3_column_int(statement_->getStatement(), column);
}

double _ZVFMResultSet::doubleForColumnIndex(int column) const {
    return sqlite3_column_double(statement_->getStatement(), column);
}

// SQLite's pointer holds only until the next step or conversion, hence the copy. A null value
// gives a null pointer and reads as "".
std::string _ZVFMResultSet::stringForColumnIndex(int column) const {
    const auto* text = sqlite3_column_text(statement_->getStatement(), column);
    return text ? reinterpret_cast<const char*>(text) : "";
}

// The type is asked before any value is read, since a conversion may change SQLite's answer. It
// belongs to the value in this row, not to the column's declaration: 5 comes as integer, 5.5 as
// real, a null as "".
JsonValue _ZVFMResultSet::objectForColumnIndex(int column) const {
    switch (sqlite3_column_type(statement_->getStatement(), column)) {
        case SQLITE_INTEGER: return intForColumnIndex(column);
        case SQLITE_FLOAT: return doubleForColumnIndex(column);
        default: return stringForColumnIndex(column);
    }
}

}  // namespace Zelvan
