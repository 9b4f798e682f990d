#include "core/Screen.h"

#include "engine/nodes/Director.h"
#include "engine/platform/Application.h"

namespace Zelvan {

bool isPhone() {
    constexpr int android = 3;
    return engine::targetPlatform() == android;
}

float uiScale() {
    return isPhone() ? engine::Director::getWindowSize().height / designHeight : 1;
}

}  // namespace Zelvan
