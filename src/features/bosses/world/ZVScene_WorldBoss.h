// The place of a world boss, where a whole server fights. Its display is built in WorldBossDisplay.cpp.
#pragma once

#include "UI/panels/AsksServer.h"
#include "features/bosses/raid/BossScene.h"
#include "scene/seams/WorldBossPlace.h"

#include <optional>

namespace Zelvan {

class ZVProgressBar;

class ZVScene_WorldBoss : public BossScene, public WorldBossPlace, public AsksServer {
public:
    using WorldBossPlace::kind;

    ZVScene_WorldBoss();

    int getDatMaxHealth() const { return maxHealth_; }
    unsigned char getBossId() const { return bossId_; }

    void onEnterTransitionDidFinish() override;
    void askServer() override;
    void ZVOnTouch(Object* data, int tag) override;

    void set_death_cd(int seconds) override;
    void async_handle_player_count(Dictionary* reply) override;
    void async_handle_get_world_boss_data(Dictionary* reply) override;
    void async_handle_fight_world_boss(Dictionary* reply) override { takeFightResult(reply); }
    void async_handle_clear_death_cd(Dictionary* reply) override { takeClearResult(reply); }
    void async_handle_get_defeat_record_list(Dictionary* reply) override;
    void async_handle_super_reborn(Dictionary* reply) override;
    void async_handle_strengthen_combat(Dictionary* reply) override;
    void async_handle_close_world_boss(Dictionary*) override { announceEnd(); }
    void async_handle_defeat_world_boss(Dictionary*) override { announceEnd(); }
    void async_handle_hurt_world_boss(Dictionary* push) override;
    void async_handle_player_death_cd(Dictionary* push) override;
    void async_handle_update_world_boss_position(Dictionary* push) override;
    void async_handle_player_world_boss_buff(Dictionary* reply) override;

private:
    enum Inspiration : unsigned char { withSkill, withIngots };  // as the server counts them

    void config();
    void initControls();
    void addBossFrame();
    void addCounters();
    void addInspiration();
    void addDamageList();
    void addDeathControls();
    void refresh_health();
    void set_hurt(int change);
    void showDeath(bool dead) override;
    void setChallengeTime(int seconds) override;

    void event_skill();
    void event_ingot();
    void event_super_reborn();
    void event_clear_cd() override;
    void event_exit() override;
    void goHome() override;

    void refresh_joined_players(float);
    void askForRecords() const;
    void askForPlayers() override;
    void sendFight() override;
    void sendMove(short fromX, short fromY, short toX, short toY) override;
    Point placeAfterFight() const override;

    unsigned char bossId_ = 0;
    int health_ = 0, maxHealth_ = 0;
    std::optional<int> rebirthsLeft_;

    // In the display.
    ZVUIBase *bossIcon_ = nullptr, *buffIcon_ = nullptr;
    Label *bossName_ = nullptr, *healthText_ = nullptr, *buffText_ = nullptr;
    ZVProgressBar* healthBar_ = nullptr;
    ZV_UICDTime* challengeTimer_ = nullptr;
    ZV_UITextSprite* joinedPlayers_ = nullptr;
    ZVButton *skillButton_ = nullptr, *ingotButton_ = nullptr, *rebirthButton_ = nullptr;
};

}  // namespace Zelvan
