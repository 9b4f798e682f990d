// The place of the realm's boss, where two servers fight. What replies tell it is here; the fight is still to come.
#pragma once

#include "scene/ZVScene.h"

namespace engine {
class Dictionary;
}

namespace Zelvan {

class ZVScene_FairyLandBoss : public ZVScene {
public:
    static constexpr ZVSceneType kind = sceneFairyLandBoss;

    virtual void async_handle_get_st_world_boss_player_data(Dictionary* reply) {}
    virtual void async_handle_get_st_world_boss_info(Dictionary* reply) {}
    virtual void async_handle_fight_st_world_boss(Dictionary* reply) {}
    virtual void async_handle_clear_death_cd(Dictionary* reply) {}
    virtual void async_handle_player_death_cd(Dictionary* push) {}
    virtual void async_handle_close_st_world_boss(Dictionary* push) {}
    virtual void async_handle_defeat_st_world_boss(Dictionary* push) {}
    virtual void async_handle_hurt_st_world_boss(Dictionary* push) {}
    virtual void async_handle_st_boss_all_player_info(Dictionary* reply) {}
    virtual void async_handle_strengthen_combat(Dictionary* reply) {}
};

}  // namespace Zelvan
