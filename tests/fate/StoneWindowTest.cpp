/*
 * Checks the merge rules on bare stones, then the exchange dialog, then the stone window with its
 * drags, double taps and questions. The window tests work with replies that come late, out of turn
 * or not at all, because a stone on its way must neither vanish nor show up twice. Replies are
 * given by request name, and town.sent() empties the record of requests as it returns it. Waits of
 * 11 seconds stand for an answer that never comes.
 */
#include "UI/Hints.h"
#include "features/fate/stones/FateOffer.h"
#include "features/fate/stones/ZV_UIFateBag.h"
#include "features/fate/stones/ZV_UIFateContent.h"
#include "features/fate/stones/ZV_UIFateFragmentDialog.h"
#include "protocol/Module_Fate.h"
#include "tests/fate/StoneTables.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Texts = TestTown::Texts;
using enum StoneTables::Kind;

namespace {
FateStone stoneOf(int kind, int level, std::vector<int> activated = {}) {
    FateStone stone(FateStone::sampleRecord(kind, level));
    stone.activated = std::move(activated);
    return stone;
}

// The files and the town have to be there before FateTables, which is held to the end because the
// rules look stones up in it.
TEST(FateStone, MergesOnlyByTheRules) {
    StoneTables files;
    TestTown town;
    const FateTables tables;
    // The level limit counts for the stone that swallows, whichever was dragged. Origin dragged
    // onto a blue 12 is refused because blue would swallow it, yet heaven 5 may swallow a late 12.
    // A full heaven stone still takes golden or purple to activate it, once each, but not blue,
    // which it can't activate. Fire needs a swallower of level 6: blue 5 fails, blue 6 passes.
    const struct {
        FateStone dragged, target;
        const char* refusal;
    } cases[] = {
        {stoneOf(fire, 1), stoneOf(fire, 1), ""},
        {stoneOf(fire, 1), stoneOf(origin, 1), "太初和千里火不能相互吞噬"},
        {stoneOf(blue, 5), stoneOf(fire, 2), "6级以上命格才能吞噬千里火"},
        {stoneOf(blue, 6), stoneOf(fire, 2), ""},
        {stoneOf(heaven, 1), stoneOf(heaven, 1), "天命格不能互相吞噬"},
        {stoneOf(golden, 1), stoneOf(golden, 12), "已达到最高等级"},
        {stoneOf(origin, 1), stoneOf(blue, 12), "已达到最高等级"},
        {stoneOf(heaven, 5), stoneOf(late, 12), ""},
        {stoneOf(golden, 1), stoneOf(heaven, 12, {purple}), ""},
        {stoneOf(heaven, 12, {purple}), stoneOf(purple, 1), "已达到最高等级且该属性已经激活"},
        {stoneOf(heaven, 12), stoneOf(blue, 1), "已达到最高等级"},
    };
    for (const auto& [dragged, target, refusal] : cases)
        EXPECT_EQ(mergeRefusal(dragged, target), refusal) << dragged.name << target.name;
}

TEST(FateExchange, OffersTheBestFirstAndTheLateStoneFromLevel110) {
    StoneTables files;
    TestTown town({{"player_level", 110}});
    town.open<ZV_UIFateFragmentDialog>();
    Texts prices;
    // The level is an argument, so the list for 109 can be checked although this player has 110.
    // The sixth price, 300万铜钱, appears in the window alone.
    for (const FateOffer& offer : FateOffer::catalogue(109)) prices.push_back(offer.priceText());
    EXPECT_EQ(prices, (Texts{"碎片100", "50万铜钱", "500万铜钱", "碎片20", "碎片5"}));
    EXPECT_TRUE(town.shows("300万铜钱"));

    town.reply("fate.exchange_scrap", {{"result", 31}});
    EXPECT_EQ(town.hint(), "需要玩家等级110");
    town.close();
    // The tables are let go with the last one who uses them, here the closed dialog.
    EXPECT_EQ(FateTables::kinds(), nullptr);
}

// A stone's id is its kind.
class FateWindow : public testing::Test {
protected:
    // Answers what the window asks for on opening: two roles, empty slots and a bag of five
    // stones, one of them missing from the tables.
    FateWindow() {
        tellRoles({hero, partner});
        tellSlots({});
        town.reply("fate.get_bag_list", {{"bag_list", entries({blue, origin, heaven, golden, unknown}, "grid")}});
        town.reply("fate.get_tian_fate_info");
        town.sent();
    }

    // Places count from 1 in the order given, so blue gets grid 1 and heaven grid 3. Heaven comes
    // at level 12, the others at level 1.
    static GivenList entries(const std::vector<int>& kinds, const char* placeKey) {
        GivenList list;
        for (const int kind : kinds)
            list.add({{placeKey, list.get()->count() + 1},
                      {"player_fate",
                       {{"player_fate_id", kind}, {"fate_id", kind}, {"fate_level", kind == heaven ? 12 : 1}}}});
        return list;
    }
    void tellRoles(const std::vector<int>& ids) {
        GivenList roles;
        for (const int id : ids) roles.add({{"player_role_id", id}, {"role_name", id == hero ? "云中客" : "阿青"}});
        town.reply("role.get_role_list", {{"role_list", roles}});
    }
    // The answer doesn't say whose slots these are; the window has to remember which role it asked
    // for.
    void tellSlots(const std::vector<int>& kinds) {
        town.reply("fate.get_role_fate_list", {{"can_wear_number", 2}, {"fate_list", entries(kinds, "position")}});
    }
    ZV_UIFateCell* cell(int id) { return window->getContent()->findStone(id); }
    // Finds level 1 stones only, so it can't count heaven.
    int timesShown(const std::string& name) { return int(std::ranges::count(town.texts(), name + "\nLv.1")); }

    static constexpr int hero = 1, partner = 2;
    // The order matters: the tables come before the town, and the town before the window that is
    // opened in it.
    StoneTables files;
    TestTown town{{{"main_player_id", 7}, {"main_player_role_id", hero}}};
    ZV_UIFateBag* window = town.open<ZV_UIFateBag>();
};

TEST_F(FateWindow, TheMergedStoneLandsInTheTargetsCell) {
    ZV_UIFateCell *dragged = cell(blue), *target = cell(origin);
    town.drag(dragged, target);
    // The 1200 is the experience that origin's quality 6 gives in the tables.
    EXPECT_EQ(town.sent(), Texts{"fate.get_merge_data quality_id=3 level=1 experience=0 new_experience=1200"});
    town.reply("fate.get_merge_data", {{"new_level", 3}});
    town.drag(cell(golden), target);  // not while the first is open
    EXPECT_EQ(town.question(), "<c:0>[蓝]</c>将吞噬<c:0>[初]</c>，获得1200经验，升至3级");
    town.tap("确定");
    EXPECT_EQ(town.sent(), Texts{"fate.merge from_player_fate_id=20 to_player_fate_id=35 merge_type=13"});
    town.reply("fate.merge", {{"player_fate", {{"player_fate_id", blue}, {"fate_id", blue}, {"fate_level", 1}}}});
    // The blue stone keeps its id but now sits where origin was, and the cell it was dragged from
    // is free.
    EXPECT_EQ(cell(blue), target);
    EXPECT_TRUE(dragged->isFree() && dragged->isVisible());
    EXPECT_EQ(timesShown("蓝"), 1);
}

TEST_F(FateWindow, AMergeThatComesToNothingLeavesBothStones) {
    const auto preview = [&] { town.reply("fate.get_merge_data"); };
    // The player declines, another question takes the place of this one, the server refuses, or it
    // stays silent. They share one window, so each drag also shows that the end before it left
    // nothing locked.
    const std::function<void()> ends[] = {
        [&] { preview(), town.tap("取消"); },
        [&] { preview(), askOk("别的事", [] {}), town.wait(0.5f), town.tap("确定"); },
        [&] {
            preview(), town.tap("确定"), town.reply("fate.merge", {{"result", 17}}), town.wait(4);
        },
        [&] { preview(), town.tap("确定"), town.wait(11); },
    };
    for (const auto& end : ends) {
        SCOPED_TRACE(&end - ends);
        town.drag(cell(blue), cell(origin));
        // Its picture is out of the cell until the merge is settled.
        EXPECT_FALSE(cell(blue)->isVisible());
        end();
        EXPECT_TRUE(cell(blue)->isVisible());
        EXPECT_EQ(timesShown("蓝"), 1);
    }
}

TEST_F(FateWindow, MergesNothingThatThePlayerDidNotSee) {
    town.drag(cell(blue), cell(unknown));
    EXPECT_EQ(town.sent(), Texts{});

    tellRoles({hero, partner});
    tellSlots({purple, late});
    town.drag(cell(late), cell(purple));
    town.reply("fate.get_merge_data");
    tellRoles({hero});  // its page goes under the question
    town.sent();
    town.tap("确定");
    EXPECT_EQ(town.sent(), Texts{});
    EXPECT_EQ(timesShown("红"), 0);  // nor does its picture stay
}

TEST_F(FateWindow, ActivationsFindAHeavenStoneThatHasMoved) {
    town.doubleTap(cell(heaven));
    EXPECT_EQ(town.sent(), Texts{"fate.wear_on player_role_id=1 player_fate_id=60 position=1"});
    town.reply("fate.wear_on");
    // The heaven stone has left the bag for a slot, so its activations must be matched by stone id
    // and not by place.
    town.reply("fate.get_tian_fate_info",
               {{"tian_fate_info_list", {{{"player_fate_id", heaven}, {"actived_fate", {{{"fate_id", golden}}}}}}}});
    town.doubleTap(cell(golden));
    town.wait(1.5f);
    town.drag(cell(golden), cell(heaven));
    EXPECT_EQ(town.hint(), "已达到最高等级且该属性已经激活");
}

TEST_F(FateWindow, AListFromBeforeAMoveDoesNotTakeItBack) {
    tellRoles({hero, partner});
    town.doubleTap(cell(blue));
    // An empty list asked for before the move; taking it at its word would lose the blue stone
    // that is on its way to a slot.
    tellSlots({});
    EXPECT_EQ(timesShown("蓝"), 1);
    town.sent();
    town.reply("fate.wear_on");
    EXPECT_EQ(town.sent(), (Texts{"fate.get_player_role_fate_power player_role_id=1", "fate.get_bag_list",
                                  "fate.get_role_fate_list player_role_id=1"}));
    tellSlots({purple});
    EXPECT_EQ(timesShown("紫"), 1);

    // Sent past the window so that the list is asked for before the move. Its answer comes after
    // the move's but still tells the old state, so it is asked for again.
    Module_Fate::_instance()->sendGet_role_fate_list(box<int>(hero));
    Module_Fate::_instance()->sendWear_off_fate(box<int>(purple), box<unsigned char>(9));
    town.reply("fate.wear_off_fate");
    town.sent();
    tellSlots({purple});
    EXPECT_EQ(town.sent(), Texts{"fate.get_role_fate_list player_role_id=1"}) << "it comes behind the move's answer";
}

TEST_F(FateWindow, AnAnswerThatNeverComesHoldsNothingUp) {
    town.drag(cell(blue), cell(origin));
    town.reply("fate.get_merge_data");
    town.tap("确定");
    town.wait(11);
    EXPECT_TRUE(cell(blue)->isVisible());
    town.doubleTap(cell(golden));
    EXPECT_EQ(town.sent().back(), "fate.wear_on player_role_id=1 player_fate_id=40 position=1");
    // The merge was given up long ago, yet its answer shows that the bag may have changed, so the
    // lists are fetched.
    town.reply("fate.merge");
    EXPECT_EQ(town.sent().at(0), "fate.get_bag_list") << "at last";
    // The wear_on for golden is never answered. Once it has run out, lists from the server count
    // again.
    town.wait(11);
    tellRoles({hero, partner});
    tellSlots({purple});
    EXPECT_EQ(timesShown("紫"), 1);
}

TEST_F(FateWindow, ALatePreviewIsNotTakenForAnotherMerge) {
    town.drag(cell(blue), cell(origin));
    town.wait(11);
    town.drag(cell(golden), cell(origin));
    // Neither of these may open the question, or golden would be promised level 9.
    for (int asked = 0; asked < 2; ++asked) town.reply("fate.get_merge_data", {{"new_level", 9}});
    EXPECT_EQ(town.question(), "");
    town.reply("fate.get_merge_data", {{"new_level", 3}});
    EXPECT_EQ(town.question(), "<c:16777215>[金]</c>将吞噬<c:0>[初]</c>，获得1200经验，升至3级");
}

TEST_F(FateWindow, ANewConnectionAsksForTheRolesToo) {
    window->getContent()->reload();
    EXPECT_EQ(town.sent(), (Texts{"role.get_role_list player_id=7", "fate.get_bag_list"}));
}

TEST_F(FateWindow, LateSlotsGoToTheRoleTheyWereAskedFor) {
    window->showRole(partner);
    EXPECT_TRUE(town.shows("阿青"));  // and no power, which would be the other's
    EXPECT_FALSE(town.shows("命力"));
    window->showRole(hero);
    // These slots were asked for while the partner was shown. They must not appear on the hero's
    // page but wait for the partner's.
    town.wait(0.5f);
    tellSlots({purple});
    EXPECT_EQ(timesShown("紫"), 0);
    window->showRole(partner);
    town.wait(0.5f);
    EXPECT_EQ(timesShown("紫"), 1);
}
}  // namespace
