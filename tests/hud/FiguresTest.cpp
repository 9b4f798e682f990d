/*
 * Checks how the town's resource bar and side cells follow what the server tells. Replies are fed
 * into the town, which passes them to the HUD, and the tests read the texts, hints, questions and
 * requests that come of it. The order of replies matters, since some figures are shown only when
 * another is known and an offer counts only after a touch has asked for it.
 */
#include "UI/ContentTypes.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "core/FunctionIds.h"
#include "protocol/PlayerFigures.h"
#include "scene/hud/ZVLeftGoodsArea.h"
#include "scene/hud/ZVLeftGoodsCell.h"
#include "scene/hud/ZVLeftProArea.h"
#include "tests/support/HudTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
// The server sends a list of changed figures; this one holds a single entry.
void tellFigure(HudTown& town, int type, long long value) {
    town.reply("player.update_player_data", {{"user_data", {{{"data_type", type}, {"data_value", value}}}}});
}

// Returns the first text of the tip that the cell opens, or nothing if none opens. The tip is
// closed again so that the next tap reaches the HUD.
std::string tipOf(HudTown& town, const std::string& cell) {
    town.tap(cell);
    const Texts texts = town.current() ? town.texts(town.current()) : Texts();
    town.close();
    return texts.empty() ? "" : texts.front();
}
}  // namespace

TEST(ResourceBar, FollowsTheServer) {
    HudTown town({{"player_power", 40}});
    EXPECT_FALSE(town.shows("40/")) << "the most that he can have is still to come";
    const struct {
        int figure;
        long long value;
        // The rows build on each other: the 40 given at the start appears once the greatest power
        // has come, and 30 then replaces it. Five thousand million coins don't fit into 32 bits,
        // so the value has to stay a long long all the way.
        const char* text;
    } cases[] = {{figure::ingots, 99999, "99999"},  {figure::ingots, 123456, "12万"},
                 {figure::coins, 100000, "10万"},   {figure::coins, 5'000'000'000, "500000万"},
                 {figure::maxPower, 100, "40/100"}, {figure::power, 30, "30/100"},
                 {figure::vipLevel, 3, "vip_3"}};
    for (const auto& [figure, value, text] : cases) {
        tellFigure(town, figure, value);
        EXPECT_TRUE(town.shows(text)) << text;
    }
    // Level 0 takes the picture away instead of showing a vip_0.
    tellFigure(town, figure::vipLevel, 0);
    EXPECT_FALSE(town.shows("vip_"));
}

TEST(ResourceBar, SellsStaminaOnlyWhenItCan) {
    HudTown town({{"player_max_power", 100}});
    const GivenFields offer = {{"left_buy_times", 2}, {"next_buy_ingot", 20}, {"recovery_power", 40}};
    const auto touch = [&] {
        town.wait(3.5f);  // the last hint would take the touch
        town.tap("top_icon_power");
        // sent() empties the list, so each touch is judged by its own requests.
        return town.sent();
    };
    tellFigure(town, figure::power, 100);
    EXPECT_EQ(touch(), Texts{});
    EXPECT_EQ(town.hint(), "您的体力是充足的");
    tellFigure(town, figure::power, 30);
    EXPECT_EQ(touch(), Texts{});
    EXPECT_EQ(town.hint(), "购买体力功能未开放");

    town.tellFunctions({function::buyPower});
    // Forgets whatever opening the function may have sent.
    town.sent();
    EXPECT_EQ(touch(), Texts{"player.get_buy_power_data"});
    // An answer without fields means that nothing is left to buy. It also uses up the touch, so
    // the offer that follows was not asked for and must open no question.
    town.reply("player.get_buy_power_data");
    EXPECT_EQ(town.hint(), "无法购买,今日体力购买次数已用完");
    town.reply("player.get_buy_power_data", offer);  // asked for by somebody else
    EXPECT_EQ(town.question(), "");

    touch();
    town.reply("player.get_buy_power_data", offer);
    EXPECT_EQ(town.question(), "花费20元宝恢复40点体力?");
    town.tap("确定");
    EXPECT_EQ(town.sent(), Texts{"player.buy_power"});
}

TEST(ResourceBar, ComesHomeFromPanelsThatDie) {
    // Borrows the bar as real panels do: takes it when its face is loaded and gives it back when
    // it dies. The Ref keeps the bar alive even if the HUD it came from goes first.
    struct Borrower : ZVContentPlaneBase {
        const Ref<ZVLeftProArea> bar{currentHud()->getLeftPro()};
        void loadUIFace() override { bar->bringToParent(this), bar->setPosition(200, 300); }
        ~Borrower() override { bar->restoreToOrigin(); }
    };
    HudTown town;
    registerPanel<Borrower>(panel::propShop);
    const Point home = town.hud()->getLeftPro()->getPosition();
    town.open(panel::propShop);
    // A second panel takes the bar from the first, so two have to give it back before it is home.
    EXPECT_TRUE(town.shows("icon_coin", town.open(panel::propShop)));
    EXPECT_FALSE(town.shows("top_icon_power"));
    town.close();
    town.close();
    EXPECT_TRUE(town.shows("top_icon_power", town.hud()));
    EXPECT_EQ(town.hud()->getLeftPro()->getPosition(), home);

    // A hidden bar must show in the panel that borrows it and be hidden again at home.
    town.hud()->getLeftPro()->setVisible(false);  // as scenes with a boss do
    town.open(panel::propShop);
    EXPECT_TRUE(town.shows("icon_coin", town.current()));
    town.close();
    EXPECT_FALSE(town.shows("icon_coin", town.hud()));

    town.open(panel::propShop);
    // The new HUD must have a full bar of its own, whatever becomes of the lent one.
    town.enter(sceneInstanceDungeon);  // the old screen goes while its bar is lent
    EXPECT_TRUE(town.shows("top_icon_power", town.hud()));
}

TEST(SideCells, ShowTheBonusesThatAreLeftAndNeverShareAPlace) {
    HudTown town;
    const auto yOf = [&](int type) { return town.hud()->getLeftGoods()->cellByType(type)->getY(); };
    town.reply("faction.get_blessing_count", {{"blessing_times", 1}, {"coin_add", 5}});
    // Result 37 replaces the coin bonus, 5 by 8, and leaves the count at 1. For the other
    // blessing, result 6 replaces the count, 3 by 2, and leaves the 20.
    town.reply("faction.blessing_count_change", {{"result", 37}, {"value", 8}});
    EXPECT_EQ(yOf(godCell), 200);
    town.reply("worship_mars.get_blessing_times_and_exp_add", {{"times", 3}, {"exp_add", 20}});
    town.reply("worship_mars.blessing_times_and_exp_add_notify", {{"result", 6}, {"value", 2}});
    tellFigure(town, figure::extraPower, 12);
    // Places go by a fixed order of kinds and not by arrival: the god cell stood at 200 while
    // alone and moves down for each cell that comes before it.
    EXPECT_EQ((std::vector{yOf(extraPowerCell), yOf(worshipCell), yOf(godCell)}), (std::vector<float>{200, 143, 85}));

    EXPECT_EQ(tipOf(town, "icon_god"), "仙之祝福\n祝福次数1，副本铜钱+8%");
    EXPECT_EQ(tipOf(town, "icon_worship"), "武神祝福\n祝福次数2，副本经验+20%");
    // Without a known greatest value the figure stands alone.
    EXPECT_EQ(tipOf(town, "icon_extra_power"), "精力充沛\n12");
    tellFigure(town, figure::maxExtraPower, 50);
    EXPECT_EQ(tipOf(town, "icon_extra_power"), "精力充沛\n12/50");

    tellFigure(town, figure::extraPower, 0);
    town.reply("faction.blessing_count_change", {{"result", 36}});
    EXPECT_FALSE(town.shows("icon_extra_power") || town.shows("icon_god"));
    // The extra power above has gone, but the remaining cell keeps its place at 143.
    EXPECT_EQ(yOf(worshipCell), 143);
}
