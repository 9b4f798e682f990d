#include "UI/Hints.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "UI/text/ZVTextField.h"
#include "core/Text.h"
#include "engine/files/UserDefaults.h"
#include "engine/input/Input.h"
#include "engine/nodes/Director.h"
#include "engine/text/Label.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;

namespace {
struct Answers {
    Answer ok() {
        return [this] { said += "ok "; };
    }
    Answer cancel() {
        return [this] { said += "cancel "; };
    }
    std::string said;
};

// A panel with a field, which stands in the middle of the screen.
struct Writer : ZVContentPlaneBase, ZVKeyBoardSelector {
    Writer() {
        field = ZVTextField::textFieldWithPlaceHolder(this, "名字", "", 21);
        field->setDesignedSize({200, 40});
        field->setPosition(480, 320);
        field->setTouchPriority(getTouchPriority() - 1);
        addChild(field);
    }
    void change_dialog_pos(const KeyboardInfo& info) override { keyboard += info.end.maxY() > 0 ? "up " : "down "; }

    ZVTextField* field;
    std::string keyboard;
};

// One button, in the middle of the screen, that pays; for a while another one stands there.
struct Till : ZVContentPlaneBase {
    Till() {
        button_->setTouchSize({100, 50});
        button_->bindOnTouch();
        place(button_, center, 480, 320, this);
    }
    void ZVOnTouch(Object*, int) override {
        askSpend(formatText("花费%d元宝?", price), "buy_power", [this] {
            ++paid;
            price += rise;
        });
    }
    int payments() { return std::exchange(paid, 0); }

    int paid = 0, price = 10, rise = 0;
    ZVButton* button_ = ZVButton::object();
};
}  // namespace

TEST(Hints, StackAndGoByThemselvesOrByATouch) {
    TestTown town;
    showHint("元宝不足");
    showHint("聚宝成功", 3, 1);
    EXPECT_EQ(town.hint(), "聚宝成功");
    EXPECT_TRUE(town.shows("1秒后自动退出..."));
    town.wait(1.1f);
    EXPECT_EQ(town.hint(), "元宝不足");
    town.tapAt({5, 5});
    EXPECT_EQ(town.hint(), "");
}

TEST(Hints, TakeTheTouchesOfTheirBoxAndNoOthers) {
    TestTown town;
    registerPanel<Till>(999);
    auto* till = town.open<Till>();
    UserDefaults::setBool(spendSetting("buy_power"), true);
    const Point middle(480, 320);
    const auto tapHint = [&](const Point& buttonAt) {
        town.wait(3);
        till->button_->setPosition(buttonAt);
        town.tapAt(buttonAt);
        till->payments();
        showHint("购买成功");
        town.tapAt(middle);
        EXPECT_EQ(town.hint(), "");
        return till->payments();
    };
    EXPECT_EQ(tapHint(middle), 0);
    town.tapAt(middle);
    EXPECT_EQ(till->payments(), 0) << "nor does the second half of a double tap buy what it hid";
    town.wait(0.5f);
    town.tapAt(middle);
    EXPECT_EQ(till->payments(), 1);
    till->button_->setTakesQuickTaps();
    EXPECT_EQ(tapHint(middle), 1) << "many taps in a row go on";
    EXPECT_EQ(tapHint({480, 100}), 0);
    showHint("购买成功");
    town.tapAt({480, 100});
    EXPECT_EQ(till->payments(), 1) << "beside the box";
    UserDefaults::setBool(spendSetting("buy_power"), false);
}

TEST(Hints, AreReadToTheEndInTheNextScene) {
    TestTown town;
    for (const char* text : {"元宝不足", "购买成功", "聚宝成功"}) showHint(text);
    town.world()->changeScene(sceneEmpty);
    town.tapAt({5, 5});
    town.wait(1);
    EXPECT_EQ(town.scene()->getSceneType(), sceneEmpty);
    EXPECT_EQ(town.hint(), "购买成功") << "the last one was closed as the scene went";
    town.tapAt({5, 5});
    EXPECT_EQ(town.hint(), "元宝不足");
    town.wait(2);
    EXPECT_EQ(town.hint(), "");
}

TEST(Hints, AResultShowsItsTextAndIsSilentWithoutOne) {
    TestTown town;
    const auto reply = recordOf({{"result", 2}});
    EXPECT_EQ(showResult(reply.get(), {{1, "聚宝失败"}, {2, "元宝不足"}}), 2);
    EXPECT_EQ(town.hint(), "元宝不足");
    town.tapAt({5, 5});
    EXPECT_EQ(showResult(reply.get(), {{1, "聚宝失败"}}), 2);
    EXPECT_EQ(town.hint(), "");
}

TEST(Hints, ANoticeClosesByItsButtonOrBesideIt) {
    TestTown town;
    for (const bool byButton : {true, false}) {
        showNotice("今晚维护");
        town.wait(0.2f);
        town.tap("今晚维护");
        ASSERT_TRUE(town.shows("今晚维护"));
        if (byButton)
            town.tap("确定");
        else
            town.tapAt({5, 5});
        EXPECT_FALSE(town.shows("今晚维护"));
    }
}

TEST(Hints, TwoFingersBesideANoticeCloseNothingElse) {
    TestTown town;
    showNotice("今晚维护");
    showNotice("明早开服");
    town.wait(0.3f);
    for (const int phase : {Input::began, Input::ended})
        for (const int finger : {0, 1}) Input::touch(phase, finger, 5, 5);
    town.wait(0.2f);
    EXPECT_FALSE(town.shows("明早开服"));
    EXPECT_TRUE(town.shows("今晚维护"));
}

TEST(Questions, EachIsAnsweredAtMostOnce) {
    TestTown town;
    Answers answers;
    askOk("确定要出售吗?", answers.ok(), answers.cancel(), true);
    town.wait(0.2f);
    EXPECT_EQ(town.question(), "确定要出售吗?");
    town.tap("确定");
    town.wait(0.2f);
    EXPECT_EQ(answers.said, "ok ");

    askOk("一", answers.ok(), answers.cancel(), true);
    town.wait(0.2f);
    askOk("二", answers.ok(), answers.cancel());
    town.wait(0.2f);
    EXPECT_EQ(answers.said, "ok cancel ") << "the first was replaced";
    town.close();
    EXPECT_EQ(answers.said, "ok cancel ") << "nobody wants to know";
}

TEST(Questions, SpendingIsNotAskedAgainWhereThePlayerTickedIt) {
    TestTown town;
    Answers answers;
    UserDefaults::setBool(spendSetting("buy_power"), true);
    askSpend("花费10元宝?", "buy_power", answers.ok());
    EXPECT_EQ(answers.said, "ok ");
    askSpend("花费20元宝?", "refresh_tower", answers.ok());
    town.wait(0.2f);
    askSpend("花费30元宝?", "refresh_tower", answers.ok());
    town.wait(0.2f);
    EXPECT_EQ(town.question(), "花费20元宝?") << "one at a time";
}

TEST(Questions, AreNotAskedOnceHeHasTickedSoAlsoForTapsInARow) {
    TestTown town;
    registerPanel<Till>(999);
    auto* till = town.open<Till>();
    UserDefaults::setBool(spendSetting("buy_power"), true);
    for (int tap = 0; tap < 3; ++tap, town.wait(0.3f)) town.tapAt({480, 320});
    EXPECT_EQ(till->payments(), 3);
    till->rise = 10;
    for (int tap = 0; tap < 4; ++tap, town.wait(0.4f)) town.tapAt({480, 320});
    EXPECT_EQ(till->payments(), 2) << "a dearer one only once its price could be read";
    town.wait(0.4f);
    for (int tap = 0; tap < 3; ++tap, town.wait(0.7f)) town.tapAt({480, 320});
    EXPECT_EQ(till->payments(), 3) << "who taps calmly reads each";
    showHint("购买成功");
    for (int tap = 0; tap < 2; ++tap, town.wait(0.4f)) town.tapAt({480, 320});
    EXPECT_EQ(till->payments(), 0) << "nor when the last tap has only sent away the hint that hid it";
    UserDefaults::setBool(spendSetting("buy_power"), false);
}

TEST(TextField, TakesWhatFitsAndTellsItsOwnerOfTheKeyboard) {
    TestTown town;
    registerPanel<Writer>(999);
    auto* writer = town.open<Writer>();
    ZVTextField* field = writer->field;
    town.tap(field);
    EXPECT_EQ(writer->keyboard, "up ");
    Input::text("一二三四五六七八九十");
    town.wait(0.1f);
    EXPECT_EQ(field->getText(), "一二三四五六七八九十") << "30 bytes";
    Input::type("a");
    town.wait(0.1f);
    EXPECT_EQ(field->getText(), "一二三四五六七八九十");
    EXPECT_EQ(town.hint(), "超过规定的字数限制");
    Input::backspace();
    town.wait(0.1f);
    EXPECT_EQ(field->getText(), "一二三四五六七八九");

    town.tapAt({5, 5});
    EXPECT_FALSE(field->getIsKeyboardOpened());
    EXPECT_EQ(writer->keyboard, "up down ");

    town.tap(field);
    showNotice("news that came meanwhile");
    town.wait(0.1f);
    EXPECT_EQ(writer->keyboard, "up down up down ");
}

TEST(TextField, ItsCursorFollowsTheLastLetterOntoTheNextLine) {
    TestTown town;
    registerPanel<Writer>(999);
    ZVTextField* field = town.open<Writer>()->field;
    field->setDimensions({110, 0});
    field->setTextAlignment(0);
    const Node* cursor = *field->getChildren().begin();
    field->setText("一二");
    const Point onFirstLine = cursor->getPosition();
    EXPECT_NEAR(onFirstLine.x, 50, 1);
    field->setText("一二三四五六");
    EXPECT_EQ(cursor->getPosition(), onFirstLine) << "both are the lowest line, of two letters";
}

TEST(TextField, HidesPasswordsAndShowsItsTipsWhileItIsEmpty) {
    TestTown town;
    registerPanel<Writer>(999);
    ZVTextField* field = town.open<Writer>()->field;
    auto* tips = Label::create("点击输入", "", 21);
    town.scene()->addChild(tips);
    field->setTips(tips);
    field->setIsPsw(true);
    town.tap(field);
    Input::text("éèê");
    town.wait(0.1f);
    EXPECT_TRUE(town.shows("******")) << "one for each byte";
    EXPECT_FALSE(tips->isVisible());
    Input::text("");
    town.wait(0.1f);
    EXPECT_TRUE(tips->isVisible());

    field->setEnableKeyBoard(false);
    field->setMsg("暂未开放");
    town.tap(field);
    EXPECT_FALSE(field->getIsKeyboardOpened());
    EXPECT_EQ(town.hint(), "暂未开放");
}
