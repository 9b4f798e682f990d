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
        const auto table = nlohmann::ordered_json::parse(json, nullptr, true, true);
        files_.add(file, file.ends_with(".json") ? table.dump() : propertyListOf(table));
    }
    void giveText(const std::string& file, const std::string& text) { files_.add(file, text); }
    std::map<std::string, int> takeReads() { return files_.takeReads(); }

private:
    MemoryFiles files_{};
};
