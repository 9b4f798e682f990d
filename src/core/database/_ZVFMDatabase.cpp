/*
 * Opens an SQLite file, prepares queries and hands each one out as a result set. A query passes
 * from executeQuery through statementFor, which may find it in the cache, to prepare, which asks
 * again while the database is busy. The statement is shared between cache and result set, and its
 * count of owners tells whether it may be used again. One lock guards the cache and the preparing.
 * Patience does the waiting, here and for the result set's steps.
 */
#include "core/database/_ZVFMDatabase.h"

#include "core/database/_ZVFMResultSet.h"
#include "core/database/_ZVFMStatement.h"
#include "engine/platform/Log.h"

#include <sqlite3.h>

#include <chrono>
#include <thread>
#include <utility>

namespace Zelvan {

namespace {
// The sleeps alone make 50,000 × 20 µs = 1 second; the rest of the usual wait is the cost of
// waking up.
constexpr auto pause = std::chrono::microseconds(20);
constexpr int usualRetries = 50'000;  // with the thread's wake-ups some five seconds
}  // namespace

_ZVFMDatabase::_ZVFMDatabase(const char* path) : path_(path ? path : "") {}

_ZVFMDatabase::~_ZVFMDatabase() {
    close();
}

// Read-only also means that a wrong path fails instead of leaving a new empty file behind. A
// database in memory has to be created, so it needs the other flags.
bool _ZVFMDatabase::open() {
    return openWithFlags(path_.empty() ? SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE : SQLITE_OPEN_READONLY);
}

bool _ZVFMDatabase::openWithFlags(int flags) {
    // An open connection stays as it is, even when other flags are asked for.
    if (handle_) return true;
    if (sqlite3_open_v2(path_.empty() ? ":memory:" : path_.c_str(), &handle_, flags, nullptr) == SQLITE_OK) return true;
    // SQLite usually hands out a handle even when opening fails, and it has to be closed all the
    // same.
    close();
    return false;
}

bool _ZVFMDatabase::close() {
    // Cached statements would keep the connection alive after its closing, so they go first.
    clearCachedStatements();
    // SQLite ends the connection with its last statement, which a result set may still walk.
    return handle_ && sqlite3_close_v2(std::exchange(handle_, nullptr)) == SQLITE_OK;
}

bool _ZVFMDatabase::databaseExists() const {
    if (!handle_) log("The database is not open.");
    return handle_;
}

// The query is prepared but not stepped. That makes SQLite read the schema, which fails for a file
// that is no database; one without tables still passes.
bool _ZVFMDatabase::goodConnection() {
    auto tables = Ref<_ZVFMResultSet>::adopt(handle_ ? executeQuery("select name from sqlite_master where type='table'")
                                                     : nullptr);
    return bool(tables);
}

_ZVFMResultSet* _ZVFMDatabase::executeQuery(const char* sql) {
    if (!sql || !databaseExists()) return nullptr;
    // Held through statementFor and prepare, which take no lock themselves. The mutex is not
    // recursive, so nothing called from here may use clearCachedStatements.
    std::lock_guard lock(lock_);
    if (tracesExecution_) log("executeQuery: %s", sql);
    auto statement = statementFor(sql);
    // SQLite reads an unbound parameter as null, so such a query would run and quietly find the
    // wrong rows.
    if (!statement || sqlite3_bind_parameter_count(statement->getStatement()) != 0) return nullptr;
    statement->setUseCount(statement->getUseCount() + 1);
    return _ZVFMResultSet::resultSetWithStatement(std::move(statement), this);
}

std::shared_ptr<_ZVFMStatement> _ZVFMDatabase::statementFor(const char* sql) {
    if (!cachesStatements_) return prepare(sql);
    // A new key starts with an empty entry, and a failed prepare leaves it empty, so the same text
    // is tried again next time. A replaced statement lives on in the result set that walks it. A
    // closed set counts as an owner until it is destroyed.
    auto& known = cache_[sql];
    // One that a result set still walks can't start anew.
    if (!known || known.use_count() > 1) known = prepare(sql);
    return known;
}

std::shared_ptr<_ZVFMStatement> _ZVFMDatabase::prepare(const char* sql) {
    sqlite3_stmt* statement = nullptr;
    auto patience = this->patience("executeQuery");
    int state = sqlite3_prepare_v2(handle_, sql, -1, &statement, nullptr);
    while ((state == SQLITE_BUSY || state == SQLITE_LOCKED) && patience.lasts())
        state = sqlite3_prepare_v2(handle_, sql, -1, &statement, nullptr);
    // Text that is empty or only a comment prepares without error but gives no statement. The new
    // object finalizes the statement when its last owner lets go.
    if (state == SQLITE_OK && statement) return std::make_shared<_ZVFMStatement>(statement, sql);
    if (logsErrors_) {
        log("DB Error: %d \"%s\"", lastErrorCode(), lastErrorMessage().c_str());
        log("DB Query: %s", sql);
    }
    return nullptr;
}

std::string _ZVFMDatabase::lastErrorMessage() const {
    return sqlite3_errmsg(handle_);
}
int _ZVFMDatabase::lastErrorCode() const {
    return sqlite3_errcode(handle_);
}

// Row (100) and done (101) are results, not errors: busy (5) counts as an error, 101 does not.
bool _ZVFMDatabase::hadError() const {
    const int code = lastErrorCode();
    return code > SQLITE_OK && code < SQLITE_ROW;
}

std::string _ZVFMDatabase::sqliteLibVersion() {
    return sqlite3_libversion();
}
// Tells how the SQLite library was built, not how this connection is used.
bool _ZVFMDatabase::isThreadSafe() {
    return sqlite3_threadsafe() != 0;
}

void _ZVFMDatabase::clearCachedStatements() {
    std::lock_guard lock(lock_);
    cache_.clear();
}

_ZVFMDatabase::Patience _ZVFMDatabase::patience(const char* during) const {
    return {*this, during, busyRetries_ > 0 ? busyRetries_ : usualRetries};
}

// With 3 retries it sleeps and answers true three times, then logs and answers false, so the
// database is asked four times in all.
bool _ZVFMDatabase::Patience::lasts() {
    if (left_-- > 0) {
        std::this_thread::sleep_for(pause);
        return true;
    }
    log("%s: Database busy (%s)", during_, database_.path_.c_str());
    return false;
}

}  // namespace Zelvan
