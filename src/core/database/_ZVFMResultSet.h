// The rows of one query, one after another, their columns by number. One thread at a time.
//     while (rows->next()) show(rows->stringForColumnIndex(0));
#pragma once

#include "core/Names.h"
#include "engine/files/JsonValue.h"
#include "engine/objects/Object.h"
#include "engine/objects/Ref.h"

#include <memory>
#include <string>

namespace Zelvan {

class _ZVFMDatabase;
class _ZVFMStatement;

class _ZVFMResultSet : public Object {
public:
    static _ZVFMResultSet* resultSetWithStatement(std::shared_ptr<_ZVFMStatement> statement, _ZVFMDatabase* database);
    ~_ZVFMResultSet() override;

    bool next();  // false after the last row, which closes the set
    void close();
    const std::string& getQuery() const;
    _ZVFMDatabase* getParentDB() const { return database_.get(); }

    // Of the present row. A missing value reads as 0 or "".
    int columnCount() const;
    std::string columnNameForIndex(int column) const;
    int intForColumnIndex(int column) const;
    double doubleForColumnIndex(int column) const;
    std::string stringForColumnIndex(int column) const;
    JsonValue objectForColumnIndex(int column) const;  // as stored: integer, real or text

private:
    _ZVFMResultSet(std::shared_ptr<_ZVFMStatement> statement, _ZVFMDatabase* database);

    const std::shared_ptr<_ZVFMStatement> statement_;
    Ref<_ZVFMDatabase> database_;
};

}  // namespace Zelvan
