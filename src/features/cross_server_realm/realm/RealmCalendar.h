// When the realm is open, as its entrance shows it. Times are seconds of the server's clock.
#pragma once

#include <array>

namespace Zelvan {

struct RealmDay {
    long long moment;  // that day, at the present time of day
    bool isOpen, isToday;
};
using RealmDays = std::array<RealmDay, 6>;

// Today wanders through the four middle places, one a day.
RealmDays realmDays(long long now, long long start, long long end);

// What the entrance counts down: 0 unless the realm opens in less than twelve hours.
int realmCountdown(long long now, long long start);

}  // namespace Zelvan
