#include "core/Clock.h"

#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/platform/Clock.h"

namespace Zelvan {

long long serverNow() {
    return engine::Clock::seconds() + worldNum(key::delta_server_time);
}

std::tm localTime(long long seconds) {
    return engine::Clock::local(seconds);
}

}  // namespace Zelvan
