// Who announces the deeds and the luck of others, as modules and panels see him. Each push has its own words.
#pragma once

#include "core/Provided.h"

namespace Zelvan {

class Announcer : public Provided<Announcer> {
public:
    virtual void handle_notify_player_take_bible(Dictionary* push) = 0;
    virtual void handle_notify_player_take_bible_kill_monster(Dictionary* push) = 0;
    virtual void handle_notify_send_flower(Dictionary* push) = 0;
    virtual void handle_notify_pass_tower(Dictionary* push) = 0;
    virtual void handle_notify_update_rulai_status(Dictionary* push) = 0;
    virtual void handle_notify_get_pet_animal_exp(Dictionary* push) = 0;
    virtual void handle_notify_spring_festival_pet_award(Dictionary* push) = 0;
    virtual void handle_notify_find_immortal_five_notify(Dictionary* push) = 0;
    virtual void handle_notify_award_library_stunt_notify(Dictionary* push) = 0;
    virtual void handle_notify_unlock_supernatural(Dictionary* push) = 0;
    virtual void handle_notify_player_gather_nimbus(Dictionary* push) = 0;
    virtual void handle_notify_study_exclusive_supernatural_notify(Dictionary* push) = 0;
    virtual void handle_notify_lantern_award(Dictionary* push) = 0;
    virtual void handle_dragonball_notify(Dictionary* push) = 0;
    virtual void handle_st_take_bible(Dictionary* push) = 0;
    virtual void handle_st_take_bible_berobbed(Dictionary* push) = 0;

    // Contests.
    virtual void handle_notify_update_server_war_step(Dictionary* push) = 0;
    virtual void handle_notify_server_war_winner(Dictionary* push) = 0;
    virtual void handle_super_sport_notify_global(Dictionary* push) = 0;
    virtual void handle_chaos_pk_notify(Dictionary* push) = 0;
    virtual void handle_faction_war_notify_open_faction_war(Dictionary* push) = 0;
    virtual void handle_faction_war_notify_faction_war_over(Dictionary* push) = 0;
    virtual void handle_world_faction_war_update_world_faction_war_step(Dictionary* push) = 0;
    virtual void handle_world_faction_war_world_faction_war_winner(Dictionary* push) = 0;
    virtual void handle_world_faction_war_update_server_faction_war_step(Dictionary* push) = 0;
    virtual void handle_world_faction_war_server_faction_war_winner(Dictionary* push) = 0;

    // Bosses and the realm.
    virtual void handle_world_boss_open_world_boss(Dictionary* push) = 0;
    virtual void handle_world_boss_close_world_boss(Dictionary* push) = 0;
    virtual void handle_world_boss_defeat_world_boss(Dictionary* push) = 0;
    virtual void handle_world_boss_low_health(Dictionary* push) = 0;
    virtual void handle_notify_fairyland_change_status(Dictionary* push) = 0;
    virtual void handle_fairyland_boss_open_st_world_boss(Dictionary* push) = 0;
    virtual void handle_fairyland_boss_close_st_world_boss(Dictionary* push) = 0;
    virtual void handle_fairyland_boss_defeat_world_boss(Dictionary* push) = 0;
    virtual void handle_fairyland_boss_low_health(Dictionary* push) = 0;

protected:
    ~Announcer() = default;
};

}  // namespace Zelvan
