#include "UI/text/ZV_UICDTime.h"
#include "UI/text/ZV_UILink.h"
#include "UI/text/ZV_UINumber.h"
#include "UI/text/ZV_UITypingEffect.h"
#include "UI/widgets/SheetFrame.h"
#include "engine/actions/CallAction.h"
#include "engine/platform/Journal.h"
#include "tests/support/Shown.h"
#include "tests/support/TestPicture.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;

namespace {
struct Counter : Object {
    void add() { calls++; }
    int calls = 0;
};

// The runs that a markup makes, as "text colour" in hexadecimal digits.
std::string runsOf(const std::string& markup) {
    auto* text = ZV_UITextSprite::object();
    Journal::start();
    text->setRichText(markup);
    Journal::stop();
    std::string runs;
    for (const Journal::Entry& call : Journal::entries()) {
        const std::size_t begin = call.text.find("addText("), comma = call.text.find(", ", begin),
                          end = call.text.rfind(", ");
        if (begin == std::string::npos) continue;
        char colour[8];
        std::snprintf(colour, sizeof colour, "%06x", unsigned(std::stoul(call.text.substr(end + 2))));
        runs += "[" + call.text.substr(comma + 2, end - comma - 2) + " " + colour + "]";
    }
    return runs;
}
}  // namespace

TEST(Texts, MarkupBecomesRunsOfColour) {
    const struct {
        const char *markup, *runs;
    } cases[] = {
        {"", ""},
        {"你好", "[你好 ffffff]"},
        {"获得100元宝", "[获得 ffffff][100元宝 ffff00]"},
        {"<c:G>100元宝</c>", "[100元宝 00ff00]"},
        {"5铜钱", "[5铜钱 c86432]"},
        {"<c:R>a</c>b", "[a ff0000][b ffffff]"},
        {"<c:16711935>a</c><c:X>b</c><u:1>c</u>", "[a ff00ff][b 000000][c ffffff]"},
        {"<c:RR>abc</c>", "[c:RR>abc ffffff][/c> ffffff]"},
        {"血量 < 50%", "[血量  ffffff][ 50% ffffff]"},
    };
    const TestTown town;
    for (const auto& one : cases) EXPECT_EQ(runsOf(one.markup), one.runs) << one.markup;
}

TEST(Texts, APictureIsAsLargeAsItsTextNeeds) {
    const TestTown town;
    auto* text = richText("青龙剑", 20);
    const Size line = text->getContentSize();
    EXPECT_FLOAT_EQ(line.width, 60);

    text->generate(45);
    EXPECT_FLOAT_EQ(text->getWidth(), 40) << "as wide as the longest line";
    EXPECT_GE(text->getHeight(), line.height * 2);

    text->setFixedWidth(50.7f);
    text->generate();
    EXPECT_FLOAT_EQ(text->getWidth(), 50);

    text->removeTextInRange(0, 2);
    EXPECT_EQ(text->count(), 1) << "there is only one";
    text->removeText(-1);
    text->removeText(0);
    text->generate();
    EXPECT_EQ(text->getContentSize(), Size());
}

TEST(Texts, TypingShowsOneLetterAfterTheOther) {
    TestTown town;
    auto* words = ZV_UITypingEffect::object();
    town.scene()->addChild(words);
    words->set_typing_text("一二三四五");
    words->show_by_all_time(1);
    EXPECT_EQ(words->textValue(), "一");
    town.wait(0.5f);
    EXPECT_EQ(words->textValue(), "一二三");
    town.wait(0.6f);
    EXPECT_EQ(words->textValue(), "一二三四五");
    EXPECT_FALSE(words->getRunning());

    words->show_by_single_time(1);
    EXPECT_TRUE(words->getRunning());
    words->immediate_stop();
    EXPECT_EQ(words->textValue(), "一二三四五");
    words->set_typing_text("好");
    words->show_by_all_time(1);
    EXPECT_FALSE(words->getRunning()) << "a single letter needs no time";
}

TEST(Countdown, EndsOneSecondAfterZero) {
    TestTown town;
    const auto ends = make<Counter>();
    auto* time = ZV_UICDTime::object();
    town.scene()->addChild(time);
    time->setPrefix("剩余");
    time->bind(weakCall(ends.get(), &Counter::add));
    time->setTime(25 * 3600 + 61);
    time->start();
    EXPECT_EQ(time->getString(), "剩余 01:01:01") << "without whole days";

    time->setTime(2);
    time->start();
    EXPECT_EQ(time->getString(), "剩余 00:00:02");
    town.wait(2.1f);
    EXPECT_EQ(time->getString(), "剩余 00:00:00");
    EXPECT_EQ(ends->calls, 0);
    town.wait(1);
    EXPECT_EQ(ends->calls, 1);
    town.wait(2);
    EXPECT_EQ(ends->calls, 1);

    time->start();
    EXPECT_EQ(ends->calls, 2) << "nothing is left";
}

TEST(Countdown, GoesOnWhileNobodySeesIt) {
    TestTown town;
    const Ref<ZV_UICDTime> time = ZV_UICDTime::object();
    town.scene()->addChild(time.get());
    time->setTime(60);
    time->start();
    time->removeFromParent();
    town.wait(10);
    town.scene()->addChild(time.get());
    town.wait(1.1f);
    EXPECT_EQ(time->getString(), " 00:00:49");
}

TEST(Links, OpenOnlyWebAddresses) {
    const struct {
        const char* url;
        bool opens;
    } cases[] = {{"https://game.example/news", true}, {"", false}, {"file:///data/user", false}, {"tel:110", false}};
    TestTown town;
    auto* link = ZV_UILink::object();
    link->addText("详情");
    link->generate();
    link->setPosition(300, 300);
    town.scene()->addChild(link);
    for (const auto& one : cases) {
        link->setUrl(one.url);
        Journal::start();
        town.tap("详情");
        EXPECT_EQ(Journal::has("WebViewOpenExtUrl"), one.opens) << one.url;
    }
    Journal::stop();

    const auto touches = make<Counter>();
    link->setBlock(weakCall(touches.get(), &Counter::add));
    town.tap("详情");
    EXPECT_EQ(touches->calls, 1);
}

TEST(Numbers, AreMadeOfPicturesOfDigits) {
    TestTown town;
    auto* number = ZV_UINumber::object();
    number->setPosition(300, 300);
    town.scene()->addChild(number);
    const auto shown = [&](int value) {
        number->setNumber(value);
        std::string text;
        for (const std::string& picture : town.pictures(number)) text += picture.substr(0, picture.rfind('.')) + " ";
        return text;
    };
    number->useBoutRes();
    EXPECT_EQ(shown(-25), "战场状态_回合数_2 战场状态_回合数_5 ");
    number->useFightRes();
    EXPECT_EQ(shown(-20), "战场_数字_负 战场_数字_负2 战场_数字_负0 ");
    EXPECT_EQ(shown(7), "战场_数字_正 战场_数字_正7 ");
    EXPECT_EQ(number->getNumber(), 7);

    setFrameLoader([](const std::string& sheet, const std::string& frame) {
        return frame.ends_with("1.png") ? nullptr : testPicture(sheet, frame);
    });
    number->useRatingRes();
    number->showSign(false);
    EXPECT_EQ(shown(319), "副本评价_数字_3 副本评价_数字_9 ") << "one has no picture";
}
