#include "UI/controls/SecondTap.h"
#include "UI/controls/ZVCheckBox.h"
#include "UI/controls/ZVOption.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "engine/input/Input.h"
#include "engine/input/Touch.h"
#include "engine/platform/Clock.h"
#include "engine/platform/Journal.h"
#include "engine/platform/View.h"
#include "engine/text/Label.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
constexpr int boardType = 31;

// A panel that writes down what its buttons report.
struct Board : ZVContentPlaneBase {
    Texts heard;
    std::function<void()> whenTouched = [] {};

    void ZVOnTouch(Object* data, int tag) override {
        note("touch", data, tag);
        whenTouched();
    }
    void ZVOnBegin(Object* data, int tag) override { note("begin", data, tag); }
    void ZVOnDbTouch(Object* data, int tag) override { note("double", data, tag); }
    void ZVOnCancel(Object* data, int tag) override { note("cancel", data, tag); }
    void ZVOnLongTouch(Object* data, int tag) override { note("long", data, tag); }
    void chosen(Object* data) { note("chosen", data, 0); }

    template <class B>
    B* add(B* button, float x = 300) {
        button->setTouchTag(7);
        button->setPosition(x, 300);
        addChild(button);
        return button;
    }

private:
    void note(const char* event, Object* data, int tag) {
        heard.push_back(event + std::string(" ") + textOf(data) + " " + std::to_string(tag));
    }
};

struct Buttons : testing::Test {
    TestTown town;
    Board* board = nullptr;
    ZVButton* button = nullptr;

    void SetUp() override {
        registerPanel<Board>(boardType);
        board = town.open<Board>();
        button = board->add(ZVButton::object());
        button->setFrame("ui_common", "人物界面小按钮.png", "人物界面小按钮sel.png");
    }
    Texts heard() { return std::exchange(board->heard, {}); }
};
}  // namespace

TEST_F(Buttons, ReportEachKindOfTouchWithItsData) {
    const Point slowly(0, 40), fast(0, 80);  // in eight steps of 5 or 10
    const struct {
        const char* what;
        std::function<void()> bind, touch;
        Texts heard;
    } cases[] = {
        {"nothing bound", [] {}, [&] { town.tap(button); }, {}},
        {"a member",
         [&] { button->bindOnTouchWithTargetEx(board, box("e"), &Board::chosen); },
         [&] { town.tap(button); },
         {"chosen e 0"}},
        {"a tap",
         [&] { button->bindOnTouchWithTargetEx(nullptr, nullptr, nullptr), button->bindOnTouch(box("a")); },
         [&] { town.tap(button); },
         {"touch a 7"}},
        {"a finger that trembles", [] {}, [&] { town.swipe(button, slowly); }, {"touch a 7"}},
        {"a finger that moves away",
         [&] { button->bindOnBegin(box("b")); },
         [&] { town.swipe(button, fast); },
         {"begin b 7", "cancel b 7"}},
        {"a short press",
         [&] { button->bindLongTouchWithTarget(board, box("c")); },
         [&] { town.hold(button, 0.3f); },
         {"begin b 7", "touch a 7"}},
        {"a long press", [] {}, [&] { town.hold(button, 0.6f); }, {"begin b 7", "long c 7"}},
        {"two taps", [&] { button->bindDBOnTouch(box("d")); }, [&] { town.doubleTap(button); }, {"double d 7"}},
        {"one tap where two mean something",
         [] {},
         [&] {
             town.wait(1);
             town.tap(button);
         },
         {}},
        {"... some time later", [] {}, [&] { town.wait(0.2f); }, {"touch a 7"}},
        {"a swipe and a tap",
         [&] { town.wait(1); },
         [&] {
             town.swipe(button, fast);
             town.tap(button);
             town.wait(0.3f);
         },
         {"cancel b 7", "touch a 7"}},
    };
    for (const auto& [what, bind, touch, expected] : cases) {
        bind();
        touch();
        EXPECT_EQ(heard(), expected) << what;
    }
}

TEST_F(Buttons, DoNothingForATapThatWasUnderWayBeforeTheyCouldBeRead) {
    auto* next = board->add(ZVButton::object());
    next->setTouchSize(button->getContentSize());
    next->bindOnTouch(box("next"));
    button->setTouchTag(0);
    const Point place = next->toWorld({}), elsewhere(20, 20);
    enum Outcome { nothing, leadsOn, deed } outcome = nothing;
    board->whenTouched = [&] { outcome = isUnread() ? leadsOn : deed; };
    // Seconds from the first tap until the next button comes, and from there to the second tap.
    const struct {
        Point first;
        float comesAfter, tappedAfter;
        Outcome outcome;
        int tag = 8;
    } cases[] = {{place, 0, 0.03f, nothing},    {place, 0, 0.5f, leadsOn},    {place, 0, 1, deed},
                 {place, 3, 0.5f, leadsOn},     {place, 3, 0.5f, leadsOn, 0}, {place, 3, 1, deed},
                 {elsewhere, 0, 0.1f, leadsOn}, {elsewhere, 0, 0.3f, deed}};
    for (const auto& one : cases) {
        next->setTouchTag(one.tag);
        next->setVisible(false);
        town.wait(3);
        town.tapAt(one.first);
        town.wait(one.comesAfter);
        next->setVisible(true);
        town.wait(one.tappedAfter);
        outcome = nothing;
        town.tapAt(place);
        EXPECT_EQ(outcome, one.outcome) << one.first.x << " " << one.comesAfter << " " << one.tappedAfter << " "
                                        << one.tag;
    }

    town.wait(1);
    next->standsForNew();
    std::vector<Outcome> outcomes;
    for (int tap = 0; tap < 4; ++tap, town.wait(0.25f)) {
        town.tapAt(place);
        outcomes.push_back(std::exchange(outcome, nothing));
    }
    EXPECT_EQ(outcomes, (std::vector{leadsOn, leadsOn, leadsOn, deed})) << "he taps on and on";
    for (Outcome& each : outcomes) {
        town.wait(0.7f);
        town.tapAt(place);
        each = std::exchange(outcome, nothing);
        next->standsForNew();
    }
    EXPECT_EQ(outcomes, std::vector(4, deed)) << "he looks before each tap";

    town.wait(1);
    town.tapAt(place);
    next->standsForNew();
    button->setVisible(false);  // it lies beneath
    for (const Point& tapped : {place - Point(5, 5), place}) {
        town.wait(0.35f);
        outcome = nothing;
        town.tapAt(tapped);
    }
    EXPECT_EQ(outcome, leadsOn) << "the second tap has hit nothing";
}

TEST_F(Buttons, AllowAFingerToTrembleByAsMuchOnAFinerScreen) {
    View::open(View::none, 1920, 1280);  // it has forgotten who wants touches
    button->setEnableTouch(true);
    button->bindOnTouch();
    for (const float step : {10.0f, 14.0f}) town.swipe(button, {0, 8 * step});
    EXPECT_EQ(heard(), (Texts{"touch  7", "cancel  7"}));
}

TEST_F(Buttons, LookPressedUnderTheFingerAndSound) {
    button->bindOnTouch();
    Journal::start();
    const auto look = [&] { return town.pictures(button); };
    const Ref<Touch> finger = make<Touch>(0, Point(300, 340));
    button->touchBegan(finger.get());
    EXPECT_EQ(look(), Texts{"人物界面小按钮sel.png"});
    button->touchEnded(finger.get());
    EXPECT_EQ(look(), Texts{"人物界面小按钮.png"});
    EXPECT_TRUE(Journal::has("按钮音效.mp3"));
    Journal::stop();
}

TEST_F(Buttons, KeepTheirLookWhenNothingWasTapped) {
    button->bindLongTouchWithTarget(board, nullptr);
    for (const bool isNormal : {true, false}) {
        if (!isNormal) button->switchState();
        town.swipe(button, {0, 80});
        EXPECT_EQ(button->getStateNormal(), isNormal) << "the finger slid away";
        town.hold(button, 0.6f);
        EXPECT_EQ(button->getStateNormal(), isNormal) << "a long press";
    }
    heard();
    Input::touch(Input::began, 0, 300, 340);
    town.wait(0.6f);
    for (const int phase : {Input::moved, Input::ended}) Input::touch(phase, 0, 300, 240);
    town.wait(0.1f);
    EXPECT_EQ(heard(), Texts{"cancel  7"}) << "a slow swipe is no long press";
}

TEST_F(Buttons, ServeTheNextFingerWhateverBecameOfTheLast) {
    button->bindOnTouch();
    const auto finger = [&](int phase, std::initializer_list<int> ids) {
        for (const int id : ids) Input::touch(phase, id, 300, 340);
        town.wait(0.1f);
    };
    finger(Input::began, {0});
    button->setEnableTouch(false);  // as a reply does
    finger(Input::ended, {0});
    button->setEnableTouch(true);
    town.tap(button);
    EXPECT_EQ(heard().size(), 1u);
    EXPECT_TRUE(button->getStateNormal());

    finger(Input::began, {0, 1});
    finger(Input::ended, {0, 1});
    EXPECT_EQ(heard().size(), 1u) << "two fingers";
    EXPECT_TRUE(button->getStateNormal());

    town.wait(0.2f);
    constexpr int hour = 3600;
    Clock::set(Clock::microseconds() - hour * 1'000'000LL);
    town.tap(button);
    EXPECT_EQ(heard().size(), 1u) << "the phone's clock was set back";
    Clock::step(hour);
}

TEST_F(Buttons, DoNothingForAFingerThatCameBeforeTheyChangedOrWent) {
    button->bindOnTouch();
    button->setString("开始", 21);
    const std::function<void()> changes[] = {[&] { button->setString("取消", 21); }, [&] { button->standsForNew(); },
                                             [&] { button->setVisible(false); }};
    for (const auto& change : changes) {
        town.wait(1);
        Input::touch(Input::began, 0, 300, 340);
        town.wait(0.1f);
        change();
        Input::touch(Input::ended, 0, 300, 340);
        town.wait(0.1f);
        EXPECT_EQ(heard(), Texts{});
        EXPECT_TRUE(button->getStateNormal());
    }
}

TEST_F(Buttons, CoverWhatLiesBeneathAlsoWhileTheyRest) {
    button->bindOnTouch(box("beneath"));
    auto* cover = board->add(ZVButton::object());
    cover->setTouchSize(button->getContentSize());
    cover->setSwallowsTouches(true);
    cover->bindOnTouch(box("cover"));
    town.tap(button);
    EXPECT_EQ(heard(), Texts{"touch cover 7"});
    cover->restWhile([] { return true; });
    town.tap(button);
    EXPECT_EQ(heard(), Texts());
    cover->setVisible(false);
    town.tap(button);
    EXPECT_EQ(heard(), Texts{"touch beneath 7"});
}

TEST_F(Buttons, MayVanishOverTheirOwnReport) {
    button->bindOnTouchWithTarget(board, nullptr);
    board->whenTouched = [&] { board->removeAllChildren(); };
    town.tap(button);
    EXPECT_EQ(heard(), Texts{"touch  7"});

    // So may the panel that is told: a button elsewhere then tells nobody.
    ZVButton* outside = ZVButton::object();
    town.scene()->addChild(outside);
    outside->setFrame("ui_common", "人物界面小按钮.png");
    outside->setPosition(300, 300);
    outside->bindOnTouchWithTarget(board, nullptr);
    town.close();
    town.tap(outside);
}

TEST_F(Buttons, KeepReportingWhileTheyAreHeld) {
    button->bindOnTouch();
    button->setContinuousInterval(0.2f);
    town.hold(button, 0.7f);
    EXPECT_EQ(heard().size(), 3u);
    town.tap(button);
    EXPECT_EQ(heard().size(), 1u);
}

TEST_F(Buttons, OptionsStaySelectedAndBoxesTurnTheirTickFirst) {
    auto* option = board->add(ZVOption::object(), 500);
    option->setFrame("ui_test", "选项_64_64.png", "选项sel_64_64.png");
    option->bindOnTouch();
    town.tap(option);
    town.tap(option);  // selected: takes none
    EXPECT_EQ(heard().size(), 1u);
    EXPECT_FALSE(option->getStateNormal());

    auto* box = board->add(ZVCheckBox::object(), 700);
    box->setFrame("ui_common", "勾选框.png", "勾选框发光.png", "确认勾.png");
    box->bindOnTouchWithTarget(board, nullptr);
    bool seen = true;
    board->whenTouched = [&] { seen = box->getIs_ticked(); };
    town.tap(box);
    EXPECT_FALSE(seen);
    EXPECT_EQ(heard().size(), 1u);
}
