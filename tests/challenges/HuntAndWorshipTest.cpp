/*
 * Checks the hunt and worship windows by what they ask, say and send. Each test opens a window in
 * a town, feeds it the state it needs and taps its buttons. The hunt tests guard the spending of
 * ingots, the daily renewal of tries and the moment at which a gain shows. The worship tests cover
 * the reasons for a grey button and the news that an incense sends to the activity board.
 */
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "core/Values.h"
#include "features/challenges/hunt/ZV_UINimbus.h"
#include "features/challenges/worship/ZV_UIWorship.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Texts = TestTown::Texts;

TEST(Hunt, AQuestionThatGoesUnansweredLeavesTheButtonsAlive) {
    TestTown town;
    town.open<ZV_UINimbus>();
    town.reply("nimbus.nimbus_info", {{"ingot_gather_num", 2}, {"need_ingot", 12}});
    town.sent();
    town.tap("nimbus_button2");
    EXPECT_EQ(town.question(), "花费12元宝猎妖？");
    // Closes the question without an answer. That must not count as a request under way, so the
    // first button still sends.
    town.close();
    town.tap("nimbus_button1");
    town.tap("nimbus_button2");
    EXPECT_EQ(town.sent(), Texts{"nimbus.gather_nimbus type=0"});
    // The first button's request is now unanswered, and the second must not raise its question
    // meanwhile.
    EXPECT_EQ(town.question(), "");
}

// Its tries may have come back at midnight.
TEST(Hunt, NoIngotsAreSpentUnaskedWhenTheTriesSeemUsedUp) {
    TestTown town;
    town.open<ZV_UINimbus>();
    // With no tries left the tap must not spend anything. It says so and asks the server for the
    // current number.
    town.reply("nimbus.nimbus_info", {{"ingot_gather_num", 0}});
    town.sent();
    town.tap("nimbus_button2");
    EXPECT_EQ(town.hint(), "次数不足");
    EXPECT_EQ(town.sent(), Texts{"nimbus.nimbus_info"});
}

TEST(Hunt, TriesAreAskedForAnewOnTheNextDay) {
    // 1893585600 is 21916 whole days and 43200 seconds, hence noon by UTC. A minute later is the
    // same day and 24 hours later the next, and the sums still fit an int.
    constexpr int noon = 1'893'585'600, minute = 60, day = 24 * 60 * minute;
    TestTown town;
    town.open<ZV_UINimbus>();
    town.reply("player.server_time", {{"time", noon}});
    town.reply("nimbus.nimbus_info", {{"ingot_gather_num", 0}});
    town.sent();
    town.reply("player.server_time", {{"time", noon + minute}});
    EXPECT_EQ(town.sent(), Texts{});
    town.reply("player.server_time", {{"time", noon + day}});
    // Looks at the first request only, so others that a new day may cause do not matter.
    EXPECT_EQ(town.sent().front(), "nimbus.nimbus_info");
}

TEST(Hunt, TheTotalChangesWhenTheGainHasArrived) {
    TestTown town;
    town.open<ZV_UINimbus>();
    town.reply("nimbus.nimbus_info", {{"nimbus_num", 100}});
    // The reply already carries the new total of 120. After one second the window must still show
    // 100 beside the multiplier, and after two the sum.
    town.reply("nimbus.gather_nimbus", {{"award_nimbus", 20}, {"nimbus_num", 120}, {"buff_times", 3}});
    town.wait(1);
    EXPECT_TRUE(town.shows("武魂 100"));
    EXPECT_TRUE(town.shows("nimbus_times3"));
    town.wait(1);
    EXPECT_TRUE(town.shows("武魂 120"));
}

TEST(Worship, AGreyButtonTellsWhy) {
    // The first and third cases differ only in the incense already burnt, so that reason goes
    // before the missing vip level.
    const struct {
        int vipSystem, burnt;
        const char* hint;
    } cases[] = {{1, 0, "vip2级以上才开放"}, {0, 0, "该功能已关闭"}, {1, 1, "今日已上香，请明日再来"}};
    for (const auto& [vipSystem, burnt, hint] : cases) {
        TestTown town({{"vip_system", vipSystem}});
        town.open<ZV_UIWorship>();
        town.reply("worship_mars.mars_info", {{"total_count", 1}, {"incense_times", burnt}});
        town.tap("灰色按钮");
        EXPECT_EQ(town.hint(), hint);
    }
}

TEST(Worship, TheBoardHearsOfAnIncenseWhoseWindowIsClosedAtOnce) {
    // A board that merely remembers the number it is told. It starts at 0, so the 2 expected below
    // can only come from the news.
    struct Board : ZVContentPlaneBase {
        void asyncProcessData(Dictionary* news, int) override { left = numOf(news, "worship_mars_times"); }
        int left = 0;
    };
    TestTown town;
    // Registered before the board is opened, so that opening it builds this type. The cast gives
    // null for another one, and the ASSERT then stops the test.
    registerPanel<Board>(panel::activityBoard);
    auto* board = dynamic_cast<Board*>(town.open(panel::activityBoard));
    ASSERT_TRUE(board);
    town.open<ZV_UIWorship>();
    town.reply("worship_mars.mars_info", {{"total_count", 3}});
    town.reply("worship_mars.incense", {{"result", 0}});
    // Closed right after the answer, without a frame in between. The board must still learn that 3
    // - 1 = 2 are left.
    town.close();
    EXPECT_EQ(board->left, 2);
}
