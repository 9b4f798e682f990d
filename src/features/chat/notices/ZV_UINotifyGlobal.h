// The banner over every scene. It shows one text at a time, and holds them back during battles and loading.
#pragma once

#include "engine/objects/Object.h"
#include "game/Announcer.h"

#include <deque>
#include <initializer_list>
#include <string>

namespace Zelvan {

class ZV_UINotifyGlobal final : public Object, public Announcer {
public:
    static ZV_UINotifyGlobal* _instance();

    void show_text(std::string markup);

    // The words for each push stand in NotifyGlobalTexts.cpp.
    void handle_notify_player_take_bible(Dictionary* push) override;
    void handle_notify_player_take_bible_kill_monster(Dictionary* push) override;
    void handle_notify_send_flower(Dictionary* push) override;
    void handle_notify_pass_tower(Dictionary* push) override;
    void handle_notify_update_rulai_status(Dictionary* push) override;
    void handle_notify_get_pet_animal_exp(Dictionary* push) override;
    void handle_notify_spring_festival_pet_award(Dictionary* push) override;
    void handle_notify_find_immortal_five_notify(Dictionary* push) override;
    void handle_notify_award_library_stunt_notify(Dictionary* push) override;
    void handle_notify_unlock_supernatural(Dictionary* push) override;
    void handle_notify_player_gather_nimbus(Dictionary* push) override;
    void handle_notify_study_exclusive_supernatural_notify(Dictionary* push) override;
    void handle_notify_lantern_award(Dictionary* push) override;
    void handle_dragonball_notify(Dictionary* push) override;
    void handle_st_take_bible(Dictionary* push) override;
    void handle_st_take_bible_berobbed(Dictionary* push) override;

    // Contests.
    void handle_notify_update_server_war_step(Dictionary* push) override;
    void handle_notify_server_war_winner(Dictionary* push) override;
    void handle_super_sport_notify_global(Dictionary* push) override;
    void handle_chaos_pk_notify(Dictionary* push) override;
    void handle_faction_war_notify_open_faction_war(Dictionary* push) override;
    void handle_faction_war_notify_faction_war_over(Dictionary* push) override;
    void handle_world_faction_war_update_world_faction_war_step(Dictionary* push) override;
    void handle_world_faction_war_world_faction_war_winner(Dictionary* push) override;
    void handle_world_faction_war_update_server_faction_war_step(Dictionary* push) override;
    void handle_world_faction_war_server_faction_war_winner(Dictionary* push) override;

    // Bosses and the realm.
    void handle_world_boss_open_world_boss(Dictionary* push) override;
    void handle_world_boss_close_world_boss(Dictionary* push) override;
    void handle_world_boss_defeat_world_boss(Dictionary* push) override;
    void handle_world_boss_low_health(Dictionary* push) override;
    void handle_notify_fairyland_change_status(Dictionary* push) override;
    void handle_fairyland_boss_open_st_world_boss(Dictionary* push) override;
    void handle_fairyland_boss_close_st_world_boss(Dictionary* push) override;
    void handle_fairyland_boss_defeat_world_boss(Dictionary* push) override;
    void handle_fairyland_boss_low_health(Dictionary* push) override;

private:
    // Every %s of the format is one of the push's names.
    template <class... Keys>
    void tell(const char* format, Dictionary* push, Keys... keys);
    struct StepText {
        int step;
        const char* text;
    };
    void tellStep(Dictionary* push, std::initializer_list<StepText> texts);

    void update_action(float);
    void checkAgainIn(float seconds);
    static void display_text_in_scene(const std::string& markup);

    std::deque<std::string> queue_;  // the oldest in front, also while it shows
    bool showing_ = false;
};

}  // namespace Zelvan
