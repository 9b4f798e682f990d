// What replies tell the scene of the realm's boss, where two servers fight.
#pragma once

#include "core/ZVSceneType.h"

namespace engine {
// The declaration is enough, as the methods below take the dictionary by pointer only.
class Dictionary;
}

namespace Zelvan {

// A scene implements all of these methods, since each is pure virtual. The parameter's name tells
// an answer to a request (reply) from news that the server sends by itself (push).
class RealmBossPlace {
public:
    static constexpr ZVSceneType kind = sceneFairyLandBoss;

    virtual void async_handle_get_st_world_boss_player_data(engine::Dictionary* reply) = 0;
    virtual void async_handle_get_st_world_boss_info(engine::Dictionary* reply) = 0;
    virtual void async_handle_fight_st_world_boss(engine::Dictionary* reply) = 0;
    virtual void async_handle_clear_death_cd(engine::Dictionary* reply) = 0;
    virtual void async_handle_player_death_cd(engine::Dictionary* push) = 0;
    virtual void async_handle_close_st_world_boss(engine::Dictionary* push) = 0;
    virtual void async_handle_defeat_st_world_boss(engine::Dictionary* push) = 0;
    virtual void async_handle_hurt_st_world_boss(engine::Dictionary* push) = 0;
    virtual void async_handle_st_boss_all_player_info(engine::Dictionary* reply) = 0;
    virtual void async_handle_strengthen_combat(engine::Dictionary* reply) = 0;

protected:
    // Protected and not virtual: nobody can delete a scene through this interface, which therefore
    // never owns it.
    ~RealmBossPlace() = default;
};

}  // namespace Zelvan
