#include "features/story/quests/QuestLogRules.h"

#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "game/QuestStates.h"
#include "game/tables/GameRows.h"

#include <tuple>

namespace Zelvan {

namespace {
enum NeedType { monsters = 0, items = 1 };

auto rankOf(Dictionary* entry) {
    const int id = numOf(entry, "quest_id"), type = numOf(questRow(id), "type");
    return std::tuple(type == quests::mainQuest, numOf(entry, "state") == quests::done, type != quests::untracedQuest,
                      id);
}

Dictionary* openNeed(Dictionary* entry) {
    Dictionary* need = nullptr;
    for (const Entry& one : entriesOf(dictOf(entry, "quest_need"))) {
        need = dictOf(one.value, "quest_need");
        if (numOf(need, "now_count") < numOf(need, "max_count")) break;
    }
    return need;
}

std::string nameOf(Dictionary* need, int type) {
    if (need && type == monsters) return textOf(gameTable("map_monster.plist"), textOf(need, "id"));
    return need && type == items ? itemName(numOf(need, "id")) : "";
}
}  // namespace

bool isAccepted(Dictionary* entry) {
    const int state = numOf(entry, "state");
    return state == quests::accepted || state == quests::done;
}

bool isListedBefore(Dictionary* a, Dictionary* b) {
    return rankOf(a) > rankOf(b);
}

std::string needText(Dictionary* entry, Dictionary* row) {
    Dictionary* need = openNeed(entry);
    const std::string task = textOf(row, "town_text"), name = nameOf(need, numOf(entry, "need_type"));
    if (name.empty()) return task;
    const int wanted = numOf(need, "max_count");
    if (wanted == 1) return formatText("%s[%s]", task.c_str(), name.c_str());
    return formatText("%s[%s(%d/%d)]", task.c_str(), name.c_str(), numOf(need, "now_count"), wanted);
}

// Brackets side by side count as one.
std::vector<std::string> bracketPieces(const std::string& text) {
    std::vector<std::string> pieces(1);
    bool afterBracket = false;
    for (const char letter : text) {
        const bool isBracket = letter == '[' || letter == ']';
        if (!isBracket) pieces.back() += letter;
        if (isBracket && !afterBracket) pieces.emplace_back();
        afterBracket = isBracket;
    }
    return pieces;
}

}  // namespace Zelvan
