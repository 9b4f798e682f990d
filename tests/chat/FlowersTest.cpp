/*
 * Tests the window for sending flowers and the record of those received. Info replies tell the
 * window what may be sent, a tap on a bouquet leads to a question, a hint or a request, and an
 * answered gift makes the window ask for the info anew.
 */
#include "UI/ContentTypes.h"
#include "features/chat/flowers/ZV_UIFlower.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <ctime>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
constexpr char info[] = "send_flower.player_send_flower_info";
constexpr engine::Point oneFlower(125, 105), ninetyNineFlowers(683, 105);
}  // namespace

TEST(Flowers, CopperGoesAtOnceAndIngotsAfterAQuestion) {
    TestTown town({{"vip_level", 1}});
    town.open<ZV_UIFlower>()->set_player_id(7);
    // The role id in the answer must not replace 7, which the later requests still name; the
    // nickname would upset anything that used it as a format.
    town.reply(info, {{"is_can_send", 3}, {"role_id", 999}, {"nickname", std::string(32767, '%')}});
    town.tapAt(ninetyNineFlowers);
    EXPECT_EQ(town.question(), "花费99元宝赠送鲜花？");
    town.tap("确定");
    town.reply("send_flower.send_player_flower", {{"result", 5}});
    town.wait(4);
    // The second tap comes before the answer and must not buy another flower: type 1 appears once
    // in the requests.
    for (int twice = 0; twice < 2; ++twice) town.tapAt(oneFlower);
    town.reply("send_flower.send_player_flower");
    EXPECT_EQ(town.hint(), "赠送成功，获得10声望");
    const char* asksAnew = "send_flower.player_send_flower_info player_id=7";
    EXPECT_EQ(town.sent(), (Texts{"send_flower.send_player_flower player_id=7 flower_type=3", asksAnew,
                                  "send_flower.send_player_flower player_id=7 flower_type=1", asksAnew}));
}

TEST(Flowers, WhoTakesNoneClosesOnlyHisOwnWindow) {
    TestTown town;
    ZV_UIFlower* window = nullptr;
    // The window for player 7 is closed with its question still open. The replies carry no player
    // id, so the first belongs to him and must not close the window for player 8; the second one
    // does.
    for (const int player : {7, 8}) {
        if (window) town.close();
        window = town.open<ZV_UIFlower>();
        window->set_player_id(player);
        window->askServer();
    }
    town.reply(info, {{"result", 1}});
    EXPECT_EQ(town.current(), window);
    town.reply(info, {{"result", 1}});
    EXPECT_EQ(town.hint(), "对方功能未开启");
    EXPECT_FALSE(town.current());
}

TEST(Flowers, TheLargestBouquetIsForVips) {
    // At 4 the day's gifts are used up. At 3 the largest bouquet needs VIP standing, and without a
    // VIP system it fails silently.
    const struct {
        int canSend;
        bool hasVipSystem;
        const char* hint;
    } cases[] = {{4, true, "今日次数已用完"}, {3, true, "VIP 1级以上才能使用"}, {3, false, ""}};
    for (const auto& one : cases) {
        TestTown town({{"vip_system", one.hasVipSystem}});
        town.open(panel::flower);
        town.reply(info, {{"is_can_send", one.canSend}});
        town.tapAt(ninetyNineFlowers);
        EXPECT_EQ(town.hint(), one.hint);
        EXPECT_EQ(town.question(), "");
    }
}

TEST(Flowers, TheRecordHasAHeaderForEachOfTheLastDays) {
    TestTown town;
    town.open(panel::flowerRecord);
    GivenList gifts;
    // Gifts from 40 days, 5 hours, 6 days and 2 hours ago. The oldest is left out, and the two
    // recent ones share a header named after the newer.
    for (const int hours : {40 * 24, 5, 6 * 24, 2}) gifts.add({{"send_time", int(std::time(nullptr)) - hours * 3600}});
    town.reply(info, {{"send_flower_log_list", gifts}});
    Texts headers = town.texts();
    std::erase_if(headers, [](const std::string& text) { return !text.ends_with("前"); });
    std::ranges::sort(headers);
    EXPECT_EQ(headers, (Texts{"2小时前", "6天前"}));
}
