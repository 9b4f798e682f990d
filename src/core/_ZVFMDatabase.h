// One connection to a database that comes with the resources: read, never written.
#pragma once

#include "core/Names.h"
#include "core/_ZVFMStatement.h"
#include "engine/Object.h"

#include <map>
#include <memory>
#include <mutex>
#include <string>

struct sqlite3;

namespace Zelvan {

class _ZVFMResultSet;

class _ZVFMDatabase : public Object {
public:
    explicit _ZVFMDatabase(const char* path);  // "" for an empty one in memory
    ~_ZVFMDatabase() override;
    void initWithPath(const char* path);

    bool open();
    bool openWithFlags(int flags);
    bool close();
    bool databaseExists() const;  // open
    bool goodConnection();        // and holding a database

    // The caller releases what it gets; null for a bad query. Values stand in the text: "?" is refused.
    _ZVFMResultSet* executeQuery(const char* sql) { return _executeQuery(sql); }
    _ZVFMResultSet* _executeQuery(const char* sql);

    std::string lastErrorMessage() const;
    int lastErrorCode() const;
    bool hadError() const;
    static std::string sqliteLibVersion();
    static bool isThreadSafe();
    const std::string& databasePath() const { return path_; }
    sqlite3* sqliteHandle() const { return handle_; }

    // Queries that come again and again need not be read anew.
    bool shouldCacheStatements() const { return cachesStatements_; }
    void setShouldCacheStatements(bool cache) { cachesStatements_ = cache; }
    std::shared_ptr<_ZVFMStatement> cachedStatementForQuery(const std::string& sql) const;
    void setCachedStatement(std::shared_ptr<_ZVFMStatement> statement, const std::string& sql);
    void clearCachedStatements();

    bool getTraceExecution() const { return tracesExecution_; }
    void setTraceExecution(bool trace) { tracesExecution_ = trace; }
    bool getLogsErrors() const { return logsErrors_; }
    void setLogsErrors(bool logs) { logsErrors_ = logs; }
    // How often a busy database is asked again, 20 µs apart; 0: for some seconds.
    int getBusyRetryTimeout() const { return busyRetries_; }
    void setBusyRetryTimeout(int retries) { busyRetries_ = retries; }

private:
    std::string path_;
    sqlite3* handle_ = nullptr;
    int busyRetries_ = 0;
    bool tracesExecution_ = false, logsErrors_ = false, cachesStatements_ = false;
    std::mutex lock_;
    std::map<std::string, std::shared_ptr<_ZVFMStatement>> cache_;
};

}  // namespace Zelvan
