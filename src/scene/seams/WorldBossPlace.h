// What replies tell the scene of a world boss, where a whole server fights.
#pragma once

#include "core/ZVSceneType.h"

namespace engine {
// Only pointers to it appear below, so the full class need not be included.
class Dictionary;
}

namespace Zelvan {

// The scene itself implements this, and callers need not include its class. A parameter called
// reply is an answer to a request, one called push is news that the server sends by itself.
class WorldBossPlace {
public:
    static constexpr ZVSceneType kind = sceneWorldBoss;

    // Takes plain seconds, unlike the other methods: the caller has to read them out of its
    // dictionary first.
    virtual void set_death_cd(int seconds) = 0;  // 0: alive
    virtual void async_handle_player_count(engine::Dictionary* reply) = 0;

    virtual void async_handle_get_world_boss_data(engine::Dictionary* reply) = 0;
    virtual void async_handle_fight_world_boss(engine::Dictionary* reply) = 0;
    virtual void async_handle_clear_death_cd(engine::Dictionary* reply) = 0;
    virtual void async_handle_get_defeat_record_list(engine::Dictionary* reply) = 0;
    virtual void async_handle_super_reborn(engine::Dictionary* reply) = 0;
    virtual void async_handle_strengthen_combat(engine::Dictionary* reply) = 0;
    virtual void async_handle_close_world_boss(engine::Dictionary* push) = 0;
    virtual void async_handle_defeat_world_boss(engine::Dictionary* push) = 0;
    virtual void async_handle_hurt_world_boss(engine::Dictionary* push) = 0;
    virtual void async_handle_player_death_cd(engine::Dictionary* push) = 0;
    virtual void async_handle_update_world_boss_position(engine::Dictionary* push) = 0;
    virtual void async_handle_player_world_boss_buff(engine::Dictionary* reply) = 0;

protected:
    // Protected, so that a holder of this interface cannot delete the scene behind it.
    ~WorldBossPlace() = default;
};

}  // namespace Zelvan
