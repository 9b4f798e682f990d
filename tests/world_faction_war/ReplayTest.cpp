/*
 * Plays the replay of a faction war from the arena's replies to the result panel and back. watch()
 * tells the arena an address, the sides, the winner and the report ids; endsInResult() then drives
 * frames until the result is up, and confirmAndBeBackInTheArena() leaves it. Reports come from a
 * local FileServer where the download itself matters, and from OfflineStage where only the
 * counting and the log do. OfflineStage has to be registered before watch().
 */
#include "UI/panels/ZVUIController.h"
#include "core/Values.h"
#include "core/ZVSceneBase.h"
#include "core/ZVWorld.h"
#include "features/world_faction_war/ZV_UIWorldFactionWarStage.h"
#include "tests/support/FileServer.h"
#include "tests/support/Shown.h"
#include "tests/support/Until.h"
#include "tests/world_faction_war/TournamentTown.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
// One side with a single member: side(5, 1, "甲") is the faction 帮5 with player 1.
Given side(int applyId, int memberId, const char* nickname) {
    GivenList members;
    members.add(
        {{"join_member_info", GivenFields{{"member_id", memberId}, {"nickname", nickname}, {"main_role_id", 999}}}});
    return GivenFields{
        {"apply_id", applyId}, {"faction_name", "帮" + std::to_string(applyId)}, {"member_info_list", members}};
}

// Of 甲 (1) and 乙 (2) and strangers. A report's id is its attacker's, who beats 甲; report 0 has no fighters.
struct OfflineStage : ZV_UIWorldFactionWarStage {
    // Hands the report over within the call instead of fetching it. Id 2 gives winner 2 and the
    // players 2 and 1. If the stage still awaits a report afterwards, the answer is Empty.
    Fetched download(int id) override {
        const auto reply =
            recordOf({{"war_result", GivenFields{{"winner_player_id", id},
                                                 {"player_data", {{{"player_id", id}}, {{"player_id", 1}}}}}}});
        // Takes the whole field away, which is not the same as an empty list.
        if (id == 0) dictOf(reply.get(), "war_result")->remove("player_data");
        asyncProcessData(reply.get(), reply::world_faction_war::world_faction_war_single_result);
        return awaitsReport() ? Fetched::Empty : Fetched::Handed;
    }
};

class Replay : public testing::Test {
protected:
    // The address goes first, in a reply of its own, and the war follows. Side 5 has player 1 and
    // side 6 has player 2, so by default the second side wins. An arena that is already open is
    // kept, whichever scene it stands in.
    void watch(const std::string& address, const std::vector<int>& reports, int winner = 6, int sideCount = 2) {
        if (!findPanel(panel::worldFactionWar)) town.open(panel::worldFactionWar);
        town.reply("world_faction_war.get_race_step", {{"war_report_addr", address}});
        GivenList ids, sides;
        for (const int id : reports) ids.add({{"war_report_id", id}});
        sides.add({{"join_faction_war_info", side(5, 1, "甲")}});
        if (sideCount == 2) sides.add({{"join_faction_war_info", side(6, 2, secondName)}});
        town.reply("world_faction_war.world_faction_war_report",
                   {{"win_faction_apply_id", winner}, {"join_faction_info_list", sides}, {"war_report_id_list", ids}});
    }
    // The frames have no length, so game time stands still while another thread works.
    static bool endsInResult() {
        return until([] { return findPanel(panel::worldFactionWarResult) != nullptr; });
    }
    // Closing the arena must leave nothing on top, or a stage has stayed behind beneath it.
    void confirmAndBeBackInTheArena() {
        town.tap(town.current(), "确定");
        EXPECT_EQ(town.current()->getUIType(), panel::worldFactionWar);
        town.close();
        EXPECT_EQ(town.current(), nullptr);
    }

    TournamentTown town;
    // watch() reads it, so a test that wants another name sets it before.
    const char* secondName = "乙";
};
}  // namespace

// The address serves as a format for one integer: 7 turns "a?id=%d&b" into "a?id=7&b". No
// conversion, a second one, another kind or a width gives an empty address.
TEST(ReportAddress, TakesOneIntegerConversionAndNoOther) {
    const std::pair<const char*, const char*> cases[] = {
        {"a?id=%d&b", "a?id=7&b"}, {"%lld", "7"}, {"", ""}, {"a", ""}, {"%s", ""}, {"%d%n", ""}, {"%d%d", ""},
        {"%999999d", ""}};
    for (const auto& [address, url] : cases)
        EXPECT_EQ(ZV_UIWorldFactionWarStage::reportUrl(address, 7), url) << address;
}

TEST_F(Replay, PassesOverReportsThatAreEmptyBrokenOrForeign) {
    FileServer web;
    web.put("3/route.php", {200, "\x32"});
    web.put("5/route.php", {200, "\x78\x9c broken"});
    // The length is given because the second byte is zero, where a plain literal would end.
    web.put("7/route.php", {200, std::string("\x5f\0 another reply", 16)});
    watch(web.address() + "/%d/route.php?m=w", {7, 3, 5});
    ASSERT_TRUE(endsInResult());
    // The ids went in as 7, 3, 5. One bad report must not keep the others from being asked for.
    EXPECT_EQ(web.requests(), (Texts{"/3/route.php", "/5/route.php", "/7/route.php"}));
    EXPECT_EQ(town.hint(), "未获取到战报，请稍后再试");
    EXPECT_EQ(town.texts(town.current()).front(), "帮6\n参与人员 0人");
    town.wait(4);
    confirmAndBeBackInTheArena();
}

// Report 0 adds no fight. In the other two, 乙 and then stranger 77 beat 甲, so the stranger's win
// goes to the side facing 甲: two wins there, none here. The stranger has no name in the log.
TEST_F(Replay, CountsEachFightOnceAndStrangersBySide) {
    registerPanel<OfflineStage>(panel::worldFactionWarStage);
    watch("%d", {0, 2, 77});
    ASSERT_TRUE(endsInResult());
    auto* stage = openPanel<OfflineStage>(panel::worldFactionWarStage);
    for (const char* shown : {"剩余人数 0\n获胜场次 0", "剩余人数 1\n获胜场次 2", "战报)乙战胜了甲\n战报)战胜了甲"})
        EXPECT_TRUE(town.shows(shown, stage)) << shown;
    EXPECT_FALSE(town.shows("乙\n战力", stage));
}

TEST_F(Replay, TheLogKeepsFiveLinesClearOfTheSkipButton) {
    registerPanel<OfflineStage>(panel::worldFactionWarStage);
    secondName = "名字长得不能再长的大侠";
    watch("%d", {2, 2, 2, 2, 2, 2});
    ASSERT_TRUE(endsInResult());
    const std::vector<Shown> shown = shownIn(findPanel(panel::worldFactionWarStage));
    const Shown *log = Shown::find(shown, "战胜了"), *skip = Shown::find(shown, "跳过战斗");
    ASSERT_TRUE(log && skip);
    // Each line of the log has one closing bracket, so six fights must leave five of them.
    EXPECT_EQ(std::ranges::count(log->text, ')'), 5);
    EXPECT_LE(log->place.maxX(), skip->place.minX());
}

// Five thousand reports that cannot be fetched must not hold the player: the hint is there at
// once, and the exit leads to the result.
TEST_F(Replay, ALongListOfAnotherSchemeCanBeLeft) {
    watch("file:///etc/hostname?route.php?m=%d", std::vector<int>(5000, 1));
    EXPECT_EQ(town.hint(), "未获取到战报，请稍后再试");
    town.tap("退出战场");
    EXPECT_TRUE(findPanel(panel::worldFactionWarResult));
}

TEST_F(Replay, WithoutAnAddressOrAWinnerItSaysSo) {
    // "%s" takes no integer, so it counts as no address. Winner 0 is told separately, and both
    // messages have to appear.
    watch("http://host/route.php?m=%s", {1}, 0);
    EXPECT_EQ(town.hint(), "未获取到战报地址");
    EXPECT_EQ(town.question(), "未获取到战报结果");
    town.wait(4);
    confirmAndBeBackInTheArena();
}

TEST_F(Replay, InASceneOfItsOwnItLeadsBackToTheArenaAndFromThereHome) {
    town.world()->set(box(1), "town_id");
    // watch() finds this arena and opens no second one.
    ZVUIController::_instance()->openInSceneEmpty(panel::worldFactionWar);
    town.wait(3);
    watch("", {1});
    town.wait(4);
    town.tap(town.current(), "确定");
    town.wait(3);
    // Leaving the result must not leave the scene; only the arena's own exit leads to the city.
    ASSERT_EQ(town.scene()->getSceneType(), sceneEmpty);
    town.tap("吉星高照_离开");
    town.wait(3);
    EXPECT_EQ(town.scene()->getSceneType(), sceneCity);
}

TEST_F(Replay, WithOneSideNothingIsDownloaded) {
    FileServer web;
    watch(web.address() + "/route.php?m=%d", {1}, 5, 1);
    EXPECT_EQ(town.question(), "获取数据失败，请稍后再试");
    confirmAndBeBackInTheArena();
    // Looked at last, so that a request sent on the way back would be noticed too.
    EXPECT_EQ(web.requests(), Texts{});
}

// An empty list is refused before any stage opens, unlike a list whose reports all fail.
TEST_F(Replay, WithoutReportsTheArenaStays) {
    watch("%d", {});
    EXPECT_EQ(town.hint(), "未获取到战场信息，请稍后再试");
    EXPECT_EQ(town.current()->getUIType(), panel::worldFactionWar);
}
