#include "UI/panels/AsksServer.h"
#include "core/Values.h"
#include "features/partners/library/ZV_UILibrary.h"
#include "features/partners/library/ZV_UILibraryGraph.h"
#include "protocol/Requests.h"
#include "tests/partners/PartnersTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;

namespace {
struct Library : testing::Test, PartnersTown {
    Library() {
        world()->set(box(50), "player_level");
        world()->set(box(3), "player_main_role_id");
        give("map_library.plist", R"({"Library_Level_War_Arr": [[
            {"need_xian_ling": 10, "strength": 12},
            {"need_xian_ling": 101, "strength": 12, "critical": 1.5},
            {"need_player_level": 51, "strength": 12.5},
            {"need_feiyu_lib_lv": 1, "role_stunt_id": 162},
            {"role_stunt_id": 198}], [{"agile": 1}]]})");
        give("map_绝技.plist", R"({"162": {"name": "横扫千军"}, "198": {"name": "横扫六合"}})");
        give("map_exclusive_supernatural.json", R"([
            {"supernatural_job_id": 1, "library_level": 1, "need_xianfa_lib_lv": 1, "health": 5},
            {"supernatural_job_id": 1, "library_level": 10, "supernatural_id": 50, "name": "逆鳞1级"},
            {"supernatural_job_id": 1, "library_level": 20, "supernatural_id": 51, "name": "逆鳞2级"},
            {"supernatural_job_id": 1, "library_level": 50, "supernatural_id": 53, "name": "逆鳞4级"}])");
        for (const char* icon : {"特效_藏经阁_横扫千军.plist", "特效_神通图标_逆鳞.plist"})
            give(icon, R"({"frames": {"0": {}, "1": {}}})");
        window = open<ZV_UILibrary>();
        reply("find_immortal.get_player_xiu_wei", {{"xiu_wei", 100}});
        awaitNoQuestion();
        sent();
    }
    void levels(const char* message, int level) {
        reply(message, {{"role_job_info_list", {GivenFields{{"role_job_id", 1}, {"job_library_level", level}}}}});
    }
    void jobLevel(int level) { levels("library.get_library_info", level); }
    void naturalLevel(int level) { levels("supernatural.get_exclusive_supernatural_info", level); }
    void touchPoint(int point) { window->ZVOnTouch(box(point), ZV_UILibraryGraph::pointTouched); }

    ZV_UILibrary* window;
};
}  // namespace

TEST_F(Library, TheTitleNamesMeridianTierAndStep) {
    const std::pair<int, const char*> cases[] = {
        {0, "武圣任脉"},           {15, "武圣任脉 两仪五阶"},  {90, "武圣任脉 九宫十阶"},
        {91, "武圣督脉 一元一阶"}, {180, "武圣督脉 九宫十阶"}, {-20, "武圣任脉"}};
    for (const auto& [level, title] : cases) {
        jobLevel(level);
        EXPECT_EQ(window->getData_cur_()->cur_desc(), title);
    }
}

TEST_F(Library, TheNextPointTellsWhatItGivesAndWhyItIsRefused) {
    const struct {
        int level;
        const char *gives, *needs, *hint;
    } cases[] = {{1, "暴击等级 +15", "需要仙令 101", "仙令不足"},
                 {2, "武力", "等级需求51", "等级需求51"},
                 {3, "横扫千军", "飞羽经脉不够", "飞羽经脉不够"}};
    for (const auto& [level, gives, needs, refusal] : cases) {
        jobLevel(level);
        EXPECT_TRUE(shows(std::string(gives) + "\n" + needs)) << level;
        touchPoint(level);
        EXPECT_EQ(hint(), refusal);
        wait(4);
    }
    EXPECT_EQ(sent(), Texts{});
}

TEST_F(Library, NothingIsBoughtBeforeTheLevelsAreKnownNorTwice) {
    askAnew(window);
    touchPoint(0);
    wait(2);
    EXPECT_EQ(sent(), (Texts{"find_immortal.get_player_xiu_wei", "library.get_library_info",
                             "supernatural.get_exclusive_supernatural_info"}));
    jobLevel(0);
    reply("find_immortal.get_player_xiu_wei", {{"xiu_wei", 100}});
    touchPoint(0);
    tap("类型_剑灵");
    EXPECT_TRUE(shows("类型_武圣_高亮"));
    touchPoint(0);
    wait(2);
    reply("library.up_library_level");
    EXPECT_EQ(sent(), (Texts{"library.up_library_level role_job_id=1", "find_immortal.get_player_xiu_wei"}));
    EXPECT_TRUE(shows("武圣任脉 一元一阶"));
}

TEST_F(Library, TheTipsOfLitPointsAllGoAgain) {
    jobLevel(2);
    touchPoint(0);
    touchPoint(1);
    EXPECT_TRUE(shows("武力 +12") && shows("暴击等级"));
    wait(1.2f);
    EXPECT_FALSE(shows("武力 +12") || shows("暴击等级"));
}

TEST_F(Library, ASlotAsksForTheHighestGradeReached) {
    for (const auto& [level, stunt] : {std::pair{4, "162"}, {5, "198"}}) {
        jobLevel(level);
        sent();
        tap("特效_藏经阁_横扫千军");
        EXPECT_EQ(sent(), Texts{std::string("library.use_stunt_skill role_stunt_id=") + stunt});
        reply("library.use_stunt_skill", {{"result", 6}});
    }
    naturalLevel(40);
    sent();
    tap("功能_神通");
    EXPECT_TRUE(shows("2/4"));
    tap("特效_神通图标_逆鳞");
    EXPECT_EQ(sent(), Texts{"supernatural.use_exclusive_supernatural supernatural_id=51"});
}

TEST_F(Library, TheSupernaturalLineAsksForItsOwnLevelsBeforeItSends) {
    naturalLevel(0);
    tap("功能_神通");
    touchPoint(0);
    wait(1.5f);
    EXPECT_EQ(hint(), "仙法冲脉不够");
    EXPECT_EQ(sent(), Texts{});
    EXPECT_FALSE(window->getGraph()->getLocked());
}
