// What replies with code of their own lead to.
#include "AccountCenter/RoleSession.h"
#include "UI/ContentTypes.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "core/WorldKeys.h"
#include "engine/files/UserDefaults.h"
#include "engine/objects/Array.h"
#include "engine/platform/Clock.h"
#include "game/chat/ChatShield.h"
#include "tests/protocol/ProtocolTest.h"

using namespace Zelvan;
using Lines = ProtocolTest::Lines;

TEST(Replies, LeadToPanelsFiguresAndRequests) {
    const struct {
        const char* reply;
        GivenFields fields;
        Lines expected;
        int openPanel = panel::none;
    } cases[] = {
        {"faction.found_faction",
         {{"result", 2}, {"faction_list", {{{"my_faction_info", {{"faction_name", "逍遥"}}}}}}},
         {"faction", "阿青 [逍遥]"}},
        {"faction.found_faction", {{"result", 2}}, {"faction"}},
        {"faction.my_faction_info",
         {{"faction_list", {{{"my_faction_info", {{"faction_name", "逍遥"}}}}}}},
         {"阿青 [逍遥]", "chat:119", "chat:379", "activityBoard:144", "faction:356"}},
        {"faction.quit_faction", {{"result", 2}}, {"factionManageMember", "阿青 []", "> faction.my_faction_info"}},
        {"faction.disband_faction", {{"result", 1}}, {"factionManageMaster"}},
        {"faction.modify_faction_desc", {{"result", 2}}, {"factionManageMaster", "> faction.my_faction_info"}},
        {"faction.master_transfer", {{"result", 24}}, {"factionManageMaster"}},
        {"faction.seize_the_throne",
         {{"result", 30}},
         {"factionManageMember", "> faction.my_faction_info", "> faction.member_list faction_id=0 member_name="}},
        {"faction.faction_message_notify", {{"type", 40}, {"player_id", 7}}, {"阿青 []"}},
        {"faction.faction_message_notify", {{"type", 40}, {"player_id", 9}}, {}},
        {"faction.call_eat_info", {}, {"strip 312"}},
        {"faction.call_eat_info", {}, {"activityBoard"}, panel::activityBoard},
        {"faction.join_eat", {}, {"joins the feast"}},
        {"faction_war.notify_round_over", {}, {"> faction_war.cup_list"}},
        {"fate.exchange_fate", {{"result", 0}}, {"> fate.get_bag_list", "兑换成功"}},
        {"fate.exchange_fate", {{"result", 28}}, {}},
        {"fairy_tree.is_fairy_tree_open", {{"open", 0}}, {"> fairy_tree.get_fairy_tree_info"}},
        {"fairy_tree.is_fairy_tree_open", {{"open", 0}}, {"farmland"}, panel::farmland},
        {"dujie.go_dujie", {}, {"roleList:30"}},
        {"dujie.go_dujie", {}, {"duJie:401"}, panel::duJie},
        {"agate.agate_list", {{"count", 3}}, {"entrance 10 shown", "badge 3", "agate"}},
        {"rune.rune_list", {}, {"entrance 9 hidden", "badge 0", "activityBoard:404", "rune:160"}},
        {"pet_animal.get_players_pet_info",
         {{"pet_info_list", {{{"player_id", 8}}, {{"player_id", 9}, {"pet_lv", 3}}}}},
         {"9 has a dragon 3/0"}},
        {"pet_animal.pet_animal_info",
         {{"player_id", 7}, {"lv", 3}},
         {"petAnimal", "fightStage", "dragonballBag", "7 has a dragon 3/0"}},
        {"red_envelopes.update_player_follow_for_town",
         {{"user_data", {{{"player_id", 9}, {"type", 1}, {"data_value", 4}}, {{"player_id", 7}, {"type", 2}}}}},
         {"9 is followed by 4"}},
        {"send_flower.player_send_flower_info", {{"result", 3}}, {}},
        {"send_flower.player_send_flower_info", {{"result", 2}}, {"flower", "flowerRecord"}},
        {"friend.get_unreceive_friend_list", {{"unreceive_list", {{{"friend_id", 9}}}}}, {"chat button shines"}},
        {"friend.get_unreceive_friend_list", {{"unreceive_list", {{{"friend_id", 9}}}}}, {}, panel::chat},
        {"friend.receive_message_from_friend", {}, {"chat button shines", "chat"}},
        {"friend.receive_message_from_friend", {}, {"chat"}, panel::chat},
        {"player.login", {{"player_id", 7}, {"result", 3}}, {"> player.server_time", "未知错误"}},
        {"player.update_player_data_for_town",
         {{"user_data",
           {{{"player_id", 9}, {"data_type", 21}, {"data_value", 4}}, {{"player_id", 8}, {"data_type", 10}}}}},
         {"9 rides 4", "9 stands"}},
        {"player.buy_power",
         {{"result", 53}},
         {"activityBoard:404", "normalMissionPractice:251", "heroMissionPractice:251", "mission:227", "购买成功"}},
        {"player.get_practice_data", {{"practice_time", 60}}, {"7 rests", "playerPractice"}},
        {"player.get_practice_data", {{"practice_time", 60}}, {"playerPractice"}, panel::playerPractice},
        {"player.get_game_assistant_info",
         {{"camp_salary", 5}, {"is_can_get_stone", 1}, {"ingot_rune_chance", 2}, {"agate_times", 1}},
         {"entrance 3 shown", "entrance 10 shown", "badge 1", "entrance 4 hidden", "roleList/roleListTopBar:27",
          "activityBoard:403", "> rune.rune_list"}},
        {"player.get_player_camp_salary", {{"result", 61}}, {"activityBoard:404", "strip 309"}},
        {"player.get_player_camp_salary", {{"result", 63}}, {"strip 309"}},
        {"player.set_player_camp", {{"result", 53}}, {"> quest.town_quest_show"}},
        {"notify.update_player_super_gift", {}, {"strip 306"}},
        {"notify.disband_faction_notify", {{"faction_id", 5}}, {}},
        {"notify.disband_faction_notify", {}, {"阿青 []"}},
        {"mission.open_box", {}, {"> mission.pickup_award"}},
        {"hero_mission.get_current_town",
         {{"town_id", 2}},
         {"mission", "> hero_mission.get_hero_mission_list town_id=2"}},
        {"world_boss.get_world_boss_list", {}, {"daily activity", "activityBoard"}},
        {"world_boss.get_defeat_record_list", {}, {"worldBossHurtRanking"}},
        {"st_world_boss.st_boss_player_status_update_notify", {}, {}},
    };
    for (const auto& [reply, fields, expected, openPanel] : cases) {
        ProtocolTest test;
        if (openPanel) test.openPanel(openPanel);
        EXPECT_EQ(test.reply(reply, fields), expected) << reply;
    }
}

TEST(Replies, LeaveWhatOthersReadInTheWorld) {
    const struct {
        const char* reply;
        GivenFields fields;
        const char* key;
        int expected;
    } cases[] = {
        {"seal_soul.get_tower_key", {{"tower_key", 4}}, key::tower_key, 4},
        {"seal_soul.day_stone_count", {{"count", 6}}, key::soul_stone_count, 6},
        {"worship_mars.get_remain_incense_times", {{"remain_incense_times", 7}}, key::remain_incense_times, 7},
        {"chaos_pk.get_chaos_pk_open_time", {{"status", 1}}, key::activity_flag_chaos_pk, true},
        {"faction_war.notify_status", {{"status", 3}}, key::activity_flag_faction_war, true},
        {"faction_war.notify_status", {{"status", 4}}, key::factionwar_notify_status_status, 4},
        {"dragonball.is_dragonball_open", {}, key::show_dragonball_open, true},
    };
    ProtocolTest test;
    test.openPanel(panel::activityBoard);
    for (const auto& [reply, fields, key, expected] : cases) {
        test.reply(reply, fields);
        EXPECT_EQ(worldNum(key), expected) << reply;
    }
}

TEST(Replies, ToOneRoleAreNoNewsForTheNext) {
    ProtocolTest test;
    test.openPanel(panel::activityBoard);
    test.reply("friend.get_unreceive_friend_list", {{"unreceive_list", {{{"friend_id", 9}}}}});
    test.reply("dragonball.is_dragonball_open");
    test.reply("seal_soul.get_tower_key", {{"tower_key", 4}});
    clearRoleSession();
    for (const char* key : {key::unreceive_friend_list_exist, key::show_dragonball_open, key::tower_key})
        EXPECT_EQ(worldValue(key), nullptr) << key;
}

TEST(Replies, NewPearlsWaitOnlyForABoardThatIsOpen) {
    ProtocolTest test;
    test.reply("dragonball.is_dragonball_open");
    EXPECT_EQ(worldValue(key::show_dragonball_open), nullptr);
}

TEST(Replies, RoleListNamesEveryPartnerAndReachesTheDungeon) {
    ProtocolTest test;
    test.enter(sceneInstanceDungeon);
    EXPECT_EQ(test.reply("role.get_role_list", {{"role_list",
                                                 {{{"player_role_id", 31}, {"role_id", 2}, {"role_name", "剑灵"}},
                                                  {{"player_role_id", 32}, {"role_id", 5}}}}}),
              (Lines{"roleList:26", "roleBag:32", "upgradePlane:107", "soulPlane:177", "fateBag:8",
                     "normalMissionPractice:253", "heroMissionPractice:253", "changeAttackItem:369", "fighters 2"}));
    EXPECT_EQ(numOf(valueAt(test.forwarded.get(), "1/player_role_id")), 32);
    EXPECT_EQ(worldText(key::nameOfPlayerRole(31).c_str()), "剑灵");
    EXPECT_EQ(worldNum(key::roleOfPlayerRole(31).c_str()), 2);
    EXPECT_EQ(worldNum(key::playerRoleOfRole(5).c_str()), 32);
}

TEST(Replies, GainedExperienceWaitsForTheQuestThatBroughtIt) {
    ProtocolTest test;
    EXPECT_EQ(test.reply("role.exp_change_notify", {{"change_value", 10}}), Lines{});
    test.town.world()->set(box(true), key::need_update_complete_quest);
    EXPECT_EQ(test.reply("role.exp_change_notify", {{"change_value", 5}}), Lines{"experience 15"});
    EXPECT_EQ(test.reply("role.exp_change_notify", {{"change_value", 5}}), Lines{});
}

TEST(Replies, ShieldedSpeakersAreUnheardInTheWorldForThreeDays) {
    constexpr int shielded = 8, forgiven = 9, world = 1, faction = 2;
    ProtocolTest test;
    UserDefaults::setInt(shieldEntry(shielded), int(Clock::seconds()) - shieldSeconds + 60);
    UserDefaults::setInt(shieldEntry(forgiven), int(Clock::seconds()) - shieldSeconds - 60);
    EXPECT_EQ(test.reply("chat.bro_to_players", {{"message_list",
                                                  {{{"message_type", world}, {"from_player_id", shielded}},
                                                   {{"message_type", faction}, {"from_player_id", shielded}},
                                                   {{"message_type", world}, {"from_player_id", forgiven}}}}}),
              (Lines{"chat:390", "chat:385"}));
    Dictionary* heard = dictOf(test.forwarded.get(), "message_list");
    EXPECT_EQ(heard->count(), 2);
    EXPECT_EQ(numOf(valueAt(heard, "0/message_type")), faction);
    EXPECT_EQ(numOf(valueAt(heard, "1/from_player_id")), forgiven);
    EXPECT_EQ(UserDefaults::getInt(shieldEntry(forgiven)), 0);
}

TEST(Replies, EnvelopeOfAnNpcIsTakenOnce) {
    ProtocolTest test;
    auto npcs = make<Array>();
    npcs->append(recordOf({{"npc_id", 3}}).get());
    npcs->append(recordOf({{"npc_id", 4}}).get());
    test.town.world()->set(npcs.get(), key::new_year_npc_visit);
    EXPECT_EQ(test.reply("red_envelopes.get_envelope_by_bainian", {{"type", 1}, {"from_id", 4}}), Lines{"领取成功"});
    EXPECT_FALSE(boolOf(npcs->at(0), "visited"));
    EXPECT_TRUE(boolOf(npcs->at(1), "visited"));
}

TEST(Replies, EndOfTheFactionWarIsToldToThoseWhoWatchIt) {
    for (const bool watches : {true, false}) {
        ProtocolTest test;
        if (watches) test.openPanel(panel::factionWarView);
        test.reply("faction_war.notify_status", {{"status", 4}});
        EXPECT_EQ(test.town.question(), watches ? "帮派战已全部结束" : "");
    }
}

TEST(Replies, ExpelledPlayersLeaveTheFactionsHallOrItsWindow) {
    constexpr int factionTown = 16, anotherTown = 2, lastTown = 3;
    for (const int town : {factionTown, anotherTown}) {
        ProtocolTest test({{key::town_id, town}, {key::last_city_town_id, lastTown}});
        test.openPanel(panel::faction);
        test.reply("faction.faction_message_notify", {{"type", 40}, {"player_id", 7}});
        EXPECT_EQ(worldNum(key::town_id), town == factionTown ? lastTown : town);
        EXPECT_TRUE(town == factionTown || !test.town.current());
    }
}
