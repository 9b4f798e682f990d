// Calls between C++ and Java, through a real VM.
#include "engine/engine.h"

#include "engine/platform/JavaTexts.h"
#include "engine/text/TextBitMap.h"
#include "tests/support/JavaSide.h"
#include "tests/support/Until.h"

#include <sys/stat.h>

#include <atomic>
#include <thread>

using namespace engine;
using Nothing = Jni::Nothing;

namespace {
// JNI finds a method only if its signature fits exactly: here one String in and one out, below two
// in and nothing out.
constexpr const char* textToText = "(Ljava/lang/String;)Ljava/lang/String;";
constexpr const char* twoTexts = "(Ljava/lang/String;Ljava/lang/String;)V";

// Sends the text to Java and reads it back. "no answer" tells a failed call from an empty text,
// which is one of the values tried.
std::string keep(const std::string& name, const std::string& value) {
    Jni::call<Nothing>("ZVJniCommon", "setPropertyOfKey", twoTexts, name, value);
    return Jni::call<std::string>("ZVJniCommon", "getPropertyOfKey", textToText, name).value_or("no answer");
}
}  // namespace

TEST_F(JavaSide, TextsComeBackAsTheyWereAndBadBytesAreReplaced) {
    // Java holds UTF-16, so characters of four bytes need surrogate pairs, and JNI's own modified
    // UTF-8 writes them and the zero byte differently from plain UTF-8. The explicit length keeps
    // the text from ending at its zero. Each bad byte becomes one U+FFFD: two for the cut
    // character, three for the encoded surrogate.
    const std::pair<std::string, std::string> texts[] = {
        {"", ""},
        {"聚宝盆 <c:Y>100元宝</c>", "聚宝盆 <c:Y>100元宝</c>"},
        {"四字节𠮷😀", "四字节𠮷😀"},
        {std::string("a\0b", 3), std::string("a\0b", 3)},
        {"cut \xE5\xAE", "cut \xEF\xBF\xBD\xEF\xBF\xBD"},
        {"\xED\xA0\x80", "\xEF\xBF\xBD\xEF\xBF\xBD\xEF\xBF\xBD"},
    };
    for (const auto& [sent, kept] : texts) EXPECT_EQ(keep("inMemOnly.text", sent), kept);
}

TEST_F(JavaSide, WhatIsMissingOrThrowsAnswersNothingAndTheNextCallWorks) {
    EXPECT_FALSE(Jni::call<int>("NoSuchClass", "getNetState", "()I"));
    EXPECT_FALSE(Jni::call<int>("ZVJniCommon", "noSuchMethod", "()I"));
    // parseInt throws on "x". A Java exception left pending would spoil the JNI calls after it, so
    // the good call below also shows that it was cleared.
    EXPECT_FALSE(Jni::call<int>("java/lang/Integer", "parseInt", "(Ljava/lang/String;)I", "x"));
    EXPECT_EQ(Jni::call<int>("java/lang/Integer", "parseInt", "(Ljava/lang/String;)I", "42"), 42);
    // 2 to the power of 40 doesn't fit into 32 bits, so the argument must travel as a full long.
    EXPECT_EQ(Jni::call<std::string>("java/lang/Long", "toString", "(J)Ljava/lang/String;", 1LL << 40),
              "1099511627776");
}

// A native thread that calls Java has to attach itself to the VM, and would go on being counted by
// activeCount if it weren't detached at its end. Each thread is joined before the next starts, and
// each good answer adds 1, so one failed call would leave the sum below 8.
TEST_F(JavaSide, ThreadsMayCallAndLeaveNothingBehind) {
    const auto threads = [] { return Jni::call<int>("java/lang/Thread", "activeCount", "()I").value_or(-1); };
    const int before = threads();
    std::atomic<int> answers = 0;
    for (int i = 0; i < 8; i++)
        std::thread([&] { answers += Jni::call<int>("ZVJniCommon", "getNetState", "()I").value_or(0); }).join();
    EXPECT_EQ(answers, 8);
    EXPECT_LE(threads(), before);  // one of the VM's own may end meanwhile
}

TEST_F(JavaSide, TheLoginIsKeptForItsOwnerAlone) {
    EXPECT_EQ(keep("rq_token", "密"), "密");
    struct stat file {};
    ASSERT_EQ(stat((folder() + "properties").c_str(), &file), 0);
    // The mask drops the bits for the kind of file. 0600 lets the owner read and write and gives
    // nobody else any right.
    EXPECT_EQ(file.st_mode & 0777, 0600u);

    const auto uuid = [] { return Jni::call<std::string>("ZVJniCommon", "getUniqueDeviceUUID", "()[B").value_or(""); };
    // A UUID in text form has 32 digits and 4 hyphens. This check also keeps the next one from
    // comparing two empty answers.
    EXPECT_EQ(uuid().size(), 36u);
    EXPECT_EQ(uuid(), uuid());
}

TEST_F(JavaSide, AMovieThatCannotPlayStillStartsAndFinishes) {
    // JNI takes plain function pointers, so the lambdas can't capture and the counter must be
    // static. It is set to zero by hand because it keeps its value if the test is repeated in one
    // process.
    static std::atomic<int> notices;
    notices = 0;
    const auto started = +[](JNIEnv*, jclass) { notices += 1; };
    const auto finished = +[](JNIEnv*, jclass) { notices += 10; };
    Jni::bind("ZVVideoPlayer", {{"nativeStart", "()V", reinterpret_cast<void*>(started)},
                                {"nativeFinish", "()V", reinterpret_cast<void*>(finished)}});
    Jni::call<Nothing>("ZVVideoPlayer", "playMovieWithFile", "(Ljava/lang/String;)V", "none.mp4");
    // A start adds 1 and a finish 10, so 11 means one of each; two starts and a finish would make
    // 12. The order isn't checked.
    EXPECT_TRUE(until([] { return notices == 11; }));
}

TEST_F(JavaSide, TextsAndPatternsAreAnsweredByTheLibrary) {
    Jni::call<Nothing>("ZVTextBitMap", "addText", "(ILjava/lang/String;IZ)V", 7, "获得铜钱", 0xFF0000, true);
    ASSERT_EQ(Jni::call<bool>("ZVTextBitMap", "generate", "(IF)Z", 7, 0.0f), true);
    const TextBitMap::Picture through = TextBitMap::takePicture();
    TextBitMap::Picture direct;
    ASSERT_TRUE(TextBitMap::draw(7, 0, direct));
    EXPECT_GT(through.width, 4 * 15);
    // The way through Java must give the very bytes that drawing directly gives.
    EXPECT_EQ(through.rgba, direct.rgba);
    Jni::call<Nothing>("ZVTextBitMap", "deleteItem", "(I)V", 7);
    EXPECT_EQ(Jni::call<bool>("ZVTextBitMap", "generate", "(IF)Z", 7, 0.0f), false);

    // A bitmap must have the bytes that its size promises.
    for (const auto& [width, height] : {std::pair(2, 2), {2, 3}, {-2, -2}, {1 << 20, 1 << 20}}) {
        // A pixel takes four bytes, so 16 fit only 2 x 2. 2 x 3 would need 24. -2 x -2 also
        // multiplies to 16 bytes, so the signs need a check of their own, and the product of the
        // last pair is too large for 32 bits.
        Jni::call<Nothing>("ZVTextBitMap", "nativeInitBitmapDC", "(II[B)V", width, height, Bytes(16));
        EXPECT_EQ(TextBitMap::takePicture().rgba.size(), width == 2 && height == 2 ? 16u : 0u) << width;
    }

    using Texts = std::vector<std::string>;
    // The answer is flat: for each match the whole text and then its groups, so two matches with
    // two groups give six texts.
    EXPECT_EQ(Jni::call<Texts>("ZVRegex", "javaRegexStringMatches", "(Ljava/lang/String;Ljava/lang/String;I)[[B",
                               "(\\d+)(元宝)", "100元宝，5元宝", 0),
              (Texts{"100元宝", "100", "元宝", "5元宝", "5", "元宝"}));
}

TEST_F(JavaSide, APictureOfATextIsTakenOnlyWhole) {
    // The last two rows have the right number of bytes and are still refused: -1 x -2 multiplies
    // to 2 pixels and 8 bytes, and 1 << 20 pixels in a line need exactly 1 << 22 bytes, but the
    // line is too wide.
    const struct {
        int width, height, bytes, taken;
    } cases[] = {{2, 1, 8, 2}, {2, 2, 8, 0}, {0, 1, 8, 0}, {-1, -2, 8, 0}, {1 << 20, 1, 1 << 22, 0}};
    for (const auto& [width, height, bytes, taken] : cases) {
        Jni::call<Nothing>("ZVTextBitMap", "nativeInitBitmapDC", "(II[B)V", width, height, Bytes(std::size_t(bytes)));
        EXPECT_EQ(TextBitMap::takePicture().width, taken) << width << " x " << height;
    }
}

TEST_F(JavaSide, LeavingTheScreenSavesTheSettingsAndWaitsForTheNextFrameAsTouchesDo) {
    // Both write into one text, as the pad below does, so the order of the events can be compared
    // as well.
    struct Game : Application {
        std::string seen;
        void toBackground() override { seen += "background "; }
        void toForeground() override { seen += "foreground "; }
    } game;
    struct Pad : Layer {
        std::string* seen = nullptr;
        bool touchBegan(Touch* touch) override {
            *seen += "touch at " + std::to_string(int(touch->location().y));
            return true;
        }
    };
    View::open(View::none, 960, 640);
    auto scene = make<Scene>();
    auto pad = make<Pad>();
    pad->seen = &game.seen;
    pad->setTouchEnabled(true);
    scene->addChild(pad.get());
    Director::run(scene.get());
    Director::frame(1 / 30.0f);

    // The calls come from another thread and only queue their work. The join makes sure that all
    // three are waiting before the frame runs.
    std::thread([] {
        Jni::call<Nothing>("Renderer", "nativePause", "()V");
        Jni::call<Nothing>("Renderer", "nativeResume", "()V");
        Jni::call<Nothing>("Renderer", "nativeTouch", "(IIFF)V", 0, 1, 10.0f, 40.0f);
    }).join();
    UserDefaults::setBool("music", false);
    EXPECT_EQ(game.seen, "");
    Jni::call<Nothing>("Renderer", "nativeFrame", "()V");
    // The touch came 40 below the top edge. The engine counts from the bottom of a view 640 high,
    // so the pad sees 600.
    EXPECT_EQ(game.seen, "background foreground touch at 600");
    EXPECT_TRUE(std::filesystem::exists(folder() + "defaults"));
}
