#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "features/partners/research/ZV_UIResearch.h"
#include "tests/partners/PartnersTown.h"

#include <gtest/gtest.h>

namespace {
struct Research : testing::Test, PartnersTown {
    Research() {
        give("map_奇术.plist", R"({"1": {"name": "破军诀", "description": "提升攻击"}, "2": {"name": "金钟罩"}})");
        open<ZV_UIResearch>();
        sent();
    }
    void list(const Given& arts) { reply("research.research_list", {{"myskill", 100}, {"research", arts}}); }
    void listFourteen() {
        GivenList arts;
        for (int id = 14; id >= 1; --id) arts.add({{"research_id", id}, {"order_key", id}, {"level", 100 + id}});
        list(arts);
    }
};
}  // namespace

TEST_F(Research, TheButtonIsBrightWithMoreThanTheCostAndTheLevelNeeded) {
    const struct {
        int cost, level, last;
        const char* look;
    } cases[] = {
        {99, 30, 0, "奇术升级"}, {100, 30, 0, "奇术不可升级"}, {99, 31, 0, "奇术不可升级"}, {0, 0, -1, "满级!"}};
    for (const auto& [cost, level, last, look] : cases) {
        list({GivenFields{{"research_id", 1}, {"skill", cost}, {"player_level", level}, {"last_level", last}}});
        EXPECT_TRUE(shows(look)) << cost << " " << level;
    }
}

TEST_F(Research, AnUpgradeShowsAtOnceAndTheListIsFetchedAgain) {
    list({GivenFields{{"research_id", 1}, {"level", 3}}});
    const std::vector<Shown> all = shownIn(current());
    const Point button = Shown::find(all, "奇术升级")->middle();
    for (int tap = 0; tap < 2; ++tap) tapAt(button);  // pays once
    reply("research.research_upgrade", {{"research_id", 1}, {"level", 4}});
    EXPECT_TRUE(shows("等级 4"));
    wait(0.4f);
    EXPECT_EQ(sent(), (Texts{"research.research_upgrade research_id=1", "research.research_list type=0"}));
}

TEST_F(Research, APageThatWasNotTouchedOpensNoTip) {
    listFourteen();
    tap("破军诀");
    swipe(current(), {-400, 0});
    wait(0.5f);
    reply("research.research_add_list");
    EXPECT_TRUE(shows("等级 114"));
    EXPECT_FALSE(shows("等级 112"));
    EXPECT_FALSE(findPanel(panel::tipWindows));
}

TEST_F(Research, TheTipOutlivesANewListWhoseCellsStayBeneathIt) {
    listFourteen();
    tap("破军诀");
    reply("research.research_add_list");
    listFourteen();
    sent();
    tap("破军诀(101)");
    tap("升级需求");  // a cell lies under it
    EXPECT_EQ(sent(), Texts{});
    tapAt({480, 10});
    EXPECT_FALSE(findPanel(panel::tipWindows));
}
