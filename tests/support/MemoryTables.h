// Tables that exist only for a test, written as JSON.
#pragma once

#include "core/Tables.h"
#include "playground/convert/PropertyListText.h"
#include "tests/support/MemoryFiles.h"

class MemoryTables {
public:
    MemoryTables() { Zelvan::forgetTables(); }
    ~MemoryTables() { Zelvan::forgetTables(); }

    void give(const std::string& file, const std::string& json) {
        files_.add(file, file.ends_with(".json") ? json : propertyListOf(nlohmann::ordered_json::parse(json)));
    }

private:
    MemoryFiles files_{};
};
