#include "core/Values.h"
#include "features/activities/achievements/ZV_UIAchievement.h"
#include "features/activities/achievements/ZV_UINewAchievementShow.h"
#include "features/activities/lantern/ZV_UILanternFestival.h"
#include "features/activities/newyear/Visits.h"
#include "features/activities/newyear/ZV_UINewYearRed.h"
#include "tests/support/HudTown.h"
#include "tests/support/MemoryTables.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Texts = TestTown::Texts;

TEST(Lantern, AFigureThatItLacksStillTellsTheAwardAndFreesIt) {
    TestTown town;
    town.open<ZV_UILanternFestival>();
    town.reply("lantern_festival.info", {{"get_ingot", 50}, {"free_get_count", 1}});
    const auto award = recordOf({{"type", 11}, {"count", 1}, {"level", 7}});
    town.reply("lantern_festival.get_award", {{"result", 6}, {"award_info", award.get()}});
    EXPECT_EQ(town.hint(), "获得了铜钱");
    town.wait(4);
    town.tap("lantern.png");
    EXPECT_EQ(town.question(), "花费50元宝转动走马灯？");
}

TEST(Lantern, ASecondTapPaysForNoSpinOfItsOwn) {
    TestTown town;
    town.open<ZV_UILanternFestival>();
    town.reply("lantern_festival.info", {{"get_ingot", 50}, {"free_get_count", 1}});
    town.sent();
    town.tap("lantern.png");
    town.tap("lantern.png");
    EXPECT_EQ(town.sent(), Texts{"lantern_festival.get_award"});
    town.reply("lantern_festival.get_award", {{"result", 9}});
    EXPECT_EQ(town.hint(), "背包满");
    town.wait(3.5f);
    town.sent();
    town.tap("lantern.png");
    EXPECT_EQ(town.sent(), Texts{"lantern_festival.get_award"});
}

TEST(Lantern, KeepsTheTenNewestReportsWaiting) {
    TestTown town({{"main_player_id", 1}});
    town.open<ZV_UILanternFestival>();
    for (int i = 0; i < 12; ++i)
        town.reply("lantern_festival.get_award_report", {{"player_id", 2}, {"nickname", std::to_string(i)}});
    for (int step = 0; step < 100 && !town.shows("【2】"); ++step) {
        EXPECT_FALSE(town.shows("【1】"));
        town.wait(0.2f);
    }
    EXPECT_TRUE(town.shows("【2】"));
}

TEST(Gifts, WhatIsNotableDependsOnTheGift) {
    const struct {
        int kind, count;
        bool fromSmall, fromBig;
    } cases[] = {{4, 87, false, false},   {4, 100, true, false},  {4, 700, true, true},  {5, 10000, false, false},
                 {5, 700000, true, true}, {6, 1600, true, false}, {10, 60, false, true}, {12, 60, false, true}};
    for (const auto& [kind, count, fromSmall, fromBig] : cases) {
        const auto award = recordOf({{"type", kind}, {"count", count}});
        EXPECT_EQ(giftAward(FestivalGift::small, award.get()).isNotable, fromSmall) << kind << " " << count;
        EXPECT_EQ(giftAward(FestivalGift::big, award.get()).isNotable, fromBig) << kind << " " << count;
    }
}

TEST(Gifts, OneRestsUntilItsReplyButNotForEver) {
    TestTown town;
    town.open<ZV_UINewYearRed>();
    town.sent();
    town.tap("圣诞活动_礼物");
    town.tap("圣诞活动_礼物");
    EXPECT_EQ(town.sent(), Texts{"red_envelopes.get_red_envelope type=1"});
    town.wait(11);
    town.sent();
    town.tap("圣诞活动_礼物");
    EXPECT_EQ(town.sent().size(), 1u);
}

TEST(Visits, TheDrawEndsWithoutTownsAndIsKept) {
    MemoryTables tables;
    TestTown town;
    const auto drawn = settleVisits(nullptr);
    EXPECT_NE(drawn[0].npc, drawn[1].npc);

    const auto second = recordOf({{"npc_id", drawn[1].npc}});
    const auto later = settleVisits(recordOf({{"0", second.get()}}).get());
    EXPECT_EQ(std::pair(later[0].npc, later[0].done), std::pair(drawn[1].npc, true));
    EXPECT_EQ(std::pair(later[1].npc, later[1].done), std::pair(drawn[0].npc, false));
}

TEST(Achievements, NewOnesOfThePlayerShowInTurnWhileNoPanelIsOpen) {
    MemoryTables tables;
    tables.give("map_achievement.plist", R"({"10": {"成就名称": "初入江湖"}, "20": {"成就名称": "结伴而行"}})");
    HudTown town({{"main_player_id", 7}});
    ZV_UINewAchievementShow* queue = ZV_UINewAchievementShow::_instance();
    const auto shownNext = [&] {
        queue->timer_show();
        town.wait(0.5f);
        return std::string(town.shows("初入江湖", town.hud()) ? "初入江湖" : "") +
               (town.shows("结伴而行", town.hud()) ? "结伴而行" : "");
    };
    queue->add_achievement_to_queue(8, 2);
    queue->add_achievement_to_queue(7, 1);
    queue->add_achievement_to_queue(7, 2);
    EXPECT_EQ(shownNext(), "");
    EXPECT_EQ(shownNext(), "初入江湖");
    EXPECT_EQ(shownNext(), "初入江湖");
    town.tap("初入江湖");
    EXPECT_TRUE(dynamic_cast<ZV_UIAchievement*>(town.current()));
    EXPECT_EQ(shownNext(), "");
    town.close();
    EXPECT_EQ(shownNext(), "结伴而行");
}
