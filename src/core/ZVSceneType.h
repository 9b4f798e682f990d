#pragma once

namespace Zelvan {

enum ZVSceneType {
    sceneNone = 0,
    sceneLoading = 1,
    scenePlayerSelection = 2,
    sceneCity = 3,
    sceneInstanceDungeon = 4,
    sceneWorldBoss = 5,
    sceneFairyLand = 6,      // the cross-server realm
    sceneFairyLandBoss = 7,
    sceneEmpty = 8
};

}  // namespace Zelvan
