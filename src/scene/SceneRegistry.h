// Which class makes the scenes of a kind. A feature names its scenes where it registers its panels.
#pragma once

#include "core/ZVWorld.h"

namespace Zelvan {

// registerScene<ZVScene_WorldBoss>(sceneWorldBoss);
template <class T>
void registerScene(ZVSceneType kind) {
    ZVWorld::registerScene(kind, []() -> ZVSceneBase* { return new T; });
}

}  // namespace Zelvan
