// The small menu of what can be done with another player.
//
//     playerMenu(toWorld(corner), {{"加为关注", ifAlive(this, [this] { follow(); })}});
#pragma once

#include "core/Names.h"

#include <functional>
#include <string>
#include <vector>

namespace engine {
struct Point;
}

namespace Zelvan {

struct PlayerMenuEntry {
    std::string caption;
    std::function<void()> act;
};

// It hangs from this point of the screen, as far as there is room. The calls may come when the cell that asked is gone;
// `closed` comes in any case, at once when no menu opens.
void playerMenu(const Point& corner, const std::vector<PlayerMenuEntry>& entries, std::function<void()> closed = {});

}  // namespace Zelvan
