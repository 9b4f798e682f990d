// An installed game whose item database these statements make. Before the town, so that it outlives it.
#pragma once

#include "core/Tables.h"
#include "tests/support/DatabaseOf.h"
#include "tests/support/Installation.h"

struct ItemDatabase {
    Installation game;

    explicit ItemDatabase(const std::string& sql) {
        ArchiveWriter archive(1);
        archive.pack("item.sqlite", databaseOf(sql));
        game.write("assets/base.dat", archive.archive());
        game.start();
        Zelvan::forgetTables();
    }
    ~ItemDatabase() { Zelvan::forgetTables(); }
};
