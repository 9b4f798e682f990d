/*
 * Turns the kinds in a JSON file into a table keyed by each kind's own id. map_dragonball_info()
 * loads it when first asked and keeps it, kindOf() reads from it, and regrouped() builds it by
 * sending each kind through entryOf(), which sorts per-level members into sub-tables.
 */
#include "game/tables/DragonballTable.h"

#include "core/Values.h"
#include "game/ZVCommonFunctions.h"

#include <algorithm>

namespace Zelvan::DragonballTable {

namespace {
// The first mark that a member's name holds decides.
constexpr struct { const char *mark, *name; } subTables[] = {{"level_", "effect"}, {"_exp", "exp"}, {"_costs", "cost"}};

const char* subTableOf(const std::string& member) {
    for (const auto& [mark, name] : subTables)
        if (member.find(mark) != std::string::npos) return name;
    return nullptr;
}

// Plain members go in as they are; the second pass files the rest. "3_costs" holds the mark
// "_costs", so its value lands in the sub-table "cost" under 3.
Dictionary* entryOf(const Dictionary& kind) {
    Dictionary* entry = Dictionary::create();
    for (const std::string& member : kind.keys())
        if (!subTableOf(member)) entry->set(kind.get(member), member);
    for (const std::string& member : kind.keys()) {
        const char* subTable = subTableOf(member);
        if (!subTable) continue;
        if (!dictOf(entry, subTable)) entry->set(Dictionary::create(), subTable);
        dictOf(entry, subTable)->set(kind.get(member), getNumberFromString(member));
    }
    return entry;
}
}  // namespace

Dictionary* map_dragonball_info() {
    // The static Ref keeps the autoreleased table alive between calls. An empty result doesn't
    // count as loaded, so the next call tries again.
    static Ref<Dictionary> table;
    // A missing one may be fetched any time.
    if (!table || table->count() == 0) table = regrouped(ZVCommonFunctions::getDictFromJson("map_dragonball.json"));
    return table.get();
}

Dictionary* kindOf(int dragonballId) {
    return dictOf(map_dragonball_info(), std::to_string(dragonballId));
}

Dictionary* regrouped(Dictionary* kinds) {
    Dictionary* table = Dictionary::create();
    if (!kinds) return table;
    for (const std::string& key : kinds->keys())
        if (Dictionary* kind = dictOf(kinds, key)) table->set(entryOf(*kind), textOf(kind, "id"));
    return table;
}

// "level_12" gives 12 and a text without digits 0. Clamping after each digit holds overlong
// numbers at the largest int and keeps the product within long long.
int getNumberFromString(std::string_view text) {
    long long number = 0;
    for (const char letter : text)
        if (letter >= '0' && letter <= '9')
            number = std::min<long long>(number * 10 + (letter - '0'), std::numeric_limits<int>::max());
    return int(number);
}

}  // namespace Zelvan::DragonballTable
