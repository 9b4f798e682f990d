// A prepared query. The result set that walks it and the cache of its connection share it.
#pragma once

#include <string>

struct sqlite3_stmt;

namespace Zelvan {

class _ZVFMStatement {
public:
    _ZVFMStatement(sqlite3_stmt* statement, const std::string& query) : statement_(statement), query_(query) {}
    ~_ZVFMStatement() { close(); }
    _ZVFMStatement(const _ZVFMStatement&) = delete;
    _ZVFMStatement& operator=(const _ZVFMStatement&) = delete;

    void close();
    void reset();
    sqlite3_stmt* getStatement() const { return statement_; }
    const std::string& getQuery() const { return query_; }
    long getUseCount() const { return uses_; }
    void setUseCount(long uses) { uses_ = uses; }

private:
    sqlite3_stmt* statement_;
    const std::string query_;
    long uses_ = 0;
};

}  // namespace Zelvan
