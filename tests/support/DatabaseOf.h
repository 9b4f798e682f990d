// The bytes of a database that these statements make.
#pragma once

#include <gtest/gtest.h>
#include <sqlite3.h>

#include <string>

inline std::string databaseOf(const std::string& sql) {
    sqlite3* database = nullptr;
    sqlite3_open(":memory:", &database);
    EXPECT_EQ(sqlite3_exec(database, sql.c_str(), nullptr, nullptr, nullptr), SQLITE_OK);
    sqlite3_int64 size = 0;
    unsigned char* bytes = sqlite3_serialize(database, "main", &size, 0);
    // The length is passed along because a database holds zero bytes, and the copy is made before
    // the buffer, which sqlite3_serialize allocated for the caller, is freed.
    const std::string copy(reinterpret_cast<char*>(bytes), static_cast<std::size_t>(size));
    sqlite3_free(bytes);
    sqlite3_close(database);
    return copy;
}
