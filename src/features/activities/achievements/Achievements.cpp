#include "features/activities/achievements/Achievements.h"

#include "core/Tables.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"

#include <set>

namespace Zelvan {

namespace {
constexpr char table[] = "map_achievement.plist";

std::string keyOf(long long id) {
    return std::to_string(10 * id);
}

Achievement achievementOf(Object* row, bool completed) {
    return {textOf(row, "成就名称"), textOf(row, "成就内容"), numOf(row, "成就点数"), completed};
}
}  // namespace

std::vector<Achievement> allAchievements(Object* playerRecords) {
    const Dictionary* rows = gameTable(table);
    if (!rows) return {};
    std::set<std::string> completed;
    for (const Entry& entry : entriesOf(playerRecords))
        if (boolOf(entry.value, "complete_date")) completed.insert(keyOf(numOf(entry.value, "achievement_id")));

    std::vector<Achievement> all;
    for (const std::string& key : rows->keys()) all.push_back(achievementOf(rows->get(key), completed.contains(key)));
    return all;
}

std::optional<Achievement> completedAchievement(int id) {
    Dictionary* row = dictOf(gameTable(table), keyOf(id));
    return row ? std::optional(achievementOf(row, true)) : std::nullopt;
}

}  // namespace Zelvan
