#include "scene/hud/ActivityStrip.h"

#include <algorithm>

namespace Zelvan {

namespace {
std::vector<Entrance>& registered() {
    static std::vector<Entrance> all;
    return all;
}
}  // namespace

void registerEntrance(const Entrance& entrance) {
    std::erase_if(registered(), [&](const Entrance& one) { return one.type == entrance.type; });
    registered().insert(std::ranges::upper_bound(registered(), entrance.place, {}, &Entrance::place), entrance);
}

const std::vector<Entrance>& entrances() {
    return registered();
}

}  // namespace Zelvan
