// The place of a world boss, where a whole server fights. What replies tell it is here; the fight is still to come.
#pragma once

#include "scene/ZVScene.h"

namespace engine {
class Dictionary;
}

namespace Zelvan {

class ZVScene_WorldBoss : public ZVScene {
public:
    static constexpr ZVSceneType kind = sceneWorldBoss;

    virtual void set_death_cd(int seconds) {}  // 0: alive
    virtual void async_handle_player_count(Dictionary* reply) {}

    virtual void async_handle_get_world_boss_data(Dictionary* reply) {}
    virtual void async_handle_fight_world_boss(Dictionary* reply) {}
    virtual void async_handle_clear_death_cd(Dictionary* reply) {}
    virtual void async_handle_get_defeat_record_list(Dictionary* reply) {}
    virtual void async_handle_super_reborn(Dictionary* reply) {}
    virtual void async_handle_strengthen_combat(Dictionary* reply) {}
    virtual void async_handle_close_world_boss(Dictionary* push) {}
    virtual void async_handle_defeat_world_boss(Dictionary* push) {}
    virtual void async_handle_hurt_world_boss(Dictionary* push) {}
    virtual void async_handle_player_death_cd(Dictionary* push) {}
    virtual void async_handle_update_world_boss_position(Dictionary* push) {}
    virtual void async_handle_player_world_boss_buff(Dictionary* reply) {}
};

}  // namespace Zelvan
