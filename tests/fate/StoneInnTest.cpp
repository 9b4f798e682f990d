/*
 * Plays the fate shop window against a pretend server and checks the requests it sends and what it
 * shows. The fixture opens the window and answers its two opening requests, so a test starts with
 * a strip of stones and a row of hunters. Tests then tap, give replies by request name and read
 * town.sent(), which hands over the requests so far and empties the record. A bare call to it just
 * drops what came before.
 */
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "engine/files/UserDefaults.h"
#include "features/fate/hunt/ZV_UIFateShop.h"
#include "tests/fate/StoneTables.h"
#include "tests/support/Shown.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Zelvan;
using Texts = TestTown::Texts;
using enum StoneTables::Kind;

namespace {
class FateInn : public testing::Test {
protected:
    FateInn() {
        town.open<ZV_UIFateShop>();
        town.reply(
            "fate.get_temp_fate",
            {{"fate_list",
              {{{"id", 1}, {"fate_id", blue}}, {{"id", 2}, {"fate_id", junk}}, {{"id", 3}, {"fate_id", golden}}}}});
        // Hunters 1 and 2 can be hired, 4 has to be summoned for 50, and 9 has no entry in
        // StoneTables, so the window also meets a hunter it can't look up.
        town.reply("fate.get_fate_npc", {{"fate_npc",
                                          {{{"fate_npc_id", 1}, {"status", 1}},
                                           {{"fate_npc_id", 2}, {"status", 1}},
                                           {{"fate_npc_id", 4}, {"can_buy_times", 3}, {"buy_price", 50}},
                                           {{"fate_npc_id", 9}, {"status", 1}}}}});
        town.sent();
    }

    // Answers one hire. A tempId of 0 means that no stone was found, and met is the hunter who
    // turns up, 0 for nobody.
    void find(int tempId, int met = 0) {
        town.reply("fate.appoint_fate_npc", {{"fate_id", purple}, {"temp_fate_id", tempId}, {"new_fate_npc_id", met}});
    }

    // Declared before town, so the tables exist when the town is built and outlast it.
    StoneTables files;
    TestTown town{{{"player_level", 90}}};
};

TEST_F(FateInn, SellsAtOnceAndPicksUpWhatTheServerNames) {
    town.tapAt({100, 528});  // the second stone, close to the first
    EXPECT_TRUE(town.shows("300铜钱"));
    town.tap("蓝");
    town.tap("一键拾取");
    // 一键拾取 asks for stone 3 alone: 2 has been sold and 1 is already being picked up.
    EXPECT_EQ(town.sent(), (Texts{"fate.sale_temp_fate grid_list=[2]", "fate.pickup_fate grid_list=[1]",
                                  "fate.pickup_fate grid_list=[3]"}));
    // The first answer names no stone, so blue stays and can be asked for again below; the second
    // takes stone 3 away.
    town.reply("fate.pickup_fate", {{"result", 1}});
    town.reply("fate.pickup_fate", {{"pick_list", {{{"temp_fate_id", 3}}}}});
    town.wait(4);
    EXPECT_FALSE(town.shows("金"));
    town.sent();
    town.tap("蓝");
    EXPECT_EQ(town.sent(), Texts{"fate.pickup_fate grid_list=[1]"});
}

TEST_F(FateInn, AStoneIsSoldWhileTheStripIsAskedForAnew) {
    openPanel<ZV_UIFateShop>(panel::fateShop)->askServer();
    town.tapAt({100, 528});
    town.reply("fate.get_temp_fate", {{"fate_list", {{{"id", 1}, {"fate_id", blue}}, {{"id", 2}, {"fate_id", junk}}}}});
    town.sent();
    town.tap("一键卖出");
    EXPECT_EQ(town.sent(), Texts{}) << "the list is older than the sale";
}

TEST_F(FateInn, MergesAfterAPickUpOnlyWithThePlayersConsent) {
    for (const std::string answer : {"取消", "确定"}) {
        town.tap("勾选框");
        town.wait(0.2f);
        town.tap(answer);
        town.tap("一键拾取");
        EXPECT_EQ(town.shows("确认勾"), answer == "确定");
        EXPECT_EQ(std::ranges::count(town.sent(), "fate.merge_all_normal_in_bag merge_type=26"), answer == "确定");
        town.reply("fate.pickup_fate", {{"result", 1}});
    }
    town.tap("勾选框");
    EXPECT_FALSE(town.shows("确认勾"));
}

TEST_F(FateInn, TheOneKeyHuntGoesOnUntilTheStripIsFull) {
    town.tap("一键猎命");
    // Sends nothing while the hunt runs, or a sale would turn up in the requests below.
    town.tap("一键卖出");
    find(4, 3);
    EXPECT_TRUE(town.shows("获得“紫”，并遇到鬼谷子"));
    EXPECT_EQ(town.sent(), (Texts{"fate.appoint_fate_npc fate_npc_id=2", "fate.appoint_fate_npc fate_npc_id=3"}));
    // The strip holds 20. The fixture's three stones and stone 4 leave room for 16 more: 5 to 19
    // bring one new hire each, 15 in all, and 20 fills it.
    for (int id = 5; id <= 20; ++id) find(id);
    EXPECT_EQ(town.sent().size(), 15u);
}

TEST_F(FateInn, TheOneKeyHuntStopsWhenItGetsNowhere) {
    // Nothing found, a refusal, and a meeting with hunter 5, who isn't in the tables. All run in
    // one window, so each later hunt also shows that the one before has let go.
    const std::function<void()> ends[] = {
        [&] { find(0); },
        [&] {
            town.reply("fate.appoint_fate_npc", {{"result", 12}});
        },
        [&] { find(4, 5); },
    };
    const auto isHire = [](const std::string& request) { return request.starts_with("fate.appoint_fate_npc"); };
    for (const auto& end : ends) {
        town.tap("一键猎命");
        end();
        town.wait(4);
        EXPECT_EQ(std::ranges::count_if(town.sent(), isHire), 1) << &end - ends;
    }
}

TEST_F(FateInn, TheOneKeyHuntEndsWithAnAnswerThatNeverComesAndWithItsWindow) {
    town.tap("一键猎命");
    town.wait(11);
    town.sent();
    town.tap("一键猎命");
    EXPECT_EQ(town.sent().size(), 1u);
    town.close();
    find(4, 3);
    EXPECT_EQ(town.sent(), Texts{});
}

TEST_F(FateInn, AHuntGoesOnWhileTheInnAsksWhatTheServerHas) {
    town.tap("一键猎命");
    town.sent();
    openPanel<ZV_UIFateShop>(panel::fateShop)->askServer();
    EXPECT_EQ(town.sent(), (Texts{"fate.get_temp_fate", "fate.get_fate_npc"}));
    find(4);
    // Hunter 2 was hired first and nobody new turned up, so the hunt falls back to hunter 1.
    EXPECT_EQ(town.sent(), Texts{"fate.appoint_fate_npc fate_npc_id=1"});
    town.reply("fate.get_temp_fate", {{"fate_list", {{{"id", 4}, {"fate_id", purple}}}}});
    find(0);
    town.tap("一键拾取");
    EXPECT_EQ(town.sent(), Texts{"fate.pickup_fate grid_list=[4]"});
}

TEST_F(FateInn, NobodyIsHiredBeforeHisPriceIsThere) {
    town.close();
    town.open<ZV_UIFateShop>();
    town.tapAt({92, 128});
    town.wait(0.6f);  // on a slow line
    town.reply("fate.get_fate_npc", {{"fate_npc", {{{"fate_npc_id", 1}, {"status", 1}}}}});
    town.tapAt({92, 128});  // he hasn't read it yet
    EXPECT_EQ(town.sent(), (Texts{"fate.get_temp_fate", "fate.get_fate_npc"}));
}

TEST_F(FateInn, QuickTouchesPayEachHunterOnce) {
    // The second tap on a hunter comes before his answer and must not pay him again, while another
    // hunter needn't wait.
    for (const char* hunter : {"袁天罡_彩色", "袁天罡_彩色", "周半仙_彩色"}) town.tap(hunter);
    EXPECT_EQ(town.sent(), (Texts{"fate.appoint_fate_npc fate_npc_id=2", "fate.appoint_fate_npc fate_npc_id=1"}));
    for (const int id : {4, 5}) find(id);
    town.tap("召唤");
    EXPECT_EQ(town.question(), "花费50元宝召唤张道陵(剩3次)?");
    town.tap("确定");
    town.reply("fate.buy_fate_npc");
    EXPECT_FALSE(town.shows("袁天罡_彩色"));
    EXPECT_TRUE(town.shows("张道陵_彩色"));
}

TEST_F(FateInn, WhoLeavesHearsThatTheSummonedHunterHasCome) {
    town.tap("召唤");
    town.tap("确定");
    town.close();
    town.reply("fate.buy_fate_npc");
    EXPECT_EQ(town.hint(), "召唤成功");
}

TEST_F(FateInn, ASecondTapNeitherHiresTheSummonedNorSummonsTheHired) {
    town.tap("召唤");
    town.tap("确定");
    town.reply("fate.buy_fate_npc");
    town.sent();
    town.tapAt(Shown::find(shownIn(town.scene()), "张道陵_彩色")->middle());
    EXPECT_EQ(town.sent(), Texts{});
    town.tap("张道陵_彩色");
    find(4);
    town.sent();
    UserDefaults::setBool(spendSetting("fateshop_summon_npc"), true);
    town.tapAgain();
    EXPECT_EQ(town.sent(), Texts{});
    // Put back by hand, because the setting is kept outside the fixture and could reach later
    // tests.
    UserDefaults::setBool(spendSetting("fateshop_summon_npc"), false);
}
}  // namespace
