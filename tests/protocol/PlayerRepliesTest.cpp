// What the player has, where he and the others are.
#include "AccountCenter/RoleSession.h"
#include "UI/ContentTypes.h"
#include "core/WorldKeys.h"
#include "engine/files/UserDefaults.h"
#include "engine/objects/Array.h"
#include "protocol/Dispatch.h"
#include "protocol/Module_Player.h"
#include "protocol/Module_St_town.h"
#include "protocol/Module_Stc_login.h"
#include "protocol/PlayerFigures.h"
#include "protocol/Replies.h"
#include "tests/protocol/ProtocolTest.h"

using namespace Zelvan;
using Lines = ProtocolTest::Lines;

TEST(PlayerReplies, AFigureIsKeptAndShown) {
    const struct {
        int figure;
        long long value;
        const char* key;
        Lines expected;
        int openPanel = panel::none;
    } cases[] = {
        {figure::level,
         21,
         key::player_level,
         {"7 rises", "> role.get_role_list player_id=7", "> quest.town_quest_show"}},
        {figure::level,
         21,
         key::player_level,
         {"> role.get_role_list player_id=7", "> quest.town_quest_show"},
         panel::fightStage},
        {figure::level, 20, key::player_level, {"> quest.town_quest_show"}},
        {figure::coins, 5'000'000'000, key::player_coins, {}},
        {figure::extraPower, 1, key::player_extra_power, {}},
        {figure::emptyGrids, 4, key::player_pack_empty_num, {}},
    };
    for (const auto& [id, value, key, expected, openPanel] : cases) {
        ProtocolTest test({{key::player_level, 20}, {key::player_max_power, 200}, {key::limit_main_quest_id, 3}});
        if (openPanel) test.openPanel(openPanel);
        const GivenFields changed = {{"user_data", {{{"data_type", id}, {"data_value", value}}}}};
        EXPECT_EQ(test.reply("player.update_player_data", changed), expected) << id;
        EXPECT_EQ(worldNum<long long>(key), value) << id;
        EXPECT_EQ(worldBool(key::_fight_update_role_lv), openPanel == panel::fightStage);
    }
}

TEST(PlayerReplies, AMountIsSeenInTheNextSceneToo) {
    ProtocolTest test;
    auto entry = recordOf({{"transport", 1}, {"nickname", "阿青"}});
    test.town.world()->set(box(1), key::mainRole_transport_id);
    test.town.world()->set(entry.get(), key::mod_enter_town);
    EXPECT_EQ(
        test.reply("player.update_player_data", {{"user_data", {{{"data_type", figure::mount}, {"data_value", 4}}}}}),
        (Lines{"7 rides 4", "7 stands"}));
    EXPECT_EQ(numOf(worldDict(key::mod_enter_town), "transport"), 4);
    EXPECT_FALSE(worldValue(key::mainRole_transport_id));
    EXPECT_EQ(textOf(worldDict(key::mod_enter_town), "nickname"), "阿青");
}

TEST(PlayerReplies, NewsOfAnEndedPracticeComeTooLate) {
    ProtocolTest test;
    Module_Player::_instance()->sendCancel_practice();
    const GivenFields news = {{"practice_time", 60}};
    EXPECT_EQ(test.reply("player.get_practice_data", news), Lines{"playerPractice"});
    test.reply("player.cancel_practice");
    EXPECT_EQ(test.reply("player.get_practice_data", news), (Lines{"7 rests", "playerPractice"}));
}

TEST(PlayerReplies, ALoginLeadsIntoTheTownThoughAnEarlierAnswerWasLost) {
    for (const char* entry : {"player.login", "player.player_first_init"}) {
        ProtocolTest test({{key::town_id, 31}});
        test.town.world()->update_player_info(0);
        test.reply(entry);
        EXPECT_FALSE(worldBool(key::reConnect)) << "he has lost the realm, not the game";
        test.reply("player.get_player_info", {{"town_id", 5}});
        EXPECT_EQ(worldNum(key::town_id), 5) << entry;
    }
}

TEST(PlayerReplies, OnlyALoginAsksForATown) {
    ProtocolTest test;
    test.reply("player.login");
    test.town.sent();
    test.town.world()->update_player_info(0);  // he may be choosing his figure
    test.town.wait(11);
    EXPECT_EQ(std::ranges::count(test.town.sent(), "player.get_player_info"), 1) << "the answer was lost";
    test.reply("player.get_player_info", {{"town_id", 5}});
    test.town.sent();
    test.town.world()->update_player_info(0);
    test.town.wait(11);
    EXPECT_EQ(std::ranges::count(test.town.sent(), "player.get_player_info"), 1) << "two answers would send him back";
    for (int asked = 0; asked < 2; ++asked) test.reply("player.get_player_info", {{"town_id", 6}});
    EXPECT_EQ(worldNum(key::town_id), 5);
    test.reply("player.get_player_info", {{"town_id", 6}});
    EXPECT_EQ(worldNum(key::town_id), 6) << "the server sends him there unasked";
}

TEST(PlayerReplies, ASecondTapAsksForNoSecondRole) {
    ProtocolTest test;
    EXPECT_TRUE(Module_Player::_instance()->sendPlayer_first_init(box(3), box("小云")));
    EXPECT_FALSE(Module_Player::_instance()->sendPlayer_first_init(box(3), box("小云")));
}

TEST(PlayerReplies, TheHeartbeatTakesAnAnswerThatRepeatsTheSecondOfAnother) {
    ProtocolTest test;
    test.reply("player.server_time", {{"time", 1000}});  // a new scene has asked
    test.town.world()->PingPong(0);
    test.reply("player.server_time", {{"time", 1000}});
    test.town.world()->PingPong(0);
    EXPECT_FALSE(worldBool(key::reConnect));
    test.town.world()->PingPong(0);
    EXPECT_TRUE(worldBool(key::reConnect)) << "the last one had no answer";
}

TEST(PlayerReplies, NewsThatWaitedAddUp) {
    ProtocolTest test;
    for (int i = 0; i < 2; ++i)
        test.reply("player.receive_player_delay_notify_message",
                   {{"delay_notify_message_list", {{{"type", 1}}, {{"type", 2}}}}});
    EXPECT_EQ(worldValue(key::delayNotification)->arrayValue()->count(), 4);
}

TEST(PlayerReplies, OpenWorldBossesLightTheirFlags) {
    ProtocolTest test;
    test.reply("world_boss.get_world_boss_list",
               {{"boss_list", {{{"world_boss_id", 1}, {"status", 2}}, {{"world_boss_id", 2}, {"status", 4}}}}});
    EXPECT_FALSE(worldBool(key::activity_flag_world_boss_qingtianmu));
    EXPECT_TRUE(worldBool(key::activity_flag_world_boss_chiyanshou));
    EXPECT_TRUE(worldBool(key::activity_flag_world_boss));
}

// In a town, with every window closed.
TEST(PlayerReplies, OfWhichAllFieldsAreMissingAreHarmless) {
    ProtocolTest test;
    for (int module = 0; module < 256; ++module)
        for (int action = 0; action < 256; ++action) dispatchReply(module, action, Dictionary::create());
    test.town.wait(2);
}

TEST(PlayersInTowns, ComeWalkAndGo) {
    const struct {
        const char* reply;
        GivenFields fields;
        Lines expected;
    } cases[] = {
        {"town.enter_town",
         {{"player_id", 8}, {"nickname", "小明"}, {"faction_name", "逍遥"}, {"practice_status", 4}},
         {"8 comes", "小明 [逍遥]", "8 rides 0", "8 rests", "8 has a dragon 0/0", "8 leads 0",
          "> red_envelopes.get_players_pet_info player_list=[8]"}},
        {"town.enter_town", {{"player_id", 8}, {"enter_result", 1}}, {}},
        {"town.leave_town", {{"player_id", 9}}, {"9 goes"}},
        {"town.move_to", {{"player_id", 9}, {"to_x", 650}, {"to_y", 65}}, {"9 walks to 640, 576"}},
        {"town.move_to",
         {{"player_id", 7}, {"from_x", 100}, {"from_y", 200}, {"to_x", 300}, {"to_y", 200}},
         {"> town.move_to from_x=300 from_y=200 to_x=300 to_y=200"}},
        {"town.move_to", {{"player_id", 7}, {"from_x", 300}, {"to_x", 300}}, {}},
        {"st_town.notify_enter_town",
         {{"town_player_info", {{"player_id", 8}, {"nickname", "小明"}, {"server_name", "一服"}}}},
         {"8 comes", "小明 [一服]", "8 rides 0", "8 stands"}},
        {"st_town.notify_image_change", {{"player_id", 9}, {"type", 3}, {"data", 5}}, {"9 rides 5", "9 stands"}},
    };
    for (const auto& [reply, fields, expected] : cases) {
        ProtocolTest test;
        EXPECT_EQ(test.reply(reply, fields), expected) << reply;
    }
}

TEST(PlayersInTowns, ThePlayerStandsWhereTheServerPutHimAndHasLeftTheRealm) {
    ProtocolTest test({{key::st_main_player_id, 70}, {key::login_st_world, true}});
    EXPECT_EQ(
        test.reply("town.enter_town", {{"player_id", 7}, {"position_x", 650}, {"position_y", 65}, {"faction_id", 3}}),
        (Lines{"the player stands there", "7 leads 0"}));
    EXPECT_EQ(numOf(worldDict(key::mod_enter_town), "position_x"), 640);
    EXPECT_EQ(numOf(worldDict(key::mod_enter_town), "position_y"), 576);
    EXPECT_EQ(worldNum(key::faction_id), 3);
    EXPECT_EQ(worldValue(key::st_main_player_id), nullptr);
    EXPECT_EQ(worldValue(key::login_st_world), nullptr);
}

TEST(PlayersInTowns, AnInvitationToTheRealmOutlivesTheLateAnswerOfTheTown) {
    ProtocolTest test;
    test.reply("stc_login.get_login_info", {{"server_host", "realm"}, {"port", 1}});
    test.reply("town.enter_town", {{"player_id", 7}});
    EXPECT_TRUE(worldValue(key::login_st_world));
}

TEST(PlayersInTowns, OthersCanBeHidden) {
    ProtocolTest test;
    UserDefaults::setBool("hide_other_players", true);
    EXPECT_EQ(test.reply("town.enter_town", {{"player_id", 8}}), Lines{});
    EXPECT_EQ(test.reply("town.enter_town", {{"player_id", 7}}).back(),
              "> red_envelopes.get_players_pet_info player_list=[7]");
    UserDefaults::setBool("hide_other_players", false);
}

TEST(Realm, LeadsBackToTheLastTown) {
    const struct {
        const char* reply;
        GivenFields fields;
        int from, to;
    } cases[] = {
        {"st_town.enter_town", {{"result", 5}}, 31, 3},
        {"st_town.leave_town", {}, 31, 3},
        {"st_town.leave_town", {}, 32, 31},
        {"st_town.leave_town", {{"result", 1}}, 32, 32},
        {"st_login.login", {{"result", 1}, {"player_id", 70}}, 3, 3},
        {"stc_login.notify_change_status", {{"status", 2}}, 5, 5},
        {"stc_login.notify_change_status", {{"status", 2}}, 31, 3},
    };
    for (const auto& [reply, fields, from, to] : cases) {
        ProtocolTest test({{key::town_id, from}, {key::last_city_town_id, 3}});
        test.reply(reply, fields);
        EXPECT_EQ(worldNum(key::town_id), to) << reply;
    }
}

TEST(Realm, IsNotLeftByALateAnswerToTheWayOutOfItsBossPlace) {
    ProtocolTest test({{key::town_id, 32}, {key::last_city_town_id, 3}});
    Module_St_town::_instance()->sendLeave_town();
    world()->set(box(31), key::town_id);
    test.reply("st_town.leave_town");
    EXPECT_EQ(worldNum(key::town_id), 31);
}

TEST(Realm, IsNotDisturbedByLateAnswersFromTheTownAtItsGate) {
    ProtocolTest test({{key::town_id, 31}, {key::st_main_player_id, 70}});
    test.enter(sceneFairyLand);
    Module_Stc_login::_instance()->sendGet_login_info();
    test.reply("stc_login.get_login_info", {{"server_host", "realm"}});
    test.reply("town.enter_town", {{"player_id", 7}});
    EXPECT_EQ(worldNum(key::st_main_player_id), 70);
}

TEST(Realm, ShowsTheServerUnderHisNameAlsoWhenHisFactionIsGone) {
    ProtocolTest test({{key::town_id, 31}});
    EXPECT_EQ(test.reply("notify.disband_faction_notify"), Lines());
}

TEST(Realm, AndBossesLeadNobodyToTheCityOfThePhonesLastRole) {
    constexpr int bossTown = 10, firstCity = 1;
    ProtocolTest test({{key::last_city_town_id, 29}});
    clearRoleSession();
    test.reply("player.get_player_info", {{"town_id", bossTown}});
    EXPECT_EQ(worldNum(key::last_city_town_id), firstCity);
}
