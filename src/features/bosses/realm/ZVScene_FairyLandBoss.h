// The place of the realm's boss, where two servers vie for the greater damage.
#pragma once

#include "UI/panels/AsksServer.h"
#include "features/bosses/raid/BossScene.h"
#include "scene/seams/RealmBossPlace.h"

#include <array>

namespace Zelvan {

class Scene_FairyLandBoss_BossInfo;
class Scene_FairyLandBoss_CDTime;
class Scene_FairyLandBoss_FightTeam;

class ZVScene_FairyLandBoss : public BossScene, public RealmBossPlace, public AsksServer {
public:
    using RealmBossPlace::kind;

    ZVScene_FairyLandBoss();

    static std::string short_number(long long value);  // 9999, and 2万 from 10001 on
    long long boss_max_health() const;
    void event_strengthen();  // the donation window; no control leads there

    void onEnterTransitionDidFinish() override;
    void askServer() override;

    void async_handle_get_st_world_boss_player_data(Dictionary* reply) override;
    void async_handle_get_st_world_boss_info(Dictionary* reply) override;
    void async_handle_fight_st_world_boss(Dictionary* reply) override { takeFightResult(reply); }
    void async_handle_clear_death_cd(Dictionary* reply) override { takeClearResult(reply); }
    void async_handle_player_death_cd(Dictionary* push) override;
    void async_handle_close_st_world_boss(Dictionary*) override { announceEnd(); }
    void async_handle_defeat_st_world_boss(Dictionary*) override { announceEnd(); }
    void async_handle_hurt_st_world_boss(Dictionary* push) override;
    void async_handle_st_boss_all_player_info(Dictionary* reply) override;
    void async_handle_strengthen_combat(Dictionary*) override {}  // only the donation window shows it

private:
    void config();
    void initControls();
    void addDamageList();
    void addServers();
    void addAward();

    void event_clear_cd() override;
    void event_exit() override;
    void goHome() override;

    void askForPlayers() override;
    void sendFight() override;
    void sendMove(short fromX, short fromY, short toX, short toY) override;
    Point placeAfterFight() const override;

    void showBoss(Dictionary* state);
    void showStandings(Dictionary* servers);
    void setChallengeTime(int seconds) override;
    void set_death_cd(int seconds);

    int bossOrder_ = 0;
    // In the display.
    Scene_FairyLandBoss_CDTime* challengeClock_ = nullptr;
    Scene_FairyLandBoss_BossInfo* bossInfo_ = nullptr;
    std::array<Scene_FairyLandBoss_FightTeam*, 2> teams_{};
};

}  // namespace Zelvan
