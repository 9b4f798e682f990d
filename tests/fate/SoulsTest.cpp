/*
 * Drives the soul window, its sale, reroll, batch and exchange, with server answers fed in by
 * hand. The fixture Souls fills a pack and gives a weapon, and its helpers find cells, sockets and
 * lock boxes in the live window. Moves, sales and rerolls change the picture before the server has
 * spoken, so most tests check that a refusal, a lost answer or a fresh load brings it back into
 * line. Answers are matched to requests in order, and sent empties the list of requests whenever
 * it is read. The last test checks the price rules alone.
 */
#include "UI/Hints.h"
#include "UI/controls/ZVOption.h"
#include "UI/lists/ZVFlipPlane.h"
#include "UI/panels/AsksServer.h"
#include "engine/files/UserDefaults.h"
#include "features/fate/souls/ZV_UISoulEquipmentTemplate.h"
#include "features/fate/souls/ZV_UISoulExchangeWnd.h"
#include "features/fate/souls/ZV_UISoulPlane.h"
#include "protocol/Requests.h"
#include "tests/support/MemoryTables.h"
#include "tests/support/Shown.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>
#include <algorithm>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
enum Role { hero = 11, archer };
// The values are the rows of the soul table given in the fixture, which sends kind 2 to socket 1
// and kind 8 to socket 2.
enum Kind { first = 2, second = 8 };  // of the sockets 1 and 2
constexpr int sword = 70;

// Soul 100 + n lies in cell n.
GivenList souls(const std::vector<std::pair<int, int>>& kindsByCell) {
    GivenList list;
    // Only the first kind has a third line, since the comparison yields 1 or 0. A reroll that
    // turns first into second can thus be seen by a line that is no longer active. Cell -100 gives
    // id 0, which stands for an empty socket.
    for (const auto& [cell, kind] : kindsByCell)
        list.add({{"player_soul",
                   {{"id", 100 + cell},
                    {"soul_id", kind},
                    {"pack_location", cell},
                    {"location_1_attribute_id", 1},
                    {"location_2_attribute_id", 1},
                    {"location_3_attribute_id", kind == first}}}});
    return list;
}

// Tests begin with the soul window open, soul 101 in cell 1 and soul 102 in cell 2. The weapon is
// not told yet, so a test that needs sockets calls tellWeapon first.
class Souls : public testing::Test {
protected:
    Souls() {
        tables.give("map_soul.plist", R"({
            "2": {"name": "破军", "soul_quality_id": 2, "soul_location_id": 1, "saleprice": 500},
            "8": {"name": "贪狼", "soul_quality_id": 1, "soul_location_id": 2}})");
        tables.give("map_soul_warAttributeid.plist", R"({"1": [1]})");
        tables.give("map_soul_type.plist", R"({"1": {"type_name": "生命", "qualityColorData": [[], [
            {"min": 1, "max": 1}, {"min": 2, "max": 2}, {"min": 3, "max": 3}, {"min": 4, "max": 4}, {"min": 5, "max": 5}]]}})");
        panel = town.open<ZV_UISoulPlane>();
        tellAll({{1, first}, {2, second}, {-1, first}, {17, first}});
    }

    // Answers all that the window asks for on loading except the weapon, then discards the
    // requests made so far.
    void tellAll(const std::vector<std::pair<int, int>>& pack) {
        town.reply("seal_soul.get_tower_key", {{"tower_key", 1}});
        town.reply("seal_soul.soul_info_by_location", {{"player_soul", souls(pack)}});
        town.reply(
            "role.get_role_list",
            {{"role_list", {{{"player_role_id", hero}, {"job_id", 2}}, {{"player_role_id", archer}, {"job_id", 3}}}}});
        town.sent();
    }
    // Weapon 0 means that the role wears none. Left out, the sockets are all empty.
    void tellWeapon(int weapon, const GivenList& sockets = GivenList()) {
        town.reply("seal_soul.get_item_info_by_role_id",
                   {{"player_item_id", weapon}, {"item_id", weapon}, {"player_soul", sockets}});
    }
    // Cells are children tagged with their number. Another tag gives null, which the tests do not
    // check for.
    SoulCell* cell(int number) const { return dynamic_cast<SoulCell*>(panel->childByTag(number)); }
    SoulCell* socket(int number) const {
        // The pages of the roles are the last of the panel's contents. The page on show is used,
        // so the result changes after showRole.
        const auto* pages = dynamic_cast<ZVFlipPlane*>(panel->getContents().back().get());
        return static_cast<ZV_UISoulEquipmentTemplate*>(pages->getCurContent())->socket(number);
    }
    // Only raises the question. The sale is sent when it is confirmed, while the soul is already
    // hidden in its cell.
    void offer(int number) { town.drag(cell(number), sellBox()); }
    Node* sellBox() const {
        // Soul cells can be dragged and dropped upon as well, so the box is the one such child
        // that is not a cell.
        for (Node* child : panel->getChildren())
            if (dynamic_cast<ZV_UIEasyDragDrop*>(child) && !dynamic_cast<SoulCell*>(child)) return child;
        return nullptr;
    }

    // Ends with the reroll window open but no price known, so tellPrice has to follow before a
    // reroll can be paid.
    void openReroll(int number) {
        tellWeapon(sword);
        town.tap(cell(number));
        town.wait(0.5f);
        town.tap("洗炼");
        town.sent();
    }
    // A price needs both numbers: the stones held and the rerolls made today. With 2 made one is
    // still free, with 3 the next must be paid for.
    void tellPrice(int stones, int rerolls) {
        town.reply("seal_soul.get_stone_count", {{"count", stones}});
        town.reply("seal_soul.get_reset_count", {{"count", rerolls}});
        town.sent();
    }
    // Of the lines whose boxes can be seen, from the first.
    std::vector<Node*> lockBoxes() const {
        // Hidden boxes are left out, so an index counts visible boxes and not lines.
        std::vector<Node*> boxes;
        for (Node* child : town.current()->getChildren())
            if (dynamic_cast<ZVOption*>(child) && child->isVisible()) boxes.push_back(child);
        return boxes;
    }

    MemoryTables tables;
    TestTown town{{{"main_player_id", 1}, {"main_player_role_id", hero}}};
    // A borrowed pointer, which the fixture does not delete.
    ZV_UISoulPlane* panel;
};
}  // namespace

TEST_F(Souls, EachReplyGoesToItsOwnMoveWhoeverMadeIt) {
    tellWeapon(sword, souls({{9, first}}));
    town.drag(cell(1), cell(5));
    town.drag(cell(2), cell(7));
    town.drag(socket(1), cell(8));
    const Texts sent = town.sent();
    ASSERT_EQ(sent.size(), 3u);
    EXPECT_EQ(sent[2],
              "seal_soul.move_soul from_player_item_id=70 from_player_soul_id=109 "
              "to_player_item_id=0 to_player_soul_id=8");
    // The first move is accepted with 0 and the other two are refused with 2. So soul 101 stays in
    // cell 5, while 102 returns to cell 2 and 109 to its socket.
    for (const int result : {0, 2, 2}) town.reply("seal_soul.move_soul", {{"result", result}});
    EXPECT_EQ(cell(5)->soulId(), 101);
    EXPECT_EQ(cell(2)->soulId(), 102);
    EXPECT_EQ(socket(1)->soulId(), 109);
    town.wait(2);
    EXPECT_TRUE(town.shows("剑_1"));
}

TEST_F(Souls, AWeaponLooksByWhatItHolds) {
    // The two entries with id 0 keep sockets 2 and 3 empty, so the second soul sits in socket 4.
    // The picture checked belongs to a weapon with one soul, and appears when that one is taken
    // out.
    tellWeapon(sword, souls({{9, first}, {-100, first}, {-100, first}, {10, first}}));
    EXPECT_FALSE(town.shows("剑_1"));
    town.doubleTap(socket(4));
    EXPECT_TRUE(town.shows("剑_1"));
}

TEST_F(Souls, GoOnlyIntoAnOpenSocketOfAWeapon) {
    tellWeapon(sword);
    // Soul 102 belongs in socket 2, which is closed on this weapon. Soul 101 belongs in socket 1
    // and may go.
    town.doubleTap(cell(2));
    EXPECT_EQ(town.hint(), "该格子尚未开放");
    town.wait(4);
    town.doubleTap(cell(1));
    EXPECT_EQ(town.sent(), Texts{"seal_soul.move_soul from_player_item_id=0 from_player_soul_id=101 "
                                 "to_player_item_id=70 to_player_soul_id=1"});
    // Result 2 is a refusal, so the soul returns to its cell and the weapon looks empty again.
    town.reply("seal_soul.move_soul", {{"result", 2}});
    town.wait(1);
    EXPECT_EQ(cell(1)->soulId(), 101);
    EXPECT_TRUE(town.shows("灵件bg_icon1"));
    EXPECT_FALSE(town.shows("剑_1"));

    panel->showRole(archer);
    town.wait(0.5f);
    tellWeapon(0);
    town.doubleTap(cell(1));
    EXPECT_EQ(town.hint(), "该角色未穿戴任何武器");
}

TEST_F(Souls, AWeaponGoesToThePageThatAskedForIt) {
    panel->showRole(archer);
    town.wait(0.5f);
    // The first answer was asked for by the hero's page, the second by the archer's now on show.
    // Soul 101 must therefore go to weapon 71.
    tellWeapon(sword);
    tellWeapon(sword + 1);
    town.sent();
    town.doubleTap(cell(1));
    EXPECT_NE(town.sent().at(0).find("to_player_item_id=71"), std::string::npos);
}

TEST_F(Souls, ASaleWithoutAnAnswerShowsTheSoulAgain) {
    tellWeapon(sword);
    offer(1);
    EXPECT_FALSE(cell(1)->isVisible());
    // Another question takes the place of the one about the sale. Confirming it must not sell the
    // soul, which becomes visible again.
    askOk("别的", [] {});
    town.wait(0.5f);
    town.tap("确定");
    EXPECT_TRUE(cell(1)->isVisible());
    EXPECT_EQ(town.sent(), Texts());

    offer(1);
    town.tap("确定");
    EXPECT_EQ(town.sent(), Texts{"seal_soul.sell_player_soul player_soul_id=101"});
    EXPECT_FALSE(cell(1)->soul());
    // Result 3 refuses the sale and the soul comes back. The answer without a result further down
    // completes it, and the 500 coins are the sale price in the table.
    town.reply("seal_soul.sell_player_soul", {{"result", 3}});
    EXPECT_EQ(cell(1)->soulId(), 101);

    town.wait(4);
    offer(1);
    town.tap("确定");
    town.reply("seal_soul.sell_player_soul");
    EXPECT_EQ(town.hint(), "获得3灵石, 500铜钱");
    EXPECT_FALSE(cell(1)->soul());
}

TEST_F(Souls, ANewConnectionLoadsThePackAnewAndSellsNoOtherSoul) {
    tellWeapon(sword);
    town.drag(cell(2), cell(5));
    offer(1);
    // Asking anew drops the unanswered move to cell 5 and the open question. Confirming afterwards
    // sells nothing, since soul 101 is missing from the new pack.
    panel->askServer();
    tellAll({{2, second}, {3, first}});
    town.tap("确定");
    EXPECT_EQ(town.sent(), Texts());
    EXPECT_TRUE(cell(1)->isVisible());
    EXPECT_FALSE(cell(5)->soul());
    EXPECT_EQ(cell(2)->soulId(), 102);
}

TEST_F(Souls, MoveAndAreSoldWhileAllIsAskedForAnew) {
    tellWeapon(sword);
    panel->askServer();
    town.drag(cell(1), socket(1));
    offer(2);
    town.tap("确定");
    // The answer shows the pack as it was before the move and the sale. Both are laid over it, so
    // the souls do not reappear in their old cells.
    const GivenList before = souls({{1, first}, {2, second}});
    town.reply("seal_soul.soul_info_by_location", {{"player_soul", before}});
    tellWeapon(sword);
    EXPECT_EQ(socket(1)->soulId(), 101);
    EXPECT_FALSE(cell(1)->soul() || cell(2)->soul());
}

TEST_F(Souls, ARerollIsPaidAtThePriceThatFollowsTheLast) {
    openReroll(1);
    EXPECT_EQ(std::ranges::count(town.texts(), "洗炼"), 0) << "stones are spent without a question";
    tellPrice(0, 2);
    // The first of the three free rerolls left by the count of 2 is sent once; the second tap
    // waits for its answer.
    for (int taps = 0; taps < 2; ++taps) town.tap("洗炼");
    EXPECT_EQ(town.sent().size(), 1u);
    town.reply("seal_soul.soul_attribute_reset");
    // Three made today and no stones, so the next costs 10 ingots. When 9 stones turn up, that
    // question no longer fits and is withdrawn.
    tellPrice(0, 3);
    town.reply("seal_soul.soul_info_by_location");
    town.tap("洗炼");
    EXPECT_EQ(town.question(), "要消耗10元宝用于本次洗炼吗?");
    town.reply("seal_soul.get_stone_count", {{"count", 9}});
    town.wait(0.5f);
    EXPECT_EQ(town.question(), "");
}

TEST_F(Souls, ARowOfRerollsForStonesDoesNotGoOnForIngots) {
    openReroll(1);
    tellPrice(9, 3);
    // Ingots would now be spent without a question. A tap repeated right after the stones have run
    // out is therefore ignored, and obeyed only a second later.
    UserDefaults::setBool(spendSetting("wash_soulplane"), true);
    town.tap("洗炼");
    town.reply("seal_soul.soul_attribute_reset");
    tellPrice(0, 4);
    awaitNoQuestion();
    town.sent();
    town.tapAgain();
    EXPECT_EQ(town.sent(), Texts{});
    town.wait(1);
    town.tapAgain();
    EXPECT_EQ(town.sent().size(), 1u);
    UserDefaults::setBool(spendSetting("wash_soulplane"), false);
}

TEST_F(Souls, NoRerollIsFreeBecauseAnAnswerToTheLastWasLost) {
    openReroll(1);
    // Round 0 loses each answer, round 1 the new price, round 2 only the stones. The old price
    // said free, so none of them may let the next tap through before the price is complete.
    for (const int answers : {0, 1, 2}) {
        SCOPED_TRACE(answers);
        tellPrice(0, 2);
        town.tap("洗炼");
        if (answers > 0) town.reply("seal_soul.soul_attribute_reset");
        if (answers > 1) town.reply("seal_soul.get_reset_count", {{"count", 3}});  // but not the stones
        town.wait(11);
        town.sent();
        town.tapAt(Shown::find(shownIn(town.current()), "洗炼")->middle());
        EXPECT_EQ(town.sent(), Texts{});
        tellPrice(0, 3);
        awaitNoQuestion();  // what else the window asks
        town.wait(0.1f);
        town.wait(1);
        if (town.question().empty()) town.tap("洗炼");  // it rested
        EXPECT_EQ(town.question(), "要消耗10元宝用于本次洗炼吗?");
        town.tap("取消");
    }
}

TEST_F(Souls, AnOpenRerollWindowShowsWhatALostReplyWouldHaveTold) {
    for (const bool isWorn : {false, true}) {
        SCOPED_TRACE(isWorn);
        // Only the soul under test changes its kind, either in cell 1 or in socket 1; the other
        // stays as it is.
        const auto tellLines = [&](Kind kind) {
            tellAll({{1, isWorn ? first : kind}});
            tellWeapon(sword, souls({{9, isWorn ? kind : first}}));
        };
        tellLines(first);
        town.tap(isWorn ? socket(1) : cell(1));
        town.wait(0.5f);
        town.tap("洗炼");
        EXPECT_FALSE(town.shows("未激活"));
        // Loading everything again must also reach the open reroll window, where the lost line
        // shows as not active.
        askServerAgain();
        tellLines(second);  // it has a line less
        EXPECT_TRUE(town.shows("未激活"));
        EXPECT_TRUE(cell(1)->soul());
        town.close();
        panel->askServer();
    }
}

TEST_F(Souls, ARerollIsSeenAlsoWhenItsAnswerWasLost) {
    openReroll(1);
    tellPrice(0, 2);
    town.tap("洗炼");
    town.wait(11);
    // The reroll itself got no answer, but the pack shows its outcome, and the window must take it
    // from there.
    town.reply("seal_soul.soul_info_by_location", {{"player_soul", souls({{1, second}})}});
    EXPECT_TRUE(town.shows("未激活"));
}

TEST_F(Souls, ARerollIsSeenAlsoWhenItsWindowWasClosedAtOnce) {
    openReroll(1);
    tellPrice(0, 2);
    town.tap("洗炼");
    town.close();
    town.reply("seal_soul.soul_attribute_reset");
    EXPECT_EQ(town.sent().back(), "seal_soul.soul_info_by_location");
    town.wait(4);  // the hint lies above the cells
    town.drag(cell(1), cell(5));
    // The answer still has the soul in cell 1, because it was asked for before the move. Its new
    // lines have to go to cell 5, where the soul lies now.
    town.reply("seal_soul.soul_info_by_location", {{"player_soul", souls({{1, second}})}});
    EXPECT_EQ(numOf(cell(5)->soul(), "soul_id"), second);
    EXPECT_FALSE(cell(1)->soul());
}

TEST_F(Souls, ARerollIsSeenOnItsWeaponWhicheverIsOnShowByThen) {
    tellWeapon(sword, souls({{9, first}}));
    town.tap(socket(1));
    town.wait(0.5f);
    town.tap("洗炼");
    tellPrice(0, 2);
    town.tap("洗炼");
    town.close();
    panel->showRole(archer);
    town.wait(0.5f);
    tellWeapon(0);
    // The archer is on show without a weapon, so the window asks for weapon 70 by its own id and
    // not for that of the current role.
    town.reply("seal_soul.soul_attribute_reset");
    EXPECT_EQ(town.sent().back(), "seal_soul.get_item_info_by_player_item_id player_item_id=70");
    town.reply("seal_soul.get_item_info_by_player_item_id", {{"player_soul", souls({{9, second}})}});
    panel->showRole(hero);
    town.wait(0.5f);
    EXPECT_EQ(numOf(socket(1)->soul(), "soul_id"), second);
}

TEST_F(Souls, LocksLeaveOneLineFreeAndGoAlongToTheBatch) {
    openReroll(1);
    tellPrice(90, 3);
    town.tap(lockBoxes().at(2));
    town.tap(lockBoxes().at(0));
    EXPECT_EQ(lockBoxes().size(), 2u);
    town.tap("批量洗炼");
    tellPrice(90, 3);
    EXPECT_EQ(lockBoxes().size(), 2u);
    EXPECT_TRUE(town.shows("本次洗炼消耗90灵石, 300000铜钱"));
    town.tap("批量洗炼");
    town.tap("保存");  // not while new results are on their way
    EXPECT_EQ(town.sent(), Texts{"seal_soul.get_ten_times_reset_value player_soul_id=101 location_1=3 location_2=1"});

    GivenList results;  // red only where it is locked
    for (const int id : {1, 0, 11})
        results.add({{"player_soul_value",
                      {{"id", id},
                       {"soul_id", first},
                       {"location_1_attribute_id", 1},
                       {"location_1_attribute_value", 5000},
                       {"location_2_attribute_id", 1},
                       {"location_2_attribute_value", id == 1 ? 4000 : 5000}}}});
    town.reply("seal_soul.get_ten_times_reset_value", {{"player_soul_value", results}});
    EXPECT_EQ(town.hint(), "恭喜你洗炼到金色属性");
    EXPECT_FALSE(town.shows("单选按钮_未选中"));
    town.sent();
    town.tapAt(Shown::find(shownIn(town.scene()), "批量洗炼")->middle());
    EXPECT_EQ(town.sent(), Texts{}) << "the next would throw away what nobody has read";
}

TEST_F(Souls, TenResultsComeToTheWindowThatIsOpenByThen) {
    // The first round sends the request and closes the window. The second opens a new one and
    // leaves the loop before asking again, so the answer finds a window that did not ask for it.
    for (int windows = 0; windows < 2; ++windows) {
        openReroll(1);
        tellPrice(90, 3);
        town.tap("批量洗炼");
        tellPrice(90, 3);
        if (windows == 1) break;
        town.wait(1);  // earlier results may wait there, and are read first
        town.tap("批量洗炼");
        town.close();
    }
    town.reply("seal_soul.get_ten_times_reset_value",
               {{"player_soul_value", {{{"player_soul_value", {{"id", 1}, {"soul_id", first}}}}}}});
    EXPECT_EQ(town.hint(), "洗炼成功");
    EXPECT_TRUE(town.shows("单选按钮_选中"));

    town.wait(4);
    town.close();
    openReroll(2);
    town.tap("批量洗炼");
    town.tap("保存");
    // Soul 102 has no results of its own, so saving sends id 0, and the results of soul 101 must
    // survive it.
    EXPECT_EQ(town.sent().back(), "seal_soul.set_player_soul_value id=0");
    town.reply("seal_soul.set_player_soul_value", {{"result", 5}});
    town.wait(4);
    town.close();
    openReroll(1);
    town.tap("批量洗炼");
    EXPECT_TRUE(town.shows("单选按钮_选中")) << "they wait for their soul";
}

// The fixture's table has only two souls, so a key that unlocks more lists just those: none at 1,
// one at 3 and both at 4.
TEST_F(Souls, TheExchangeSkipsWhatTheTableLacks) {
    EXPECT_EQ(soulsOnOffer(1), std::vector<int>());
    EXPECT_EQ(soulsOnOffer(3), std::vector<int>{first});
    EXPECT_EQ(soulsOnOffer(4), (std::vector<int>{first, second}));
}

TEST_F(Souls, TheExchangeOffersMoreWhenTheKeyComesLate) {
    auto* offers = town.open<ZV_UISoulExchangeWnd>();
    EXPECT_FALSE(town.shows("灵石 20", offers));
    // The window was opened with key 1, for which nothing is on offer, and must fill itself when
    // key 3 arrives.
    town.reply("seal_soul.get_tower_key", {{"tower_key", 3}});
    EXPECT_TRUE(town.shows("灵石 20", offers));
}

// Three rerolls a day are free. After that ingots and coins grow with the locks plus one and with
// the number of rolls: 2 locks and 10 rolls cost 10 x 3 x 10 = 300 ingots and 300000 coins. Stones
// are used only if they cover the whole price, so 269 of 270 leave it to ingots.
TEST(SoulRules, PricesOfARoll) {
    const struct {
        int quality, locks, times, today, stones;
        const char* text;
    } cases[] = {
        {3, 2, 10, 2, 0, "今日还可免费洗炼1次"},
        {3, 2, 10, 3, 270, "本次洗炼消耗270灵石, 300000铜钱"},
        {3, 2, 10, 3, 269, "本次洗炼消耗300元宝, 300000铜钱"},
        {2, 1, 1, 3, 5, "本次洗炼消耗20元宝, 20000铜钱"},
        {0, 0, 1, 3, 0, "本次洗炼消耗0灵石, 10000铜钱"},
        {4, 0, 1, 3, 9, "本次洗炼消耗9灵石, 10000铜钱"},
    };
    for (const auto& c : cases) EXPECT_EQ(rerollPrice(c.quality, c.locks, c.times, c.today, c.stones).text(), c.text);
}
