// The panel on which battles are played back. The server has fought them; the stage only brings on the actors and
// keeps them in step. An opener gives it a background, the report and a kind of result, and starts it
// (battle/Launch.h). Sides are true for left. Main thread.
#pragma once

#include "UI/panels/ZVWindows.h"
#include "battle/report/BattleCourse.h"
#include "battle/report/ZV_FightPlayerInfo.h"
#include "battle/stage/BattleField.h"
#include "battle/stage/Fight.h"

#include <atomic>
#include <memory>

namespace engine {
class Array;
}  // namespace engine

namespace Zelvan {

class EffectText;
class ZV_FightMeta;
class ZVScene;

class ZV_FightStage : public ZVWindows {
public:
    ZV_FightStage();
    ~ZV_FightStage() override;

    // For the opener: the looks (ZV_FightStage.cpp) ...
    void set_background_random();
    void set_background_single(const std::string& sheet, const std::string& frame);
    void set_place_distance(float distance, float leftRise = 0, float rightRise = 0);
    void set_show_skip(bool shown);
    void set_show_stunt(bool shown) { showsStunts_ = shown; }
    void set_show_pet(bool shown) { showsPets_ = shown; }
    void set_fight_speed(float speed) { speed_ = speed; }
    void set_stage_scale(float scale) { field_->setScale(scale); }
    void takeBlackBars();  // the scene's; again when a story has had them
    void setIsReplay(bool isReplay) { isReplay_ = isReplay; }

    // ... the reports (StageReports.cpp). The property "winner_is_mine", when set before, says who has won ...
    void set_war_result(Dictionary* report, const std::string& leftKey = "0", const std::string& rightKey = "1");
    void set_war_result_multi(Array* waves);  // of waveOf(…), played one after the other

    // ... and what follows the last one (StageResults.cpp).
    void set_result_war_preload();
    void set_result_war_replay();
    void set_result_tower(int fame, int coin);
    void set_result_supersport(int fame, int coin);
    void set_result_chaos_pk(int fame, int coin);
    void set_result_take_bible(int fame, int coin);
    void set_result_dujie(int roleId, int health, int state, int stateLevel);
    void set_result_peach(int exp);
    void set_result_server_war();
    void set_result_server_faction_war();
    void set_result_zodiac(int goldOilId);
    void set_result_world_boss(Dictionary* awards);
    void set_result_interactive();
    void set_result_nine_regions(int fame, int coin, int lingqi, int region, int level);
    void set_result_nine_regions(int fame, int coin, int stone);
    void set_result_mission(Dictionary* experience, Dictionary* items);

    // Loads, plays, shows the result. A report that ends or is skipped goes through fight_stop().
    virtual void fight_start();
    virtual void fight_replay();
    virtual void fight_stop();
    virtual void fight_stop(bool showResult);
    void event_skip();
    void close_stage();  // and back to whoever started the battle

    // Around a battle.
    static void effect_ink_marks(std::function<void()> then);
    static void effect_battle_beg();
    static void effect_battle_end();

    bool getWinnerIsMine() const { return winnerIsMine_; }
    bool getIsLoading() const { return isLoading_; }
    bool getShowStunt() const { return showsStunts_; }
    float getSpeed() const { return speed_; }  // multiplies durations: smaller is faster
    float getScaleRatio() const { return field_->getScale(); }
    int current_bout_index() const { return course_.bout(); }

    // For the actors: who stands where, and the fight that is on. The properties "stunt_map", "naturalName" and
    // "naturalName2" have the names of stunts and powers by id.
    BattleField& field() const { return *field_; }
    Fight& fight() const { return *fight_; }
    void attack_pearl();  // goes on with the attacker's attack_pre_super_natural

    // What reaches beyond one actor (StagePowers.cpp). Numbers answered are seconds to wait.
    void inform_dead(ZV_FightRole* role);
    float inform_fuhuo(int monsterId);
    float effect_leishenjianglin(bool left, const EffectText& strike);
    void effect_shock();

    void config() override;
    void initControls() override;
    void setDialogInfo(ZV_DLG_INFO* info) override;  // a call under "block" of its data fills and starts the stage
    void ZVOnTouch(Object* data, int tag) override;
    void onExit() override;
    void visit() override;
    void draw() override;

    // Unused.
    void set_background_multi(const std::string& nameFormat, int count);  // side by side; "%d" counts from 0
    void set_show_name(bool shown) { showsNames_ = shown; }
    void set_result_world_faction_war();
    bool getIsReplay() const { return isReplay_; }
    bool getShowName() const { return showsNames_; }
    bool getShowPet() const { return showsPets_; }

protected:
    virtual void play_next_fight();

    ZV_FightPlayerInfo left_, right_;  // of the report that is on
    int winnerPlayerId_ = 0;
    bool isPlaying_ = false;  // cleared, the report ends after this fight
    bool skipAllowed_ = true;

private:
    // Seconds for which an entrance or an effect holds up the next attack.
    struct Delays {
        float revive = 0, substitute = 0, reborn = 0, shockWave = 0;
    };

    // StageReports.cpp
    bool set_next_war_result();
    void load_player(Dictionary* side, bool left);
    void set_monster_team(int team);
    bool isMyVictory() const;

    // StageLoading.cpp
    void async_action();
    void real_start_fight();

    // StagePlayback.cpp
    bool beginFight();
    void splot_pearl_effect(int index);

    // StagePowers.cpp
    bool playLastPowers(ZV_FightRole* dead);
    void bringSubstitutes(ZV_FightRole* dead);
    void post_effect_super_natural(ZV_FightRole* dead, const EffectText& soul);
    void post_effect_yuan_shen_gong_ji(ZV_FightRole* source, const EffectText& wave);
    void push_player_to_front(ZV_FightRole* role);
    void effect_return(ZV_FightRole* role);
    void effect_reborn(ZV_FightRole* role);
    void effect_substitute(ZV_FightRole* role);

    // StageResults.cpp
    bool isPreload() const;
    void show_fight_result();

    // Children.
    ZVUIBase* const backgroundLayer_;
    BattleField* field_ = nullptr;
    Fight* fight_ = nullptr;
    ZVButton* skipButton_ = nullptr;
    ZV_FightMeta* statusStrip_ = nullptr;

    Weak<ZVScene> scene_;  // whose black bars it has borrowed
    std::shared_ptr<std::atomic<bool>> loadCancelled_ = std::make_shared<std::atomic<bool>>(false);

    Records waves_;
    int waveIndex_ = -1;
    BattleCourse course_;
    Delays delays_;
    int shockFrame_ = 0;

    float speed_ = 0.6f;
    bool winnerIsMine_ = false, isLoading_ = false, isReplay_ = false, pearlsPending_ = false;
    bool showsStunts_ = true, showsNames_ = true, showsPets_ = true;
};

}  // namespace Zelvan
