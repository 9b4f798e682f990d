// The game's own tables, read out of a packed database.
#include "core/Tables.h"
#include "core/Values.h"
#include "core/database/ZVDatabase.h"
#include "core/database/_ZVFMDatabase.h"
#include "core/database/_ZVFMResultSet.h"
#include "engine/objects/Array.h"
#include "engine/platform/Journal.h"
#include "tests/support/DatabaseOf.h"
#include "tests/support/Installation.h"

#include <gtest/gtest.h>

using namespace Zelvan;

namespace {
struct GameTables : testing::Test {
    Installation game;

    GameTables() {
        ArchiveWriter archive(1);
        archive.pack("item.sqlite",
                     databaseOf("CREATE TABLE item(id INTEGER, name TEXT, scale REAL, note TEXT);"
                                "INSERT INTO item VALUES(7, '铜剑', 0.5, NULL), (8, '铁剑', 1.25, 'x');"));
        archive.pack("broken.sqlite", "no database at all, but long enough to look like one");
        game.write("assets/base.dat", archive.archive());
        game.start();
    }
};
}  // namespace

TEST_F(GameTables, RowsComeWithTheirNamesAndKinds) {
    Array* rows = rowsById("item", "item", {8, 7, 99});
    ASSERT_EQ(rows ? rows->count() : 0, 2);
    EXPECT_EQ(dictOf(rows->first())->keys(), (std::vector<std::string>{"id", "name", "scale", "note"}));
    EXPECT_EQ(textOf(rows->first(), "name"), "铜剑");
    EXPECT_EQ(numOf<float>(rows->last(), "scale"), 1.25f);
    EXPECT_EQ(memberOf(rows->first(), "note")->valueKind(), ValueKind::text);
    EXPECT_EQ(rowsById("item", "item", {99}), nullptr);

    std::vector<int> many(5000);
    for (int& id : many) id = static_cast<int>(&id - many.data());
    EXPECT_EQ(rowsById("item", "item", many)->count(), 2);
}

TEST_F(GameTables, WhatCantBeReadIsNull) {
    EXPECT_EQ(ZVDatabase::_getDB("missing"), nullptr);
    EXPECT_EQ(rowsById("broken", "item", {7}), nullptr);
    auto* items = ZVDatabase::_getDB("item");
    for (const char* sql : {"SELECT * FROM item WHERE id = ?", "SELECT * FROM nothing", "SELECT", ""})
        EXPECT_EQ(items->executeQuery(sql), nullptr) << sql;
    // Read only.
    auto change = Ref<_ZVFMResultSet>::adopt(items->executeQuery("DELETE FROM item"));
    EXPECT_FALSE(change->next());
    EXPECT_EQ(rowsById("item", "item", {7})->count(), 1);
}

TEST_F(GameTables, ACopyThatLostItsBytesIsMadeAnew) {
    const std::string copy = ZVFileHelper::_instance()->extractFile("item.sqlite");
    writeAtomically(copy, std::string(std::filesystem::file_size(copy), '\0'));
    EXPECT_NE(rowsById("item", "item", {7}), nullptr);
}

TEST_F(GameTables, RowsMayBeReadAfterTheirConnectionWasClosed) {
    auto* items = ZVDatabase::_getDB("item");
    items->setShouldCacheStatements(true);
    const char* sql = "SELECT id FROM item ORDER BY id";
    auto first = Ref<_ZVFMResultSet>::adopt(items->executeQuery(sql));
    auto second = Ref<_ZVFMResultSet>::adopt(items->executeQuery(sql));
    ASSERT_TRUE(first->next() && second->next());
    items->close();
    Journal::start();
    EXPECT_EQ(items->executeQuery(sql), nullptr);
    EXPECT_TRUE(Journal::has("The database is not open."));
    Journal::stop();
    AutoreleasePool::main().clear();
    EXPECT_TRUE(first->next());
    EXPECT_EQ(first->intForColumnIndex(0), 8);
    EXPECT_EQ(second->intForColumnIndex(0), 7);
    EXPECT_FALSE(first->next());
    EXPECT_FALSE(first->next());
}
