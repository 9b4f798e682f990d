// The kinds of scenes, and the towns that have one of their own.
#pragma once

namespace Zelvan {

enum ZVSceneType {
    sceneNone = 0,
    sceneLoading = 1,
    scenePlayerSelection = 2,
    sceneCity = 3,
    sceneInstanceDungeon = 4,
    sceneWorldBoss = 5,
    sceneFairyLand = 6,  // the cross-server realm
    sceneFairyLandBoss = 7,
    sceneEmpty = 8
};

enum Town { worldBossTown = 10, secondWorldBossTown = 11, factionTown = 16, realmTown = 31, realmBossTown = 32 };

}  // namespace Zelvan
