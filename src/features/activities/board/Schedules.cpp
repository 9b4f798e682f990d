#include "features/activities/board/Schedules.h"

#include "core/Clock.h"
#include "core/Text.h"

#include <algorithm>

namespace Zelvan {

MeleeSlot slotToShow(const MeleeSlots& slots, long long now) {
    if (slots.empty()) return {};
    const auto coming = std::ranges::find_if(slots, [=](const MeleeSlot& slot) { return slot.end > now; });
    return coming != slots.end() ? *coming : slots.back();
}

std::string meleeRefusal(const MeleeSlots& slots, long long now) {
    if (std::ranges::any_of(slots, [=](const MeleeSlot& slot) { return slot.start <= now && now <= slot.end; }))
        return "";
    return slots.empty() || slots.back().end < now ? "大乱斗已经结束" : "大乱斗尚未开始";
}

std::string meleeText(const MeleeSlot& slot) {
    const std::tm start = localTime(slot.start), end = localTime(slot.end);
    return formatText("参加大乱斗可以获得大量声望\n(开放时间 %02d:%02d-%02d:%02d)", start.tm_hour, start.tm_min,
                      end.tm_hour, end.tm_min);
}

// It begins on 2 September 2013, at the phone's midnight.
bool hasFestivalBegun(long long now) {
    std::tm start{};
    start.tm_year = 2013 - 1900;
    start.tm_mon = 8;
    start.tm_mday = 2;
    start.tm_isdst = localTime(now).tm_isdst;
    return now >= std::mktime(&start);
}

}  // namespace Zelvan
