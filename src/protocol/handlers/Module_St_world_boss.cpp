/*
 * Answers a status notice by requesting the player's boss data, provided the boss scene is found.
 */
#include "protocol/Module_St_world_boss.h"

#include "scene/SceneAccess.h"

using namespace Zelvan;

int Module_St_world_boss::procSt_boss_player_status_update_notify(Dictionary*) {
    if (sceneByKind(sceneFairyLandBoss)) sendGet_st_world_boss_player_data();
    return 1;
}
