// An installed game whose item database (or another one) these statements make. Before the town, so that it outlives
// it.
#pragma once

#include "core/Tables.h"
#include "tests/support/DatabaseOf.h"
#include "tests/support/Installation.h"

struct ItemDatabase {
    Installation game;

    explicit ItemDatabase(const std::string& sql, const std::string& file = "item.sqlite") {
        ArchiveWriter archive(1);
        archive.pack(file, databaseOf(sql));
        game.write("assets/base.dat", archive.archive());
        game.start();
        Zelvan::forgetTables();
    }
    ~ItemDatabase() { Zelvan::forgetTables(); }
};
