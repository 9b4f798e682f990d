// One connection to a database that comes with the resources: read, never written.
#pragma once

#include "core/Names.h"
#include "engine/objects/Object.h"

#include <map>
#include <memory>
#include <mutex>
#include <string>

struct sqlite3;

namespace Zelvan {

class _ZVFMResultSet;
class _ZVFMStatement;

class _ZVFMDatabase : public Object {
public:
    explicit _ZVFMDatabase(const char* path);  // "" for an empty one in memory
    ~_ZVFMDatabase() override;

    bool open();
    bool openWithFlags(int flags);  // SQLite's own
    bool close();                   // false when it was not open; result sets may outlive it
    bool databaseExists() const;    // whether it is open

    // The caller releases what it gets; null for a bad query. Values stand in the text: "?" is refused.
    _ZVFMResultSet* executeQuery(const char* sql);

    std::string lastErrorMessage() const;
    int lastErrorCode() const;

    // For queries that come again and again.
    void setShouldCacheStatements(bool cache) { cachesStatements_ = cache; }
    void clearCachedStatements();

    // Pauses between the questions to a busy database and says when to give up.
    class Patience {
    public:
        bool lasts();

    private:
        friend class _ZVFMDatabase;
        const _ZVFMDatabase& database_;
        const char* const during_;
        int left_;
        Patience(const _ZVFMDatabase& database, const char* during, int retries)
            : database_(database), during_(during), left_(retries) {}
    };
    Patience patience(const char* during) const;

    // Unused.
    bool goodConnection();  // and holds a database
    bool hadError() const;
    const std::string& databasePath() const { return path_; }
    sqlite3* sqliteHandle() const { return handle_; }
    bool shouldCacheStatements() const { return cachesStatements_; }
    bool getTraceExecution() const { return tracesExecution_; }
    void setTraceExecution(bool trace) { tracesExecution_ = trace; }
    bool getLogsErrors() const { return logsErrors_; }
    void setLogsErrors(bool logs) { logsErrors_ = logs; }
    // How often a busy database is asked again, 20 µs apart; 0: for some seconds.
    int getBusyRetryTimeout() const { return busyRetries_; }
    void setBusyRetryTimeout(int retries) { busyRetries_ = retries; }
    static std::string sqliteLibVersion();
    static bool isThreadSafe();

private:
    std::shared_ptr<_ZVFMStatement> statementFor(const char* sql);
    std::shared_ptr<_ZVFMStatement> prepare(const char* sql);

    const std::string path_;
    sqlite3* handle_ = nullptr;
    int busyRetries_ = 0;
    bool tracesExecution_ = false, logsErrors_ = false, cachesStatements_ = false;
    std::mutex lock_;
    std::map<std::string, std::shared_ptr<_ZVFMStatement>> cache_;
};

}  // namespace Zelvan
