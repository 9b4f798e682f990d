#include "core/Screen.h"

#include "engine/platform/Application.h"
#include "engine/nodes/Director.h"

namespace Zelvan {

bool isPhone() {
    constexpr int android = 3;
    return engine::targetPlatform() == android;
}

float uiScale() {
    return isPhone() ? engine::Director::getWindowSize().height / designHeight : 1;
}

}  // namespace Zelvan
