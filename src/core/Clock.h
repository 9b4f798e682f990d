// The server's time, which countdowns and daily limits follow.
#pragma once

#include <ctime>

namespace Zelvan {

long long serverNow();                 // seconds since 1970; the device's own before the first answer. Main thread.
std::tm localTime(long long seconds);  // any thread

}  // namespace Zelvan
