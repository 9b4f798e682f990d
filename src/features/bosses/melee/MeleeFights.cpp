#include "features/bosses/melee/MeleeFights.h"

#include "core/Text.h"
#include "core/Values.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int minute = 60, hour = 3600;
constexpr int earlySeconds = 5;  // a fight is shown as begun so long before its time

MeleeFights fightsOf(Object* list) {
    MeleeFights fights;
    for (const Entry& entry : entriesOf(list)) {
        Dictionary* info = dictOf(entry.value, "class_player_chaos_pk_info");
        fights.push_back({.status = numOf(info, "status"),
                          .roleId = numOf(info, "role_id"),
                          .foeRoleId = numOf(info, "slave_role_id"),
                          .foeName = textOf(info, "slave_player_nick"),
                          .fame = numOf(info, "get_fame"),
                          .coins = numOf(info, "get_coin"),
                          .isWon = boolOf(info, "is_winner"),
                          .reportId = numOf(info, "war_report_id"),
                          .startTime = numOf(info, "left_time")});
    }
    return fights;
}

// The oldest first, and last the one that is still to come.
bool isEarlier(const MeleeFight& a, const MeleeFight& b) {
    if ((a.reportId == 0) != (b.reportId == 0)) return b.reportId == 0;
    return a.reportId < b.reportId;
}
}  // namespace

MeleeScore meleeScoreOf(Object* fields) {
    return {numOf(fields, "max_win_times"), numOf(fields, "win_times"), numOf(fields, "lose_times")};
}

MeleeFights fightsOnJoining(Object* list) {
    MeleeFights fights = fightsOf(list);
    std::ranges::stable_sort(fights, [](const MeleeFight& a, const MeleeFight& b) { return isEarlier(b, a); });
    return fights;
}

bool takeMeleeNews(MeleeFights& fights, Object* news) {
    MeleeFights told = fightsOf(news);
    if (told.empty() || told.size() > 2) return false;
    std::ranges::stable_sort(told, isEarlier);
    if (!fights.empty()) fights.front() = told.front();
    if (told.size() == 2) fights.insert(fights.begin(), told.back());
    return true;
}

long long secondsUntil(const MeleeFight& fight, long long now) {
    return std::max(fight.startTime - now - earlySeconds, 0LL);
}

std::string meleeCountdownText(long long seconds) {
    if (seconds < 1) return "战斗中......";
    const int s = int(seconds % minute), m = int(seconds / minute % 60), h = int(seconds / hour % 24);
    const std::string time = seconds >= hour     ? formatText("%d时%d分%d秒", h, m, s)
                             : seconds >= minute ? formatText("%d分%d秒", m, s)
                                                 : formatText("%d秒", s);
    return formatText("%s 后战斗开始......", time.c_str());
}

}  // namespace Zelvan
