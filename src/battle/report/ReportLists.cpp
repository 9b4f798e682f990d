/*
 * Turns the nested dictionaries of a report into plain vectors and maps. The other readers all go
 * through recordsOf, so they share its order and its treatment of missing lists.
 */
#include "battle/report/ReportLists.h"

#include "core/Values.h"

namespace Zelvan {

Records recordsOf(Dictionary* owner, const char* list) {
    Records records;
    // An entry that is no dictionary is skipped, so a position in the result may differ from that
    // in the report.
    for (const Entry& entry : entriesOf(dictOf(owner, list)))
        if (Dictionary* record = dictOf(entry.value)) records.emplace_back(record);
    return records;
}

std::vector<int> idsOf(Dictionary* owner, const char* list, const char* field) {
    std::vector<int> ids;
    for (const auto& entry : recordsOf(owner, list)) ids.push_back(numOf<short>(entry.get(), field));
    return ids;
}

std::vector<std::string> otherPowersOf(Dictionary* fightOrPearl) {
    std::vector<std::string> texts;
    for (const auto& entry : recordsOf(fightOrPearl, "other_super_natural"))
        texts.push_back(textOf(entry.get(), "data"));
    return texts;
}

Healths leftHealthsOf(Dictionary* fightOrPearl) {
    Healths healths;
    // If a role is listed twice, its last entry counts.
    for (const auto& entry : recordsOf(fightOrPearl, "roles_left_health"))
        healths[numOf(entry.get(), "role_id")] = numOf(entry.get(), "left_health");
    return healths;
}

}  // namespace Zelvan
