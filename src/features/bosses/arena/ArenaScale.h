// The arena fills the screen itself, so each of its parts is scaled on its own.
#pragma once

#include "core/Screen.h"
#include "engine/nodes/Director.h"

#include <algorithm>

namespace Zelvan {

struct ArenaScale {
    float x = isPhone() ? engine::Director::getWindowSize().width / designWidth : 1;
    float y = uiScale();
    float fitting = std::min(x, y);  // for what must keep its shape and stay on the screen
};

}  // namespace Zelvan
