/*
 * Plays talks with NPCs, the quest log and the dungeon window in a town whose quests come from a
 * small table made for the purpose. Most talk tests go through meet, which walks up to NPC 3,
 * answers with a list of quest states and clears the record of requests; the log is fed through
 * tell. The tests then tap rows and compare the texts of the current window and the requests sent.
 * Answers often carry no id, so their order decides which request they belong to.
 */
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "features/story/quests/QuestLogRules.h"
#include "scene/NpcMeeting.h"
#include "scene/guide/ZVGuide.h"
#include "tests/scene/Places.h"
#include "tests/support/ItemDatabase.h"

namespace {
struct QuestTable : ItemDatabase {
    QuestTable()
        : ItemDatabase(R"(
        create table quest(id, type, title, level, begin_npc_id, end_npc_id, mission_id, award_coins, town_text,
                           accept_talk, accepted_talk, completed_talk);
        insert into quest values
            (20, 1, '主线', 0, 3, 5, 0, 70, '去[后山]打', '一|二|三', '等你', '好|嗯'),
            (21, 2, '甲', 0, 3, 5, 7, 0, '', '一|二', '', ''), (22, 2, '乙', 9, 3, 5, 0, 0, '', '', '', ''),
            (23, 4, '丙', 0, 3, 5, 0, 0, '', '', '', ''), (24, 2, '丁', 0, 3, 5, 0, 0, '', '', '', ''))",
                       "quest.sqlite") {}
};

class Quests : QuestTable, public Places {
protected:
    Quests() {
        files.give("a.plist", R"({"dialog": "你好", "origin_name": "玉牌商人", "shop_name": "看货"})");
        files.give("map_tiandi.plist", "{}");
        files.give("map_monster.plist", R"({"1": "狼", "2": "虎"})");
    }

    // In these tests state 0 is a quest that can be accepted, 1 one under way, 2 one that is done,
    // and -1 one above the player's level.
    static GivenList listOf(std::initializer_list<std::pair<int, int>> states) {
        GivenList list;
        for (const auto& [id, state] : states) list.add({{"quest_id", id}, {"state", state}});
        return list;
    }
    void meet(std::initializer_list<std::pair<int, int>> states, const Point& tapped = {}) {
        closeAllPanels();
        town->wait(3);  // the same request may go out again
        if (tapped != Point()) town->tapAt(tapped);
        headForNpc(3);
        meetNpc(3, Comer::player);
        town->reply("quest.npc_info_by_npcid", {{"quest_list", listOf(states)}});
        town->sent();
    }
    void tell(std::initializer_list<std::pair<int, int>> states) {
        town->reply("quest.town_quest_show", {{"quest_list", listOf(states)}});
    }
    bool shows(const std::string& text) { return town->shows(text, town->current()); }
    void tap(const std::string& text) { town->tap(town->current(), text); }
    // Keeps only texts that begin with a bracket and sorts them by bytes, so a comparison tells
    // which quests are listed but not in what order.
    Texts titles() {
        Texts texts = town->texts(town->current());
        std::erase_if(texts, [](const std::string& text) { return !text.starts_with("("); });
        std::ranges::sort(texts);
        return texts;
    }
};

TEST_F(Quests, ATalkTurnsItsPagesAndEndsAsItsStateAsks) {
    meet({{20, 0}});
    tap("[主]主线（可接）");
    EXPECT_TRUE(shows("a：一"));
    EXPECT_FALSE(shows("奖励"));
    town->tapAt({600, 60});  // below the rows
    EXPECT_TRUE(shows("奖励: 经验 0 铜钱 70"));
    EXPECT_EQ(asked("quest.accept_quest"), 0);
    tap("接受任务");
    EXPECT_EQ(town->sent(), Texts{"quest.accept_quest quest_id=20"});

    meet({{20, 1}});
    tap("主线");
    tap("已接");
    EXPECT_EQ(town->current(), nullptr);

    const Point firstRow(480, 350);
    meet({{20, 2}}, firstRow);  // the NPC was tapped where his rows come
    // The first tap picks the quest in the row, the second gives the reply 嗯 and so completes it.
    for (int page = 0; page < 2; ++page) {
        town->wait(0.4f);
        town->tapAt(firstRow);
    }
    EXPECT_EQ(town->sent(), Texts{"quest.complete_quest quest_id=20"});

    meet({{20, 0}});
    for (int page = 0; page < 3; ++page) town->tapAt(firstRow);  // without a look
    EXPECT_EQ(town->sent(), Texts{"quest.accept_quest quest_id=20"});
}

TEST_F(Quests, TheTutorialsMarkGoesWithTheRowThatItPointsAt) {
    files.give("guide_new.plist", R"({"NPC对话": {"type": "dialog", "icon": "左箭头", "text": "点这里"}})");
    world()->del(key::guide);
    meet({{20, 2}});
    ZVGuide::_instance()->bindSalt("NPC对话");
    tap("主线");
    EXPECT_TRUE(town->shows("点这里"));
    tap("嗯");
    EXPECT_FALSE(town->shows("点这里"));
}

TEST_F(Quests, WhoTurnsToAnotherNpcIsNotOfferedWhatTheFirstOneHas) {
    headForNpc(5);
    headForNpc(3);
    meetNpc(3, Comer::player);
    // This answers the request made for NPC 5. It names no NPC, so only its place in the order
    // keeps quest 20 from being offered by NPC 3.
    town->reply("quest.npc_info_by_npcid", {{"quest_list", listOf({{20, 0}})}});
    EXPECT_EQ(town->current(), nullptr);
    town->reply("quest.npc_info_by_npcid", {{"quest_list", listOf({{21, 0}})}});
    EXPECT_TRUE(shows("甲"));
    EXPECT_FALSE(shows("主线"));
}

TEST_F(Quests, WhatIsRefusedIsOfferedAgain) {
    for (const char* refused : {"quest.accept_quest", "quest.complete_quest"}) {
        meet({{20, 0}});
        tap("主线");
        // An answer without a result counts as a refusal, and the NPC's list is asked for anew.
        town->reply(refused);
        EXPECT_EQ(town->sent(), Texts{"quest.npc_info_by_npcid npc_id=3"}) << refused;
    }
}

TEST_F(Quests, AnAnswerLostWithTheConnectionLeavesNoWindowEmpty) {
    meet({{20, 2}});
    tap("主线");
    askServerAgain();
    EXPECT_EQ(town->sent(), Texts()) << "the talk goes on";
    tap("嗯");
    town->sent();
    // The completion just sent has no answer yet, so now both lists are needed, whereas the open
    // talk above had all it shows.
    askServerAgain();
    EXPECT_EQ(town->sent(), (Texts{"quest.town_quest_show", "quest.npc_info_by_npcid npc_id=3"}));

    townScene()->openInstanceDungeon(true, 1, false);
    town->wait(1);
    town->sent();
    askServerAgain();
    EXPECT_EQ(asked("hero_mission.get_hero_mission_list town_id=1"), 1);
}

TEST_F(Quests, ATownBeginsWithItsOwnDungeonsWhereverAQuestLedBefore) {
    world()->set(box(true), key::autoQuest);
    goTo(2);
    EXPECT_FALSE(worldBool(key::autoQuest));
}

TEST_F(Quests, TheTrackersListDoesNotTakeTheDungeonWindow) {
    files.give("missionid2townid.plist", R"({"7": {"town_id": 1}})");
    world()->set(recordOf({{"7", recordOf({{"name", "狼洞"}}).get()}}).get(), key::instance_map);
    for (const bool hero : {true, false}) {
        townScene()->openInstanceDungeon(hero, 1, false);
        town->wait(1);
        town->reply("mission.get_sections", {{"missions", {{{"mission_id", 7}}}}});
        town->reply("hero_mission.get_hero_mission_list");
        town->wait(0.2f);
        // The hero window must ignore the answer about ordinary missions, and the ordinary one
        // must take it: 狼洞 is shown exactly when hero is false.
        EXPECT_NE(shows("狼洞"), hero);
    }
}

TEST_F(Quests, NothingIsAcceptedBelowItsLevel) {
    meet({{20, -1}, {21, -1}, {22, 0}});
    for (const char* early : {"主线", "甲"}) {
        tap(early);
        EXPECT_EQ(town->hint(), "角色等级未到,完成支线任务或扫荡副本可提升等级");
        // The next hint reads the same, so this one must be gone first, or it would vouch for 甲 as
        // well.
        town->wait(4);
    }
    // The server calls 乙 acceptable, yet the table asks for level 9: the talk opens, and the
    // refusal comes only at 接受任务.
    tap("乙");
    tap("接受任务");
    EXPECT_EQ(asked("quest.accept_quest"), 0);
}

TEST_F(Quests, OnlyFourRowsAreShownAndWhatIsDoneComesFirst) {
    meet({{20, 0}, {21, 2}, {22, 0}, {23, 0}});
    for (const char* row : {"主线", "甲（完成）", "看货", "丙"}) EXPECT_TRUE(shows(row)) << row;
    EXPECT_FALSE(shows("乙"));
}

TEST_F(Quests, AMerchantTellsHisShopWhoHeIs) {
    registerPanel<ZVContentPlaneBase>(panel::getSoul);
    files.give("map_tiandi.plist", R"({"1": []})");
    meet({});
    tap("灵件兑换");
    ASSERT_NE(findPanel(panel::getSoul), nullptr);
    EXPECT_EQ(numOf(findPanel(panel::getSoul)->get("town_npc_id")), 3);
    EXPECT_EQ(findPanel(panel::npcDialog), nullptr);
}

TEST_F(Quests, TheLogOrdersByKindStateAndAge) {
    const auto entry = [](int id, int state) { return recordOf({{"quest_id", id}, {"state", state}}); };
    const Ref<Dictionary> order[] = {entry(20, 1), entry(21, 2), entry(24, 1), entry(22, 1), entry(23, 1)};
    // Type comes first, then state 2 before 1, then the higher id, which puts 24 before 22. The
    // pairs with a equal to b check that no entry precedes itself, as a sort requires.
    for (int a = 0; a < 5; ++a)
        for (int b = 0; b < 5; ++b) EXPECT_EQ(isListedBefore(order[a].get(), order[b].get()), a < b) << a << b;
}

TEST_F(Quests, TheLogNamesTheFirstNeedThatIsNotMet) {
    const auto text = [](int wolves, int tigers) {
        GivenList needs;
        needs.add({{"quest_need", recordOf({{"id", 1}, {"now_count", wolves}, {"max_count", 3}}).get()}});
        needs.add({{"quest_need", recordOf({{"id", 2}, {"now_count", tigers}, {"max_count", 1}}).get()}});
        return needText(recordOf({{"quest_need", needs}}).get(), recordOf({{"town_text", "打"}}).get());
    };
    // One wolf of three leaves the first need open, so it is named with its count. With 3 and 1
    // both are met, and the last is named without one.
    EXPECT_EQ(text(1, 0), "打[狼(1/3)]");
    EXPECT_EQ(text(3, 1), "打[虎]");
    // Pieces at odd places stood in brackets; the empty one at the end is kept.
    EXPECT_EQ(bracketPieces("去[山]打[狼]"), (Texts{"去", "山", "打", "狼", ""}));
}

TEST_F(Quests, ASecondListReplacesTheFirstAndGivingUpIsAnsweredInOrder) {
    town->open(panel::quest);
    tell({{21, 1}, {22, 1}});
    tell({{21, 1}, {22, 1}});
    EXPECT_EQ(titles(), (Texts{"(支) 乙", "(支) 甲"}));

    town->wait(0.5f);
    town->sent();
    town->tapAt({650, 460});
    town->tapAt({650, 290});
    EXPECT_EQ(town->sent(), (Texts{"quest.giveup_quest quest_id=22", "quest.giveup_quest quest_id=21"}));
    // Neither answer names its quest. The refusal goes to 22, asked first, so 乙 stays; the success
    // goes to 21, and 甲 moves to the acceptable ones.
    town->reply("quest.giveup_quest", {{"result", 0}});
    town->reply("quest.giveup_quest", {{"result", 1}});
    EXPECT_EQ(titles(), Texts{"(支) 乙"});
    tap("可接任务");
    EXPECT_EQ(titles(), Texts{"(支) 甲"});
}

TEST_F(Quests, ASecondTapDoesNotGiveUpTheQuestThatMovesUp) {
    town->open(panel::quest);
    tell({{21, 1}, {22, 1}});
    town->sent();
    for (int tap = 0; tap < 2; ++tap) {
        // Once the first quest is gone, the other lies under the same point.
        town->tapAt({650, 460});
        town->reply("quest.giveup_quest", {{"result", 1}});
    }
    EXPECT_EQ(asked("quest.giveup_quest"), 1);
}
}  // namespace
