// What the Java side calls, through Java itself.
#include "application/Natives.h"

#include "core/Settings.h"
#include "core/WorldKeys.h"
#include "core/java/ZVJniCommon.h"
#include "core/java/ZVVideoPlayer.h"
#include "engine/objects/Array.h"
#include "engine/objects/Notifications.h"
#include "engine/platform/Jni.h"
#include "tests/support/Installation.h"
#include "tests/support/JavaSide.h"
#include "tests/support/TestWorld.h"
#include "tests/support/Until.h"

#include <thread>
#include <utility>

using namespace Zelvan;

namespace {
// Java itself comes up first, then the game's functions are bound to it; the tests then call them
// by name as the Java side does.
struct NativesTest : JavaSide {
    void SetUp() override {
        JavaSide::SetUp();
        Zelvan::bindNatives();
    }

    template <class R, class... Arguments>
    static R java(const char* method, const char* signature, Arguments... arguments) {
        return Jni::call<R>("ZVJniCommon", method, signature, arguments...).value();
    }
};
}  // namespace

TEST_F(NativesTest, TellWhatTheClientIs) {
    EXPECT_EQ(java<int>("getJniLocalVersion", "()I"), 4889);
    EXPECT_EQ(java<std::string>("getJniShortVersion", "()Ljava/lang/String;"), "5.2");
    EXPECT_EQ(java<std::string>("getJniAppName", "()Ljava/lang/String;"), "qnta");
}

TEST_F(NativesTest, StartTheGameOnceAndRestoreThePicturesAfterwards) {
    static bool hasStarted = false;
    // exchange() sets the mark and returns the old one: the first run goes on, a repetition within
    // the same process is skipped.
    if (std::exchange(hasStarted, true)) GTEST_SKIP() << "a process starts its game only once";
    struct Listener : Object {
        int calls = 0;
        void hear(Object*) { ++calls; }
    };
    const auto listener = make<Listener>();
    Notifications::observe(listener.get(), &Listener::hear, "event_come_to_foreground");
    const auto init = [] { Jni::call<Jni::Nothing>("Renderer", "nativeInit", "(II)V", 960, 640); };
    const Installation files;
    writeAtomically(ZVJniCommon::getCacheDir() + "version.json",
                    R"({"patch":{"base":{"version":1,"name":"none.dat"}}})");

    // A phone's renderer has a thread of its own.
    std::thread([&] {
        // This thread plays the game's thread to the end: it attaches, starts, draws and ends the
        // world. The join keeps the test's locals alive until then.
        Director::attach(nullptr);
        init();
        const ZVWorld* world = ZVWorld::_instance();
        Director::frame(1 / 30.0f);
        EXPECT_EQ(Director::findScene(sceneLoading), world->getCurrentScene());
        EXPECT_TRUE(ZVFileHelper::isAlreadyInit());
        EXPECT_EQ(ZVJniCommon::getPropertyOfKey("is_within_game"), "true");
        EXPECT_EQ(listener->calls, 0);

        // A second nativeInit keeps the world and tells the listener once that the game is back;
        // the first start told him nothing.
        init();
        EXPECT_EQ(ZVWorld::_instance(), world);
        EXPECT_EQ(listener->calls, 1);
        TestWorld::end();
    }).join();
}

TEST_F(NativesTest, SwapDataInPairsAndBackAgain) {
    const char key = static_cast<char>(settings().swapKey);
    const auto swap = [](const std::string& data) { return java<std::string>("swapData", "([BZ)[B", data, true); };
    EXPECT_EQ(swap("a"), "a");
    // The two bytes change places and each is combined with the key by exclusive or, so a second
    // pass undoes the first. The last byte of an odd length stays: in "abcde" the e.
    EXPECT_EQ(swap("ab"), (std::string{static_cast<char>('b' ^ key), static_cast<char>('a' ^ key)}));
    EXPECT_EQ(swap(swap("abcde")), "abcde");
}

TEST_F(NativesTest, KnowTheSceneWithoutAskingTheGamesThread) {
    const TestWorld test;
    const auto loading = [] { return java<bool>("isInGameLoading", "()Z"); };
    const auto practice = [] { return java<bool>("couldStartPractice", "()Z"); };
    EXPECT_TRUE(loading());
    test->changeScene(sceneCity, false);
    engine::Director::frames(2);
    EXPECT_FALSE(loading());
    EXPECT_FALSE(practice());

    const auto functions = make<Array>();
    functions->append(box(35));
    test->set(functions.get(), key::mod_player_function_list);
    // The game's own frame gets its turn before Java asks again; function 35 in the list is what
    // opens practice.
    test.frames(1);
    EXPECT_TRUE(practice());
}

TEST_F(NativesTest, AnotherAccountBeginsWithoutTheLastOnesQuest) {
    const TestWorld test;
    test->set(box(5), key::main_quest_id);
    Jni::call<Jni::Nothing>("ZVJniCommon", "reconnect", "()V");
    // The call may return before its work is done. By the time reConnect is seen, the quest has to
    // be gone already.
    EXPECT_TRUE(until([] { return worldBool(key::reConnect); }));
    EXPECT_FALSE(worldValue(key::main_quest_id));
}

TEST_F(NativesTest, TellOfAMovieOnTheGamesThread) {
    struct Story : ZVVideoPlayerDelegate {
        std::vector<std::thread::id> told;
        void movieStartsPlaying() override { told.push_back(std::this_thread::get_id()); }
        void moviePlaybackFinished() override { told.push_back(std::this_thread::get_id()); }
    } story;
    const TestWorld test;
    ZVVideoPlayer::_instance()->setDelegate(&story);
    ZVVideoPlayer::_instance()->playMovieWithFile("opening.mp4");
    until([&] { return story.told.size() == 2; });
    // The delegate is taken away because story lives only as long as this test. The wait's result
    // needs no look: after a timeout told is too short and the comparison fails.
    ZVVideoPlayer::_instance()->setDelegate(nullptr);
    EXPECT_EQ(story.told, std::vector(2, std::this_thread::get_id()));
}
