// What the toolkit does for every deed (protocol/Requests.h), shown on a shop that sells money runes.
#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/files/UserDefaults.h"
#include "engine/platform/Clock.h"
#include "protocol/Module_Friend.h"
#include "protocol/Module_Get_peach.h"
#include "protocol/Module_Nimbus.h"
#include "protocol/Module_Player.h"
#include "protocol/Module_Rune.h"
#include "protocol/Module_Town.h"
#include "protocol/PlayerFigures.h"
#include "protocol/Requests.h"
#include "tests/support/Shown.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
enum { useTouched = 1, askTouched, priceTouched };

struct Shop : ZVContentPlaneBase {
    int price = 10, answers = 0, autoType = 0;
    bool usesByItself = false;
    ZVButton* askButton = nullptr;

    void loadUIFace() override {
        place(smallButton("使用", this, useTouched), center, 300, 300, this);
        askButton = place(smallButton("批量", this, askTouched), center, 600, 300, this);
        place(smallButton("询价", this, priceTouched), center, 450, 300, this);
    }
    void appearDidFinish() override { Module_Rune::_instance()->sendRune_list(); }
    void ZVOnTouch(Object*, int tag) override {
        const auto use = [] { Module_Rune::_instance()->sendRune_use(); };
        if (tag == useTouched) return use();
        if (tag == priceTouched) return void(Module_Rune::_instance()->sendBatch_rune_list());
        if (awaits(this, reply::rune::rune_list)) return;
        askSpend({this, [this] { return price ? formatText("花费%d元宝?", price) : ""; }}, "runes", use);
    }
    void asyncProcessData(Dictionary* reply, int tag) override {
        if (tag == reply::rune::set_auto_rune || tag == reply::rune::auto_rune_info) autoType = numOf(asked(), "type");
        if (tag == reply::rune::rune_list && usesByItself) Module_Rune::_instance()->sendRune_use();
        if (tag == reply::rune::batch_rune_list) askSpend("花费100元宝?", "runes", {});
        if (tag != reply::rune::rune_use) return;
        ++answers;
        Module_Friend::_instance()->sendCheck_receive_message(box(1));  // a move, and never answered
        numOf(reply, "result") == 0 && asked() ? showHint("成功", successIcon) : showHint("失败");
    }
};

struct Friends : ZVContentPlaneBase {
    std::vector<int> groups;
    void asyncProcessData(Dictionary*, int) override { groups.push_back(numOf(asked(), "group")); }
};

struct Deeds : testing::Test {
    TestTown town;
    Shop* shop = nullptr;

    void SetUp() override {
        registerPanel<Shop>(panel::rune);
        awaitNoQuestion();  // of the town's
        shop = town.open<Shop>();
        town.sent();
    }
    // By a finger that waits for nothing.
    void poke(float x) { town.tapAt(shop->toWorld({x, 300})); }
    int uses() {
        const Texts sent = town.sent();
        return int(std::count(sent.begin(), sent.end(), "rune.rune_use"));
    }
};
}  // namespace

TEST_F(Deeds, GoOnceUntilTheirAnswerHasCome) {
    town.tap("使用");
    town.wait(1);
    town.tap("使用");
    town.tap("批量");
    EXPECT_EQ(town.question(), "") << "the answer may change the price";
    town.close();
    shop = town.open<Shop>();
    town.tap("使用");
    EXPECT_EQ(uses(), 1) << "not by a window that was opened anew either";
    town.reply("rune.rune_use");
    EXPECT_EQ(town.hint(), "成功");
    EXPECT_EQ(shop->answers, 0) << "it belongs to the window that asked";
    town.wait(1);
    town.tap("使用");
    EXPECT_EQ(uses(), 1);
    town.wait(11);
    town.tap("使用");
    EXPECT_EQ(uses(), 1) << "an answer that never comes is not awaited for ever";
}

TEST_F(Deeds, AreNotDoneByATouchOnWhatHasOnlyJustCome) {
    for (const float seconds : {0.1f, 0.4f}) {
        town.wait(3);
        poke(600);
        place(smallButton("使用", shop, useTouched), center, 1000 * seconds, 100, shop);
        town.wait(seconds);
        town.tapAt(shop->toWorld({1000 * seconds, 100}));
        EXPECT_EQ(uses(), seconds > 0.3f) << seconds;
    }
}

TEST_F(Deeds, GoOnAfterATapBesideTheirButtonOrWhileItRests) {
    const ZVButton* button = place(smallButton("使用", shop, useTouched), center, 300, 60, shop);
    const auto tapAt = [&](float fromEdge) { town.tapAt(button->toWorld({button->getWidth() + fromEdge, 20})); };
    town.wait(1);
    tapAt(5);
    EXPECT_EQ(uses(), 0);
    tapAt(-5);
    EXPECT_EQ(uses(), 1) << "the first one has only missed it";
    tapAt(-5);
    town.reply("rune.rune_use");
    awaitNoQuestion();
    tapAt(-5);
    EXPECT_EQ(uses(), 1) << "the answer came between two taps";
}

TEST_F(Deeds, AreNotDoneByFurtherTapsWhereTheirWindowWasOpened) {
    poke(450);
    shop = town.open<Shop>();
    place(smallButton("使用", shop, useTouched), center, 450, 300, shop);
    for (const bool isRead : {false, true}) {
        town.wait(isRead ? 1.5f : 0.8f);
        poke(450);
        EXPECT_EQ(uses(), isRead);
    }
}

TEST_F(Deeds, AnAnswerThatNeverComesLeavesTheLaterOnesToTheirOwnRequests) {
    town.reply("rune.rune_list");
    Module_Rune::_instance()->sendRune_use();  // as a timer does
    town.wait(11);
    EXPECT_EQ(town.sent(), (Texts{"rune.rune_use", "rune.rune_list"})) << "the next one may cost more";
    poke(600);
    EXPECT_EQ(town.question(), "") << "until that is known";
    town.reply("rune.rune_list");
    town.wait(0.1f);
    EXPECT_EQ(town.question(), "花费10元宝?") << "the touch goes on by itself";
    town.tap("取消");
    town.wait(1);
    town.tap("使用");
    town.reply("rune.rune_use");
    awaitNoQuestion();
    EXPECT_FALSE(isDeedOut(shop)) << "what else the answer has set off holds nothing up";
    town.wait(1);
    town.tap("使用");
    town.reply("rune.rune_use");
    EXPECT_EQ(uses(), 2);

    const auto setAuto = [](int type) {
        Module_Rune::_instance()->sendSet_auto_rune(box<unsigned char>(3), box(type));
    };
    setAuto(1);
    Module_Rune::_instance()->sendBatch_rune_use();
    town.reply("rune.batch_rune_use");
    town.wait(11);
    setAuto(2);
    town.reply("rune.set_auto_rune");
    EXPECT_EQ(shop->autoType, 2);
}

TEST_F(Deeds, ARefusalThatNamesNoSubjectIsThatOfTheLastOne) {
    const auto write = [](int friendId) {
        Module_Friend::_instance()->sendSend_message_to_friend(box(friendId), box("你好"), box(""), box(""));
    };
    town.reply("rune.rune_list");
    write(1);
    Module_Rune::_instance()->sendRune_list();
    town.wait(11);
    town.reply("rune.rune_list");
    write(2);
    town.reply("friend.send_message_to_friend", {{"result", 1}});
    EXPECT_FALSE(isOut("friend.send_message_to_friend"));
}

TEST_F(Deeds, APriceThatWasAskedForBeforeThemIsNoLongerOffered) {
    Module_Rune::_instance()->sendBatch_rune_list();
    town.tap("使用");
    town.reply("rune.batch_rune_list");
    EXPECT_EQ(town.question(), "");
}

TEST_F(Deeds, AfterARefusalPanelsAskAnewForWhatTheyShow) {
    const auto refuse = [this] {
        town.sent();
        town.reply("rune.rune_use", {{"result", 2}});
        return town.sent();
    };
    town.reply("rune.rune_list");
    town.tap("使用");
    EXPECT_EQ(std::ranges::count(refuse(), "rune.rune_list"), 1);
    shop->usesByItself = true;
    town.reply("rune.rune_list");
    EXPECT_EQ(std::ranges::count(refuse(), "rune.rune_list"), 0) << "it would never end";
}

TEST_F(Deeds, AWindowThatHasClosedTellsHowItsDeedWent) {
    town.tap("使用");
    closePanel();
    town.reply("rune.rune_use");
    EXPECT_EQ(town.hint(), "成功") << "in the same frame";

    town.open<Shop>();
    town.tap("使用");
    town.close();
    town.wait(12);  // on a bad line
    town.reply("rune.rune_use", {{"result", 2}});
    EXPECT_EQ(town.hint(), "失败");

    town.wait(1);
    town.open<Shop>();
    town.tap("使用");
    Clock::step(90);
    town.reply("rune.rune_use");
    EXPECT_EQ(town.hint(), "成功") << "time in the background makes no answer late";
}

TEST_F(Deeds, WhatIsDoneBehindAnotherTabIsTold) {
    registerPanel<Shop>(panel::peach);
    auto* tab = town.open(panel::peach);
    Module_Get_peach::_instance()->sendBuy_monkeys();
    tab->setVisible(false);
    town.reply("get_peach.buy_monkeys");
    EXPECT_EQ(town.hint(), "召唤成功");
}

TEST_F(Deeds, ATouchWaitsForTheAnswerThatItNeedsAndForNoOther) {
    poke(600);
    EXPECT_EQ(town.question(), "") << "nobody knows the price";
    poke(300);
    EXPECT_EQ(uses(), 1) << "what needs none goes on";
    town.reply("rune.rune_use");
    town.wait(40);
    town.sent();
    poke(600);
    EXPECT_EQ(town.sent(), Texts{"rune.rune_list"}) << "what was asked for in vain is asked for again";
    Module_Rune::_instance()->sendBatch_rune_list();
    town.reply("rune.rune_list");
    town.wait(1);
    poke(600);
    EXPECT_EQ(town.question(), "花费10元宝?");
}

TEST_F(Deeds, EqualQuestionsKeepTheirOrderWhenTheyAreAskedAnew) {
    town.reply("rune.rune_list");
    registerPanel<Friends>(panel::chat);
    auto* chat = town.open<Friends>();
    for (const int group : {12, 13}) Module_Friend::_instance()->sendGet_friend_list(box<unsigned char>(group));
    for (town.sent(); town.sent().empty();) town.wait(0.01f);
    town.reply("friend.get_friend_list");
    EXPECT_EQ(chat->groups, std::vector{12}) << "the first answer comes at once";
}

TEST_F(Deeds, NewsAreTakenThoughADeedHasOvertakenAQuestionOfTheirName) {
    Module_Player::_instance()->sendUpdate_player_data(box<unsigned char>(figure::emptyGrids));
    Module_Rune::_instance()->sendRune_use();
    town.reply("rune.rune_use");
    town.reply("player.update_player_data", {{"user_data", {{{"data_type", figure::ingots}, {"data_value", 80}}}}});
    EXPECT_EQ(worldNum(key::player_ingot), 80);
}

TEST_F(Deeds, ANeighboursStepIsNoSlowAnswer) {
    const auto at = [] { return box<short>(1); };
    Module_Town::_instance()->sendMove_to(at(), at(), at(), at());
    town.wait(9);
    town.reply("town.move_to", {{"player_id", 9}});
    town.sent();
    town.wait(2);
    EXPECT_EQ(town.sent(), Texts{"rune.rune_list"});
}

TEST_F(Deeds, AnOpenQuestionSaysWhatHoldsNow) {
    town.tap("批量");
    EXPECT_EQ(town.question(), "花费10元宝?");
    shop->price = 20;
    town.wait(0.1f);
    EXPECT_TRUE(town.shows("花费20元宝?"));
    town.tapAt(Shown::find(shownIn(town.scene()), "确定")->middle());
    EXPECT_EQ(uses(), 0) << "nobody has read it yet";
    shop->price = 0;
    town.wait(1);
    EXPECT_EQ(town.question(), "") << "there is nothing left to pay for";
}

TEST_F(Deeds, ATouchThatGoesOnPaysOnceAndOpensNothingOverAnotherWindow) {
    poke(600);
    registerPanel<Friends>(panel::chat);
    town.open<Friends>();
    town.reply("rune.rune_list");
    EXPECT_EQ(town.question(), "");

    town.close();
    UserDefaults::setBool(spendSetting("runes"), true);
    shop->forgetHeard();
    town.wait(2);
    poke(600);
    town.wait(1);
    town.reply("rune.rune_list");
    town.reply("rune.rune_use");
    awaitNoQuestion();
    poke(600);
    EXPECT_EQ(uses(), 1) << "a double tap";
    UserDefaults::setBool(spendSetting("runes"), false);
}

TEST_F(Deeds, ATouchGoesOnOnlyWhileItsButtonIsSeen) {
    for (const bool isSeen : {false, true}) {
        shop->forgetHeard();
        town.wait(1);
        poke(600);
        shop->askButton->setVisible(isSeen);
        town.reply("rune.rune_list");
        town.wait(0.1f);
        EXPECT_EQ(town.question(), isSeen ? "花费10元宝?" : "");
        shop->askButton->setVisible(true);
    }
}

TEST_F(Deeds, ThePriceAfterADeedIsAwaitedAlsoWhenItsAnswerIsLost) {
    town.reply("rune.rune_list");
    town.tap("使用");
    town.reply("rune.rune_use");  // the game asks for the next price
    town.wait(11);
    poke(600);
    EXPECT_EQ(town.question(), "");
    town.reply("rune.rune_list");
    EXPECT_EQ(town.question(), "花费10元宝?");
}

TEST_F(Deeds, WithoutAConnectionNoTouchReadsWhatNobodyHasTold) {
    setRequestRoute([](const std::string&, const std::string&, Dictionary&) { return false; });
    poke(600);
    EXPECT_EQ(town.question(), "");
}
