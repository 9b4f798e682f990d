/*
 * Checks the two boss scenes, world and realm, together with the damage ranking and its texts. A
 * Raid registers both scenes on bare ground and enters one; arrive() finishes the entrance and
 * places the player, and meet() adds the boss. Tests then move the player or feed pushes, and
 * count requests or read what is shown. Deaths, rebirth prices and the battle stage share the
 * scene's state, so the order of the pushes is often the very thing tested. The ranking and text
 * rules at the end need no scene.
 */
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/panels/AsksServer.h"
#include "battle/Launch.h"
#include "core/WorldKeys.h"
#include "engine/files/UserDefaults.h"
#include "features/bosses/BossesPanels.h"
#include "features/bosses/realm/ZVScene_FairyLandBoss.h"
#include "features/bosses/realm/ZV_UIFairyLandBoss_Contribute.h"
#include "features/bosses/world/ZVScene_WorldBoss.h"
#include "scene/SceneAccess.h"
#include "scene/SceneRegistry.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/walking/ZVRoleLayer.h"
#include "tests/support/TestTown.h"
#include "tests/support/Until.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Zelvan;

namespace {
// The player's own id, used alike for the town, the reports and the player lists so that the
// scenes recognise him in them.
constexpr int own = 1;

// The smallest report the tests use for a stage: two players, the own one winning against -1. The
// caller must hold the returned Ref while the scene works with the bare pointer.
Ref<Dictionary> victory() {
    return recordOf(
        {{"war_result", {{"winner_player_id", own}, {"player_data", {{{"player_id", own}}, {{"player_id", -1}}}}}}});
}

// Keeps the real scene's behaviour but replaces its scene file by a record with a single value.
// The member needs this-> because it comes from a base that depends on the template parameter.
template <class Scene>
struct OnBareGround : Scene {
    OnBareGround() { this->plistSuffix_ = "qingtianlin"; }
    Dictionary* readSceneFile() override { return record({{"parallax", box(1)}}); }
};

struct Raid : TestTown {
    explicit Raid(ZVSceneType kind, int vipLevel = 3)
        : TestTown({{"vip_level", vipLevel}, {"st_main_player_id", own}}, lived) {
        // Both kinds must be registered before the world is told to enter one, since that call
        // builds the scene.
        registerScene<OnBareGround<ZVScene_WorldBoss>>(sceneWorldBoss);
        registerScene<OnBareGround<ZVScene_FairyLandBoss>>(sceneFairyLandBoss);
        world()->sceneDidFinishedPrepareWithSceneType(kind);
    }
    void arrive() {
        wait(3);
        // Puts the player far from the boss that meet() places at (650, 325), so no fight is asked
        // for before a test moves him.
        currentScene()->setPlayerMainRole({100, 100});
        // Takes the black entrance mask away with no fading time.
        currentScene()->show_black_mask_layer(false, 0);
        wait(0.2f);
    }
    void meet(int boss) {
        // The entrance comes first, so the boss's data reach a scene that already has its player.
        // Pushes meant to come early must be sent before meet().
        arrive();
        reply("world_boss.get_world_boss_data",
              {{"world_boss_id", boss}, {"status", 1}, {"monster_id", 9}, {"position_x", 650}, {"position_y", 325}});
    }
    // Places the player to the left of and below the boss: with the boss at (650, 325), a distance
    // of (60, 90) means (590, 235). The boss, monster 9, must already exist.
    void standOff(const Point& distance) { mainRole()->setPosition(npcById(9)->getPosition() - distance); }
    // Waits first and then empties the whole request list, so a request is counted once and those
    // with other names are lost to later calls. The name is matched as a prefix because arguments
    // may follow it.
    int requests(const std::string& name, float seconds) {
        wait(seconds);
        return int(std::ranges::count_if(sent(), [&](const std::string& sent) { return sent.starts_with(name); }));
    }
};
constexpr const char* fight = "world_boss.fight_world_boss";
}  // namespace

TEST(WorldBoss, AsksForAFightWithinReachAndAgainWhenARefusalHasBeenRead) {
    Raid raid(sceneWorldBoss);
    raid.meet(1);
    // The axes have separate limits, 60 across and 90 up. One unit too many on either is enough to
    // prevent the fight.
    for (const Point tooFar : {Point(61, 0), Point(0, 91)}) {
        raid.standOff(tooFar);
        EXPECT_EQ(raid.requests(fight, 0.2f), 0);
    }
    raid.standOff({60, 90});
    // Standing within reach for 4.8 seconds yields one request, so an unanswered one is not
    // repeated with every frame.
    EXPECT_EQ(raid.requests(fight, 4.8f), 1);
    raid.reply(fight, {{"result", 1}});
    EXPECT_EQ(raid.hint(), "战斗CD中");
    // Together the two waits place the next attempt between 2.5 and 3.5 seconds after the refusal.
    EXPECT_EQ(raid.requests(fight, 2.5f), 0);
    EXPECT_EQ(raid.requests(fight, 1), 1);
}

TEST(WorldBoss, AFightWithoutItsReportLeavesTheSceneAsItIs) {
    Raid raid(sceneWorldBoss);
    raid.meet(1);
    // The result announces success but no report comes with it. The scene must neither open a
    // stage nor hide the players.
    raid.reply(fight, {{"result", 0}});
    EXPECT_FALSE(openStage());
    EXPECT_TRUE(roleLayer()->isVisible());
    EXPECT_EQ(raid.hint(), "操作失败");
}

TEST(WorldBoss, TheStageReplacesTheRanking) {
    Raid raid(sceneWorldBoss);
    raid.meet(1);
    raid.tap("点击查看明细");
    // Without this the later check that the ranking is gone would also pass if it had never
    // opened.
    ASSERT_TRUE(findPanel(panel::worldBossHurtRanking));
    const auto report = victory();
    sceneOf<ZVScene_WorldBoss>()->async_handle_fight_world_boss(report.get());
    EXPECT_FALSE(raid.shows("名次"));
    EXPECT_FALSE(roleLayer()->isVisible());
    EXPECT_TRUE(openStage());
}

TEST(WorldBoss, ABlowLeavesTheRankingWhereItIsRead) {
    Raid raid(sceneWorldBoss);
    raid.meet(1);
    raid.tap("点击查看明细");
    GivenList hurts;
    // Damage falls as the id rises, so 130 is the last of 30 rows and out of sight until the list
    // is scrolled.
    for (int id = 101; id <= 130; ++id)
        hurts.add({{"player_id", id}, {"nickname", std::to_string(id)}, {"hurt_health", 1000 - id}});
    raid.reply("world_boss.get_defeat_record_list", {{"record_list", hurts}});
    ASSERT_FALSE(raid.shows("130"));
    raid.swipe(findPanel(panel::worldBossHurtRanking), {0, 2000});
    ASSERT_TRUE(raid.shows("130"));
    // The same list again, as after another blow: rebuilding the rows must keep the scroll
    // position.
    raid.reply("world_boss.get_defeat_record_list", {{"record_list", hurts}});
    EXPECT_TRUE(raid.shows("130"));

    GivenList fewer;
    for (int id = 101; id <= 115; ++id)
        fewer.add({{"player_id", id}, {"nickname", std::to_string(id)}, {"hurt_health", 1000 - id}});
    // With 15 rows the old position lies beyond the end. It has to be pulled back until the last
    // row, 115, is visible.
    raid.reply("world_boss.get_defeat_record_list", {{"record_list", fewer}});
    EXPECT_TRUE(raid.shows("115"));
}

TEST(WorldBoss, AStageThatSomebodyElseClosesGivesTheSceneBack) {
    Raid raid(sceneWorldBoss);
    raid.meet(1);
    const auto report = victory();
    sceneOf<ZVScene_WorldBoss>()->async_handle_fight_world_boss(report.get());
    ASSERT_TRUE(openStage());
    ASSERT_FALSE(raid.shows("世界BOSS_退出"));
    // The stage is closed from outside and not by its own ending, yet the scene has to restore
    // players, touches and the exit button, and ask for the players anew.
    closeAllPanels();
    EXPECT_EQ(raid.requests("town.get_players", 1), 2);  // the first on entering
    EXPECT_TRUE(roleLayer()->isVisible());
    EXPECT_FALSE(roleLayer()->getIgnoreTouchEvent());
    EXPECT_TRUE(raid.shows("世界BOSS_退出"));
}

TEST(WorldBoss, WhoComesLastToAFullPlaceHasHisPetWithHim) {
    Raid raid(sceneWorldBoss);
    raid.meet(1);
    GivenList players;
    // 26 others come before the own player, so a limit applied simply in list order could cut him
    // off.
    for (int id = 101; id <= 126; ++id) players.add({{"player_id", id}, {"role_id", 1}});
    players.add({{"player_id", own}, {"role_id", 1}});
    raid.reply("town.get_players", {{"player_infos", players}});
    std::string asked;
    // Each look empties the request list, so the match is kept in a variable outside the lambda
    // while waiting goes on.
    until([&] {
        for (const std::string& sent : raid.sent())
            if (sent.starts_with("pet_animal.get_players_pet_info")) asked = sent;
        return !asked.empty();
    });
    // The request ends with its list of ids, and the own id 1 has to be the last of them.
    EXPECT_TRUE(asked.ends_with(" 1]")) << asked;
}

TEST(WorldBoss, TheAlertOfTheEndStaysUnderTheFinger) {
    Raid raid(sceneWorldBoss);
    raid.meet(1);
    raid.reply("world_boss.defeat_world_boss");
    raid.wait(2.5f);
    // Holding a Ref keeps the alert alive, so a second alert cannot be given the same address and
    // pass the comparison below for the first.
    const Ref<ZVContentPlaneBase> alert = findPanel(panel::tipWindows);
    ASSERT_TRUE(alert);
    raid.wait(2.5f);
    EXPECT_EQ(findPanel(panel::tipWindows), alert.get());
}

TEST(WorldBoss, BearsEarlyPushesAndAnUnknownBoss) {
    Raid raid(sceneWorldBoss);
    // The death arrives before any boss is known. Its barrier still has to stand once the scene is
    // ready.
    raid.reply("world_boss.player_death_cd", {{"player_id", own}, {"cd_seconds", 10}});
    raid.reply("world_boss.update_world_boss_position");
    raid.meet(77);
    raid.reply("world_boss.update_world_boss_position");
    EXPECT_GT(roleLayer()->getBarrierX(), 0);
    // meet() has already used 3.2 seconds of the 10, and 7 more make 10.2. The barrier and the
    // revival button must then be gone, even though boss 77 is unknown.
    EXPECT_EQ(raid.requests(fight, 7), 0);
    EXPECT_EQ(roleLayer()->getBarrierX(), 0);
    EXPECT_FALSE(raid.shows("立即复活"));
}

TEST(WorldBoss, StandsBeyondTheBarrierOnAVeryWideScreen) {
    Raid raid(sceneWorldBoss);
    View::open(View::none, 2400, 1080);
    // The scene is entered again because its first layout was made before the screen changed.
    world()->sceneDidFinishedPrepareWithSceneType(sceneWorldBoss);
    raid.reply("world_boss.player_death_cd", {{"player_id", own}, {"cd_seconds", 10}});
    raid.meet(1);
    EXPECT_GT(roleLayer()->getBarrierX(), 0);
    // The barrier must stay to the left of the boss, or a dead player could stand within its
    // reach.
    EXPECT_LT(roleLayer()->getBarrierX(), npcById(9)->getX());
}

TEST(WorldBoss, RebirthsGetDearer) {
    Raid raid(sceneWorldBoss);
    raid.meet(1);
    raid.reply("world_boss.player_death_cd", {{"player_id", own}, {"cd_seconds", 60}});
    // The price is 5 for each rebirth already begun, 5 * (6 - left): 5 left cost 5, and 1 left
    // costs 25. For 9 left that would be -15, and the price stops at 0.
    for (const auto& [left, price] : {std::pair{5, "5"}, {1, "25"}, {9, "0"}}) {
        raid.reply("world_boss.player_world_boss_buff", {{"reborn_times", left}});
        raid.tap("浴火重生");
        EXPECT_EQ(raid.question(), std::string("花费") + price + "元宝清除CD并立即战斗？");
        raid.tap("确定");
        // A refusal keeps the player dead, so the button is there for the next round. The cooldown
        // of 60 seconds outlasts all three rounds.
        raid.reply("world_boss.super_reborn", {{"result", 6}});
        raid.wait(3.5f);  // the hint would take the touch
    }
    // Nothing has emptied the request list during the loop, so the three confirmed rebirths are
    // counted together.
    EXPECT_EQ(raid.requests("world_boss.super_reborn", 0), 3);
}

TEST(WorldBoss, ASecondRebirthIsNotOfferedAtTheFirstOnesPrice) {
    Raid raid(sceneWorldBoss);
    raid.meet(1);
    // The push that tells of the own death. It says nothing about how many rebirths are left.
    const auto die = [&] { raid.reply("world_boss.player_death_cd", {{"player_id", own}, {"cd_seconds", 60}}); };
    die();
    raid.reply("world_boss.player_world_boss_buff", {{"reborn_times", 5}});
    raid.tap("浴火重生");
    raid.tap("确定");
    raid.wait(11);  // its answer never comes
    die();
    // The number left is still the old one, so no price can be named. The button stays silent
    // until the next push says 4, which costs 10.
    raid.tap("浴火重生");
    EXPECT_EQ(raid.question(), "");
    raid.reply("world_boss.player_world_boss_buff", {{"reborn_times", 4}});
    raid.tap("浴火重生");
    EXPECT_EQ(raid.question(), "花费10元宝清除CD并立即战斗？");
}

TEST(WorldBoss, NobodyPaysForALifeThatHasComeBackByItself) {
    Raid raid(sceneWorldBoss);
    raid.meet(1);
    raid.reply("world_boss.player_world_boss_buff", {{"reborn_times", 5}});
    for (const char* button : {"立即复活", "浴火重生"}) {
        // A cooldown of 2 seconds ends during the wait of 3, and the open question has to go with
        // it, whichever button raised it.
        raid.reply("world_boss.player_death_cd", {{"player_id", own}, {"cd_seconds", 2}});
        raid.tap(button);
        EXPECT_NE(raid.question(), "");
        raid.wait(3);
        EXPECT_EQ(raid.question(), "");
    }
}

TEST(WorldBoss, RebirthThatIsNewToThePlayerHasAPlaceOfItsOwn) {
    Raid raid(sceneWorldBoss, 0);
    raid.meet(1);
    // The level rises from 0 to 3 after the scene was laid out, so the rebirth button has to find
    // its place later. The tap shows that nothing covers it.
    raid.world()->set(box(3), key::vip_level);
    raid.reply("world_boss.player_world_boss_buff", {{"reborn_times", 5}});
    raid.reply("world_boss.player_death_cd", {{"player_id", own}, {"cd_seconds", 60}});
    raid.tap("浴火重生");
    EXPECT_EQ(raid.question(), "花费5元宝清除CD并立即战斗？");
}

TEST(RealmBoss, WhoHidesTheOthersStillHearsHowLongHeIsDead) {
    UserDefaults::setBool("hide_other_players", true);
    Raid raid(sceneFairyLandBoss);
    raid.arrive();
    raid.reply("st_town.get_players");
    // The player list came back without entries and the others are hidden, yet the request that
    // brings the time of death must still follow.
    EXPECT_TRUE(until([&] { return raid.requests("st_world_boss.get_st_boss_all_player_info", 0) != 0; }));
    UserDefaults::setBool("hide_other_players", false);
}

TEST(RealmBoss, WhoWasCutOffAsksAgainHowLongHeIsDead) {
    Raid raid(sceneFairyLandBoss);
    raid.arrive();
    // Drops the requests of the entrance, so the single one counted below belongs to the renewed
    // asking.
    raid.sent();
    askServerAgain();
    EXPECT_EQ(raid.requests("st_town.get_players", 0.5f), 1);
}

TEST(RealmBoss, OnlyTheFirstTwoServersStandAndMayLead) {
    Raid raid(sceneFairyLandBoss);
    raid.arrive();
    // Gives the servers their damage in list order and tells whether a leader's mark is shown.
    const auto leadsWith = [&](std::initializer_list<long long> hurts) {
        GivenList servers;
        for (const long long hurt : hurts) servers.add({{"server_info", {{"total_hurt_value", hurt}}}});
        raid.reply("st_world_boss.get_st_world_boss_player_data", {{"server_infos", servers}});
        return raid.shows("st_leaditem");
    };
    raid.reply("st_world_boss.get_st_world_boss_info", {{"boss_total_health", 1}});
    // The second server leads with a value far beyond 32 bits. In the next case just the third has
    // damage, and it earns no mark.
    EXPECT_TRUE(leadsWith({1, 1LL << 60}));
    EXPECT_FALSE(leadsWith({0, 0, 9}));
}

TEST(RealmBoss, AnImpatientFingerDonatesOnce) {
    TestTown town;
    const auto* window = town.open<ZV_UIFairyLandBoss_Contribute>();
    const Size face = window->getContentSize();
    // Both taps hit the same point with no answer in between, so the second must not send another
    // donation.
    for (int tap = 0; tap < 2; ++tap) town.tapAt(window->toWorld({face.width / 2, face.height / 10}));
    EXPECT_EQ(town.sent(), TestTown::Texts{"st_world_boss.strengthen_combat inspire_type=7"});
}

TEST(RealmBoss, TheClockRunsUnderAHailOfBlows) {
    Raid raid(sceneFairyLandBoss);
    raid.arrive();
    // The replies come 0.3 seconds apart. A clock that began a whole second anew with each of them
    // would never get to show its number.
    for (int blow = 0; blow < 5; ++blow) {
        raid.reply("st_world_boss.get_st_world_boss_info", {{"status", 1}, {"left_seconds", 7}});
        raid.wait(0.3f);
    }
    EXPECT_TRUE(raid.shows("st_countdown_7"));
}

TEST(BossDamage, OthersAddUpBeyond32BitsAndTheOwnCountsOnce) {
    TestTown town({{"main_player_id", own}});
    GivenList records;
    // Each blow fits 32 bits, but player 2's two add up to 4000000000. The own records 0, 100 and
    // 50 count as 100 and not as their sum, and player 3 with -5 is not listed.
    for (const auto& [player, hurt] :
         {std::pair{own, 0}, {own, 100}, {2, 2000000000}, {own, 50}, {2, 2000000000}, {3, -5}})
        records.add({{"player_id", player}, {"hurt_health", hurt}});
    const Ranking ranking = worldRanking(recordOf({{"record_list", records}}).get());
    // An ASSERT, because the lines below index the ranking and would read past the end of a
    // shorter one.
    ASSERT_EQ(ranking.size(), 2u);
    EXPECT_EQ(ranking[0].hurt, 4000000000);
    EXPECT_EQ(ranking[1].hurt, 100);
    EXPECT_EQ(ownRank(ranking), 2);
}

TEST(BossDamage, Texts) {
    // The world text raises a share below one percent to 1.00%, so 9000 of a million differs from
    // the realm's 0.90%. A total of 0 gives 0.00% and no division by zero. Short numbers round up
    // in the realm, 10001 to 2万, but down in the world text, 12345 to 1万.
    const std::pair<std::string, const char*> cases[] = {
        {worldDamageText(12345, 1000000), "1万(1.23%)"},     {worldDamageText(9000, 1000000), "9000(1.00%)"},
        {worldDamageText(9000, 0), "9000(0.00%)"},           {realmDamageText(9000, 1000000), "9000(0.90%)"},
        {realmNameOf({"听雨", "s_二区_"}), "二区-听雨"},     {realmNameOf({"听雨", "_"}), "听雨"},
        {ZVScene_FairyLandBoss::short_number(9999), "9999"}, {ZVScene_FairyLandBoss::short_number(10000), "1万"},
        {ZVScene_FairyLandBoss::short_number(10001), "2万"}};
    for (const auto& [text, expected] : cases) EXPECT_EQ(text, expected);
}
