#include "Wire.h"
#include "playground/answers/shared/Bag.h"
#include "playground/answers/shared/Battles.h"
#include "playground/answers/shared/Roles.h"
#include "playground/server/Server.h"
#include "playground/server/Tables.h"
#include "tests/support/ServerReply.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <fstream>
#include <map>
#include <optional>
#include <set>

using namespace server;

namespace {
// The servers without their sockets, and one player.
struct StandInAnswers : testing::Test {
    StandInAnswers() { start(); }
    ~StandInAnswers() override { EXPECT_EQ(stand->complaints, std::vector<std::string>()); }

    void start() {
        stand.emplace("playground/answers", "src/protocol/messages", folder.path);
        stand->clock.step(0);
        stand->meddler = [this](Outgoing one) {
            heard.push_back(one);
            return std::vector<Outgoing>();
        };
    }
    json& player() { return stand->players.withUuid("he"); }
    void act(const Answer& answer) {
        heard.clear();
        Call call(*stand, "an act", {}, player(), false);
        stand->work(call, answer);
    }
    json ask(const std::string& request, const json& fields = {}, const std::string& who = "he") {
        heard.clear();
        Call call(*stand, request, fields, stand->players.withUuid(who), false);
        stand->answer(call);
        return last(request);
    }
    json last(const std::string& message) const {
        for (auto one = heard.rbegin(); one != heard.rend(); ++one)
            if (one->message == message) return one->fields;
        return {};
    }
    json figureTold(int type) const {
        json told = last("player.update_player_data")["user_data"];
        const json* figure = findIn(told, "data_type", type);
        return figure ? (*figure)["data_value"] : json();
    }

    const TemporaryFolder folder;
    std::optional<Server> stand;
    std::vector<Outgoing> heard;
};

std::set<int> numbersIn(const json& list, const char* name) {
    std::set<int> numbers;
    for (const json& record : list) numbers.insert(numOf(record, name));
    return numbers;
}
}  // namespace

TEST_F(StandInAnswers, TellWhatAPurchaseChangedOrRefuseIt) {
    player().update({{"ingot", 30}, {"power", 5}});
    ask("player.login");
    EXPECT_EQ(ask("player.buy_power")["result"], 53);
    EXPECT_EQ(figureTold(11), 10);
    EXPECT_EQ(figureTold(15), 45);
    EXPECT_EQ(figureTold(12), json()) << "his coins are as they were";

    EXPECT_EQ(ask("player.buy_power")["result"], 51);
    EXPECT_EQ(heard.size(), 1u);
}

TEST_F(StandInAnswers, LetANewcomerGrowIntoTheGame) {
    stand->players.preset["veteran"] = false;
    EXPECT_EQ(ask("player.login")["result"], 2);
    EXPECT_EQ(ask("player.player_first_init", {{"RoleId", 3}, {"NickName", "采药人"}})["result"], 8);
    EXPECT_EQ(ask("player.player_first_init", {{"RoleId", 3}, {"NickName", "小云"}})["result"], 0);
    EXPECT_EQ(ask("role.get_role_list", {{"player_id", 0}})["role_list"][0]["role_name"], "小云");
    EXPECT_EQ(ask("player.get_player_function")["function_list"], json::array());

    act([](Call& call) { gainExperience(call, 270); });
    EXPECT_EQ(last("role.exp_change_notify")["change_value"], 270);
    EXPECT_EQ(figureTold(10), 3);
    EXPECT_EQ(figureTold(17), 10);
    EXPECT_EQ(last("player.get_player_function")["function_list"], R"([{"game_function_id": 1, "is_played": 0}])"_json);
    ask("player.sign_play_player_function", {{"game_function_id", 1}});
    EXPECT_EQ(ask("player.get_player_function")["function_list"][0]["is_played"], 1);

    EXPECT_EQ(teamOf(player()).more["pet_level"], 0);
    act([](Call& call) { call["level"] = 60; });
    EXPECT_EQ(teamOf(player()).more["pet_level"], 1) << "its function has opened";
}

TEST_F(StandInAnswers, KeepBagAndWornPiecesOverARestartAndAddWhatIsNew) {
    const json role = player()["player_role_id"];
    const auto weapon = [&] {
        for (const json& piece :
             ask("item.get_role_equip_list", {{"player_role_id", role}}).value("role_equit_list", json()))
            if (piece["pack_item_info"]["grid_id"] == 202) return numOf(piece["pack_item_info"], "player_item_id");
        return 0;
    };
    const int sword = weapon();
    ASSERT_NE(sword, 0);
    ask("item.remove_player_role_equipment", {{"player_role_id", role}, {"position_id", 202}, {"player_grid_id", 99}});
    EXPECT_EQ(weapon(), 0);
    const json moved =
        ask("item.change_pack_item_grid", {{"from_grid_id", 99}, {"to_grid_id", 100}})["changed_grid_list"];
    ASSERT_EQ(moved.size(), 2u);
    EXPECT_EQ(only(moved[0]["pack_item_info"], {"grid_id", "item_id"}), R"({"grid_id": 99, "item_id": 0})"_json);
    EXPECT_EQ(moved[1]["pack_item_info"]["player_item_id"], sword);

    player().erase("buy_times");
    start();
    EXPECT_GT(ask("player.get_buy_power_data")["left_buy_times"], 0);
    const auto wearAt = [&](int slot) {
        return ask("item.equip_player_role_item",
                   {{"player_grid_id", 100}, {"player_role_id", role}, {"position_id", slot}})["result"];
    };
    EXPECT_EQ(wearAt(204), 15);
    EXPECT_EQ(wearAt(202), 0);
    EXPECT_EQ(weapon(), sword);
}

TEST_F(StandInAnswers, GiveAnewWhatIsDailyWhenThePlayersOwnDayBegins) {
    constexpr int hour = 3600;
    act([&](Call& call) { stand->clock.step(call.todayAt(24 + 23) - call.now()); });
    ask("login_sign.login_sign_award");
    player().update({{"agate_times", 0}, {"god_blessings", 0}, {"power", 0}, {"ingot", 7}});
    stand->clock.step(hour - 1);
    EXPECT_EQ(ask("agate.agate_list")["count"], 0);
    EXPECT_EQ(ask("login_sign.open_login_sign")["today_sign"], 1);

    stand->clock.step(1);
    EXPECT_EQ(ask("agate.agate_list")["count"], 3);
    EXPECT_EQ(player()["god_blessings"], 3) << "a text remembers it";
    EXPECT_EQ(player()["power"], player()["max_power"]);
    EXPECT_EQ(player()["ingot"], 7);
    const std::set<int> missed = numbersIn(ask("player.get_game_assistant_info")["back_times_list"], "back_times_type");
    EXPECT_TRUE(missed.contains(3)) << "yesterday's salary is sold back";
    EXPECT_FALSE(missed.contains(15)) << "the bowl was used";
    const json chest = ask("login_sign.open_login_sign");
    EXPECT_EQ(chest["today_sign"], 0);
    EXPECT_EQ(chest["continue_day"], 2) << "he took yesterday's";

    stand->clock.step(24 * hour);
    EXPECT_EQ(ask("login_sign.open_login_sign")["continue_day"], 0);
}

TEST_F(StandInAnswers, GiveANewcomerIngotsOnEachOfHisFirstThreeDays) {
    stand->players.preset["veteran"] = false;
    ask("player.login");
    ask("player.player_first_init", {{"RoleId", 3}, {"NickName", "小云"}});
    std::vector<int> ingots;
    for (int day = 1; day <= 4; ++day, stand->clock.step(24 * 3600)) {
        ask("player.login");
        ask("player.login");
        ingots.push_back(player()["ingot"]);
    }
    EXPECT_EQ(ingots, std::vector({30, 60, 90, 90}));
}

TEST_F(StandInAnswers, DoWhatWasPlannedWhileTheyWereClosed) {
    constexpr int hour = 3600;
    player().update({{"farm_is_fairy", 1},
                     {"farm_hour", 3 * hour},
                     {"practice_seconds_left", 600},
                     {"faction_id", 0},
                     {"fame", 0}});
    stand->clock.step(-72 * hour);
    for (const char* question :
         {"fairy_tree.get_fairy_tree_info", "player.get_practice_data", "super_sport.open_super_sport"})
        ask(question);
    ask("faction.faction_request", {{"faction_id", 2}});
    act([](Call& call) { call.raiseLater(60, "known to an older version"); });

    start();
    EXPECT_EQ(player()["farm_pills"], 3 * 4) << "each tree bears when he opens the garden, and three times without him";
    EXPECT_EQ(player()["practice_gained"], 60 * 220);
    EXPECT_EQ(ask("player.get_practice_data")["practice_time"], 1) << "he is to hear that it is over";
    EXPECT_EQ(player()["faction_id"], 2);
    EXPECT_EQ(player()["fame"], 3 * 200) << "the arena's award";
}

TEST_F(StandInAnswers, KeepTheWeeksPromisesToWhoIsAway) {
    act([&](Call& call) { stand->clock.step(call.weekAt(-4 * 24 + 21) - call.now()); });  // last week's Thursday
    for (const char* question : {"player.login", "server_war.get_race_step"}) ask(question);
    player().update({{"coins", 60000}, {"fame", 0}, {"lucky_star_best", 90}, {"rulai_incense_type", 3}});
    player()["arena_ranking"] = 5000000;  // where its award is nothing
    EXPECT_EQ(ask("faction_war.sign_up")["result"], 0);
    const json himself = {{"race_step", {{"step", 21}}}, {"player_id", player()["id"]}, {"coin", 10000}};
    EXPECT_EQ(ask("server_war.bet", himself)["result"], 32);
    ask("st_take_bible.start_take_bible");
    EXPECT_EQ(player()["coins"], 0);

    start();
    ask("player.login");
    stand->clock.step(2);
    const int star = 2000000, war = 200000, bet = 2 * 10000, escort = 60000;
    EXPECT_EQ(player()["coins"], star + war + bet + escort);
    EXPECT_EQ(player()["fame"], 5000 + 7 * 50 + 500 + 62);
    EXPECT_EQ(ask("faction_war.get_faction_war_gift_detail")["gift_number"], 3);
    EXPECT_EQ(ask("faction_war.get_faction_war_list")["is_signup"], 0);
    EXPECT_EQ(ask("faction.faction_roll_cake_info")["week_best_score"], 0);
}

TEST_F(StandInAnswers, ThrowOtherDiceWhenHeChangesHisLuck) {
    const std::vector<std::string> faces = {"number_1", "number_2", "number_3", "number_4", "number_5", "number_6"};
    const json thrown = only(ask("roll_cake.roll"), faces);
    EXPECT_NE(only(ask("roll_cake.reroll"), faces), thrown);
}

TEST_F(StandInAnswers, StackItemsAndTakeAllOrNothing) {
    act([](Call& call) {
        const json item = rows("item", "select * from item where max_repeat_num > 2")[0];
        const int id = item["id"], stack = item["max_repeat_num"];
        Bag bag(call);
        bag.pieces().clear();
        EXPECT_TRUE(bag.add(id, stack - 1) && bag.add(id, 3));
        EXPECT_EQ(numbersIn(bag.list(), "number"), std::set({stack, 2}));
        EXPECT_FALSE(bag.add(id, stack * (Bag::grids - 1)));
        EXPECT_FALSE(bag.remove(id, stack + 3));
        EXPECT_TRUE(bag.remove(id, stack + 1));
        EXPECT_EQ(numbersIn(bag.list(), "number"), std::set({1}));
    });
}

TEST_F(StandInAnswers, CountInARolesFiguresWhatTheTipsPromise) {
    constexpr int crown = 201, vessel = 203, smith = 5, cap = 131, godlyStrength = 101;
    const json hero = player()["player_role_id"];
    const auto gain = [&](const char* figure, const std::string& request, const json& fields) {
        const auto now = [&] { return numOf(ask("role.get_role_list", {{"player_id", 0}})["role_list"][0], figure); };
        const int before = now();
        ask(request, fields);
        return now() - before;
    };
    const auto takeOff = [&](int slot) {
        return gain("health", "item.remove_player_role_equipment",
                    {{"player_role_id", hero}, {"position_id", slot}, {"player_grid_id", 0}});
    };
    EXPECT_EQ(takeOff(crown), -625) << "295, and 33 for each of ten levels";
    (*findIn(player()["items"], "grid_id", vessel))["gold_oil_id"] = 901;
    EXPECT_EQ(takeOff(vessel), -2440) << "with 12 more a level from its oil";

    ask("item.player_buy_npc_item", {{"town_npc_id", smith}, {"item_id", cap}});
    const json bought = player()["items"].back();
    EXPECT_EQ(gain("health", "item.equip_player_role_item",
                   {{"player_grid_id", bought["grid_id"]}, {"player_role_id", hero}, {"position_id", crown}}),
              35);

    EXPECT_EQ(gain("strength", "supernatural.use_supernatural",
                   {{"supernatural_id", godlyStrength}, {"player_role_id", hero}}),
              20);
    EXPECT_EQ(gain("strength", "supernatural.up_supernatural_level", {{"supernatural_job_id", 4}}), 20);
    EXPECT_EQ(gain("strength", "library.up_library_level", {{"role_job_id", 1}}), 0) << "this level grants a stunt";
    EXPECT_EQ(gain("strength", "library.up_library_level", {{"role_job_id", 1}}), 5);
}

TEST_F(StandInAnswers, KeepThePieceInWhichASoulSits) {
    constexpr int weapon = 202, grid = 100, boundToSoul = 12;
    ask("player.login");
    ask("item.remove_player_role_equipment",
        {{"player_role_id", player()["player_role_id"]}, {"position_id", weapon}, {"player_grid_id", grid}});
    for (const char* loss : {"item.drop_pack_grid_item", "item.player_sell_item"}) {
        EXPECT_EQ(ask(loss, {{"grid_id", grid}})["result"], boundToSoul) << loss;
        EXPECT_TRUE(findIn(player()["items"], "grid_id", grid)) << loss;
    }
}

TEST_F(StandInAnswers, KeepAwardsForWhichTheBagHasNoRoom) {
    static constexpr int quest = 3, unstackable = 111;
    act([](Call& call) {
        Bag(call).pieces().clear();  // no stack has room
        while (Bag(call).add(unstackable)) {
        }
        call["quests"] = json::array({{{"quest_id", quest}, {"state", 2}}});
        call["mission_id"] = 1;
        call["mission_box_is_full"] = true;
    });
    const auto claim = [&] {
        ask("mission.pickup_award");
        const bool isPickedUp = std::ranges::count(heard, "mission.pickup_award", &Outgoing::message) == 1;
        return std::pair(isPickedUp, ask("quest.complete_quest", {{"quest_id", quest}})["state"] == 1);
    };
    EXPECT_EQ(claim(), std::pair(false, false));
    act([](Call& call) { Bag(call).pieces().clear(); });
    EXPECT_EQ(claim(), std::pair(true, true));
}

TEST_F(StandInAnswers, SellIntoAFullBagWhatStacks) {
    static constexpr int grocer = 4, smith = 5, ore = 301, spear = 111, noRoom = 18;
    act([](Call& call) {
        Bag bag(call);
        bag.pieces().clear();
        bag.add(ore);
        while (bag.add(spear)) {
        }
    });
    EXPECT_EQ(ask("item.player_buy_npc_item", {{"town_npc_id", grocer}, {"item_id", ore}})["result"], 0);
    EXPECT_EQ(ask("item.player_buy_npc_item", {{"town_npc_id", smith}, {"item_id", spear}})["result"], noRoom);
}

TEST_F(StandInAnswers, RestockTheMerchantsShelfWhileNobodyLooks) {
    ask("lucky_store.get_lucky_store_item_list");
    for (const int item : {301, 402, 304})
        ask("lucky_store.buy_lucky_store_item", {{"item_id", item}, {"lucky_store_id", 0}});
    ask("lucky_store.close_lucky_store_panel");
    EXPECT_EQ(numbersIn(player()["lucky_store_goods"], "buy_flag"), std::set({0, 1}));
    stand->clock.step(12 * 3600);
    ask("lucky_store.get_lucky_store_item_list");
    EXPECT_EQ(numbersIn(player()["lucky_store_goods"], "buy_flag"), std::set({1}));
}

TEST_F(StandInAnswers, CountAsInvitedAlsoAPartnerWhoHasLeft) {
    static constexpr int anotherPartner = 10, accepted = 1, done = 2;
    stand->players.preset["veteran"] = false;
    player().update({{"coins", 5000}, {"quests", json::array({{{"quest_id", anotherPartner}, {"state", accepted}}})}});
    ask("partners.partners_invite", {{"role_id", 8}});
    ask("role.down_partners", {{"player_role_id", player()["roles"].back()["player_role_id"]}});
    EXPECT_EQ(player()["quests"][0]["state"], accepted);
    ask("partners.partners_invite", {{"role_id", 7}});
    EXPECT_EQ(player()["quests"][0]["state"], done);
}

TEST_F(StandInAnswers, SendTheFormationIntoBattlesThatEndAsThePlayWants) {
    const json main = player()["player_role_id"];
    EXPECT_EQ(ask("super_deploy.down_deploy", {{"grid_type_id", 5}})["result"], 4);
    EXPECT_EQ(ask("super_deploy.up_deploy", {{"player_role_id", main}, {"grid_type_id", 1}})["result"], 0);
    act([&](Call& call) {
        EXPECT_EQ(rolesOf(call.player)[1]["place"], 5) << "they have changed places";
        for (const bool wins : {true, false}) {
            call["wins_battles"] = int(wins);
            for (const Team& foe : {teamOf(*call.person(503)), monstersFor(call, 7, {{"Lang", "狼"}})}) {
                const json report = fight(call, foe);
                EXPECT_EQ(isWon(report), wins);
                EXPECT_EQ(report["player_data"][0]["role_list"][0]["mission.class_role_info"]["role_position"], 1);
                call.push("chaos_pk.get_player_war_report", {{"war_result", report}});
            }
        }
    });
}

TEST_F(StandInAnswers, GiveOtherPeoplePartnersWhoHaveNamesOfTheirOwn) {
    act([](Call& call) {
        for (json* person : call.residents())
            for (const json& role : rolesOf(*person)) {
                const json info = roleInfo(*person, role);
                EXPECT_NE(info["role_name"], info["job_name"]) << textOf(*person, "nickname") << role;
            }
    });
}

TEST_F(StandInAnswers, BringNeighboursIntoAnyTownWhoOnlyActWhileTheyAreThere) {
    act([&](Call& call) { stand->clock.step(call.todayAt(24) - call.now()); });  // midnight brings other messages
    ask("town.enter_town", {{"town_id", 2}});
    std::set<int> here = numbersIn(ask("town.get_players")["player_infos"], "player_id");
    EXPECT_GE(here.size(), 3u);
    heard.clear();
    stand->clock.step(600);
    std::set<std::string> acts;
    for (const auto& [message, fields, delay] : heard) {
        acts.insert(message);
        const int who = numOf(fields, "player_id");
        const bool isPossible = message == "town.enter_town"   ? here.insert(who).second
                                : message == "town.leave_town" ? here.erase(who) == 1
                                                               : who == 0 || here.contains(who);
        EXPECT_TRUE(isPossible) << message << fields;
    }
    EXPECT_EQ(acts, std::set<std::string>({"town.enter_town", "town.leave_town", "town.move_to", "chat.bro_to_players",
                                           "player.update_player_data_for_town"}));
}

TEST_F(StandInAnswers, NameTheRequestWhoseAnswerFails) {
    act([](Call& call) { call.push("player.login", {{"resolt", 1}}); });
    EXPECT_EQ(std::exchange(stand->complaints, {}),
              std::vector<std::string>{"the answer to an act failed: no field is called resolt"});
}

TEST_F(StandInAnswers, CanRefuseEveryDeed) {
    std::ifstream table("playground/answers/refusals.txt");
    const messages::Wire wire("src/protocol/messages");
    std::set<std::string> refused;
    std::string request, field;
    for (int code = 0; table >> request >> field; refused.insert(request))
        if (field != "never" && table >> code) {
            EXPECT_NO_THROW(wire.reply(request, {{field, code}})) << request;
        }
    for (const messages::Module& module : allMessages())
        for (const messages::Message& one : module.requests) {
            const std::string name = module.name + "." + one.action;
            EXPECT_TRUE(one.deed <= messages::Deed::move || refused.contains(name))
                << "playground/answers/refusals.txt has no line for " << name;
        }
}

TEST(BattleReport, KeepsEveryonesHealthAndShowsAllKindsOfBlow) {
    Team left{1, "左"}, right{-2, "右"};
    for (int place = 1; place <= 5; ++place) {
        left.fighters.push_back({.id = place, .place = place, .health = 900, .attack = 100, .stunt = place});
        right.fighters.push_back({.id = -place, .place = 2 * place - 1, .health = 1000, .attack = 100});
    }
    std::set<std::string> seen;
    for (unsigned seed = 0; seed < 20; ++seed) {
        std::map<int, int> health;
        for (const Team& team : {left, right})
            for (const Fighter& one : team.fighters) health[one.id] = one.health;
        const json report = battleReport(left, right, seed);
        for (const json& bout : report["bout_list"])
            for (const json& blow : bout["fight_list"]) {
                ASSERT_GT(health[blow["attack_role_id"]], 0);
                ASSERT_EQ(blow["left_health"], health[blow["attack_role_id"]]);
                seen.insert("type " + blow["attack_type"].dump());
                for (const json& defence : blow["be_fight_list"]) {
                    ASSERT_GT(health[defence["role_id"]], 0);
                    ASSERT_EQ(defence["left_health"], health[defence["role_id"]] -= numOf(defence, "hurt"));
                    for (const char* flag : {"is_block", "is_critical"})
                        if (defence[flag] == 1) seen.insert(flag);
                    if (defence["is_hit"] == 0) seen.insert("miss");
                }
            }
        for (const Fighter& loser : (isWon(report) ? right : left).fighters) EXPECT_EQ(health[loser.id], 0);
    }
    EXPECT_EQ(seen, std::set<std::string>({"type 0", "type 1", "type 3", "is_block", "is_critical", "miss"}));
}

TEST_F(StandInAnswers, LetTwoPlayersTalk) {
    const json other = stand->players.withUuid("she");
    ask("player.login");
    ASSERT_NE(other["nickname"], player()["nickname"]);
    const auto listeners = [&](const char* message) { return std::ranges::count(heard, message, &Outgoing::message); };
    ask("chat.chat_with_players", {{"message_type", 1}, {"message", "大家好"}});
    EXPECT_EQ(listeners("chat.bro_to_players"), 2);
    EXPECT_EQ(ask("friend.add_friend", {{"friend_nickname", other["nickname"]}})["result"], 0);
    ask("friend.send_message_to_friend", {{"friend_id", other["id"]}, {"message", "在吗"}});
    EXPECT_EQ(last("friend.receive_message_from_friend")["message"], "在吗");
    EXPECT_EQ(last("friend.get_unreceive_friend_list")["unreceive_list"][0]["friend_id"], player()["id"]);
}

TEST_F(StandInAnswers, LetOnePlayerLeadTheOthersFaction) {
    ask("player.login");
    ask("player.login", {}, "she");
    const json she = stand->players.withUuid("she")["id"], faction = player()["faction_id"];
    EXPECT_EQ(ask("faction.quit_faction", {}, "she")["result"], 2);
    EXPECT_EQ(ask("faction.faction_request", {{"faction_id", faction}}, "she")["result"], 2);
    stand->clock.step(60);
    EXPECT_TRUE(ask("faction.my_faction_info", {}, "she")["faction_list"].empty()) << "it is up to him";

    EXPECT_EQ(ask("faction.request_list")["request_list"][0]["faction_request"]["request_id"], she);
    EXPECT_EQ(ask("faction.accept_request", {{"request_id", she}})["result"], 2);
    EXPECT_EQ(last("faction.my_faction_info")["faction_list"][0]["my_faction_info"]["faction_id"], faction);
    EXPECT_EQ(ask("faction.kickout_member", {{"member_id", she}})["result"], 2);
    EXPECT_EQ(last("faction.faction_message_notify")["player_id"], she);
}

TEST_F(StandInAnswers, LetEveryoneFightForHisOwnFaction) {
    for (const auto& [left, right] : {std::pair(2, 1), {3, 14}, {8, 9}}) {
        const json match = {{"round", 1}, {"faction_id_a", left}, {"faction_id_b", right}};
        const json sides = ask("faction_war.get_faction_war_info", match)["faction_list"];
        const json reports = ask("faction_war.get_war_result_list", match)["war_report_id_list"];
        std::map<int, int> factions;
        for (const json& side : sides)
            for (const int id : numbersIn(side["member_list"], "player_id")) {
                EXPECT_TRUE(factions.emplace(id, side["faction_id"]).second) << id << " fights on both sides";
                act([&](Call& call) {
                    const json* person = call.person(id);
                    EXPECT_TRUE(!person || (*person)["faction_id"] == factions[id]) << id;
                });
            }
        for (const json& report : reports) {
            EXPECT_EQ(factions[report["attack_player_id"]], left);
            EXPECT_EQ(factions[report["deffend_player_id"]], right);
        }
    }
}

TEST_F(StandInAnswers, ServeTheFeastOnlyInAGreatFactionsHall) {
    for (const auto& [faction, host] : {std::pair(3, 0), {1, 501}}) {
        player()["faction_id"] = faction;
        EXPECT_EQ(numOf(ask("faction.call_eat_detailed_info"), "player_id"), host);
    }
}

TEST_F(StandInAnswers, LetTwoPlayersMeetInArenaRealmAndBattle) {
    json &he = player(), &she = stand->players.withUuid("she");
    const auto askAs = [&](json& who, const std::string& request, const json& fields = {}) {
        heard.clear();
        Call call(*stand, request, fields, who, request.starts_with("st_"));
        stand->answer(call);
        return last(request);
    };
    for (json* one : {&he, &she}) askAs(*one, "player.login");
    const int above = she["arena_ranking"], below = he["arena_ranking"];
    EXPECT_LT(above, below);
    EXPECT_EQ(askAs(he, "super_sport.start_challenge", {{"ranking", above}})["remain"], 14);
    EXPECT_EQ(he["arena_ranking"], above);
    EXPECT_EQ(she["arena_ranking"], below);
    EXPECT_EQ(std::ranges::count(heard, "super_sport.notify_new_sport_war_report", &Outgoing::message), 2);

    constexpr int bossTown = 10;
    for (json* one : {&he, &she}) {
        askAs(*one, "town.enter_town", {{"town_id", bossTown}});
        stand->clock.step(10);
        stand->tick();
    }
    EXPECT_EQ(askAs(he, "world_boss.fight_world_boss")["result"], 0);
    EXPECT_EQ(he["boss_health"], she["boss_health"]);
    const json pet = *findIn(he["items"], "item_id", 1101);
    askAs(he, "item.player_use_grid_item", {{"player_grid_id", pet["grid_id"]}});
    EXPECT_EQ(last("red_envelopes.update_player_follow_for_town")["user_data"][0]["data_value"], pet["item_id"]);

    she["friend_ids"].push_back(he["id"]);
    for (json* one : {&he, &she}) {
        askAs(*one, "st_town.enter_town", {{"town_id", 31}});
        EXPECT_EQ(last("friend.notify_online_state"), json()) << "he is as near as before";
    }
    json here = askAs(she, "st_town.get_players")["town_player_info_list"];
    EXPECT_NE(here.dump().find(textOf(he, "nickname")), std::string::npos);
    he["transport"] = 1;
    askAs(he, "st_town.get_players");
    EXPECT_EQ(last("st_town.notify_image_change"), (json{{"player_id", he["realm_id"]}, {"type", 3}, {"data", 1}}));
    askAs(he, "st_take_bible.start_take_bible");
    stand->clock.step(700);
    json prey = askAs(she, "st_take_bible.can_rob_list")["rob_list"];
    ASSERT_TRUE(findIn(prey, "nickname", he["nickname"]));
    she["wins_battles"] = 1;
    EXPECT_EQ(askAs(she, "st_take_bible.rob", {{"st_player_id", he["realm_id"]}})["result"], 0);
    EXPECT_EQ(he["escort_robber"], she["id"]);
    const int fame = she["fame"];
    stand->clock.step(19 * 60);
    askAs(she, "player.server_time");
    EXPECT_EQ(she["fame"], fame) << "he may still win it back";
    stand->clock.step(2 * 60);
    askAs(she, "player.server_time");
    EXPECT_GT(she["fame"], fame);
}
