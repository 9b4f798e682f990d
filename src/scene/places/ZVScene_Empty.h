// The scene of a panel that needs the screen to itself (ZVUIController::openInSceneEmpty).
#pragma once

#include "scene/ZVScene.h"

namespace Zelvan {

class ZVScene_Empty : public ZVScene {
public:
    static constexpr ZVSceneType kind = sceneEmpty;

    void onEnterTransitionDidFinish() override;
};

}  // namespace Zelvan
