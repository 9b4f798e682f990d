#include "UI/controls/ZVButton.h"
#include "core/FunctionIds.h"
#include "features/activities/board/Schedules.h"
#include "features/activities/board/ZV_UIActivityBaseCell.h"
#include "features/activities/board/ZV_UIActivityBaseContent.h"
#include "features/activities/board/ZV_UIActivityBoard.h"
#include "tests/support/HudTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
class Board : public testing::Test {
protected:
    void open(const std::vector<int>& functions) {
        town.tellFunctions(functions);
        town.wait(3);
        town.sent();
        board = town.open<ZV_UIActivityBoard>();
    }
    void chooseFactionTab() {
        board->change_content(ZV_UIActivityNavBar::factionTab);
        town.wait(0.1f);
    }
    void tapRow(ZVContentPlaneBase* tab, int row) {
        town.wait(3.5f);  // the last hint would take the touch
        town.tap(static_cast<ZV_UIActivityBaseContent*>(tab)->cell_by_tag(row)->getButton());
    }

    HudTown town;
    ZV_UIActivityBoard* board = nullptr;
};
}  // namespace

TEST(MeleeHours, BothEndsOfASlotAreOpen) {
    const MeleeSlots slots = {{100, 200}, {300, 400}};
    const struct {
        long long now, shownStart;
        const char* refusal;
    } cases[] = {{99, 100, "大乱斗尚未开始"},  {100, 100, ""}, {200, 300, ""},
                 {201, 300, "大乱斗尚未开始"}, {400, 300, ""}, {401, 300, "大乱斗已经结束"}};
    for (const auto& [now, shownStart, refusal] : cases) {
        EXPECT_EQ(slotToShow(slots, now).start, shownStart) << now;
        EXPECT_EQ(meleeRefusal(slots, now), refusal) << now;
    }
    EXPECT_EQ(meleeRefusal({}, 100), "大乱斗已经结束");
}

TEST_F(Board, ListsAndAsksForOpenFunctionsOnly) {
    open({function::nimbus, function::arena});
    EXPECT_EQ(town.sent(), (Texts{"red_envelopes.is_red_envelope_on", "super_sport.open_super_sport",
                                  "super_sport.close_super_sport"}));
    town.reply("roll_cake.get_count", {{"count", 3}});
    town.reply("super_sport.open_super_sport", {{"left_times", 7}});
    EXPECT_TRUE(town.shows("剩余挑战次数7次", board));
    EXPECT_TRUE(town.shows("每日猎妖", board));
    EXPECT_FALSE(town.shows("摇骰子", board));
    EXPECT_FALSE(town.shows("世界活动", board));
}

TEST_F(Board, KeepsTheBossListThatComesWhileAnotherTabIsShown) {
    open({function::worldBoss});
    chooseFactionTab();
    town.reply("world_boss.get_world_boss_list");
    board->change_content(ZV_UIActivityNavBar::worldTab);
    EXPECT_TRUE(town.shows("挑战", board));
}

TEST_F(Board, AsksAnewForTheTabToWhichThePlayerReturns) {
    open({function::rollCake});
    chooseFactionTab();
    town.sent();
    board->change_content(ZV_UIActivityNavBar::worldTab);
    EXPECT_EQ(town.sent(), Texts{"roll_cake.get_count"}) << "a throw may have been bought back meanwhile";
}

TEST_F(Board, TellsWhyAFactionActivityIsClosed) {
    enum { sealing = 2, feast = 3 };
    open({function::faction});
    chooseFactionTab();
    tapRow(board->getContentFaction(), sealing);
    EXPECT_EQ(town.hint(), "帮派信息更新中，请稍后...");

    town.sent();
    town.reply("faction.get_faction_level", {{"faction_level", 3}});
    EXPECT_EQ(town.sent(), Texts{"faction.seal_satan_info"});
    tapRow(board->getContentFaction(), feast);
    EXPECT_EQ(town.hint(), "帮派等级不够");

    town.reply("faction.get_faction_level", {{"faction_level", 5}});
    town.reply("faction.call_eat_info", {{"is_join", 1}});
    tapRow(board->getContentFaction(), feast);
    EXPECT_EQ(town.hint(), "今日已结束");

    town.reply("faction.is_can_join_activity", {{"result", 38}});
    tapRow(board->getContentFaction(), sealing);
    EXPECT_EQ(town.hint(), "新加入帮派的成员，需要等到隔天才能参加七星封魔");
}
