#include "features/cross_server_realm/realm/RealmCalendar.h"

namespace Zelvan {

namespace {
constexpr long long day = 86400, middlePlaces = 4;
}

RealmDays realmDays(long long now, long long start, long long end) {
    const long long today = now / day % middlePlaces + 1;
    RealmDays days{};
    for (int i = 0; i < int(days.size()); ++i) {
        const long long moment = now + (i - today) * day;
        days[std::size_t(i)] = {moment, start < moment && moment < end, i == today};
    }
    return days;
}

int realmCountdown(long long now, long long start) {
    const long long wait = start - now;
    return wait > 0 && wait < day / 2 ? int(wait) : 0;
}

}  // namespace Zelvan
