/*
 * Rewinds or finalizes a statement; closing twice is allowed, since SQLite ignores null.
 */
#include "core/database/_ZVFMStatement.h"

#include <sqlite3.h>

#include <utility>

namespace Zelvan {

void _ZVFMStatement::close() {
    sqlite3_finalize(std::exchange(statement_, nullptr));
}

void _ZVFMStatement::reset() {
    sqlite3_reset(statement_);
}

}  // namespace Zelvan
