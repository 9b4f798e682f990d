#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "core/Callbacks.h"
#include "engine/nodes/ParallaxNode.h"
#include "engine/platform/Audio.h"
#include "features/story/drama/Drama.h"
#include "features/story/drama/StoryText.h"
#include "features/story/drama/ZVDramaLayer.h"
#include "scene/hud/UILayer_Main.h"
#include "tests/scene/Places.h"
#include "tests/support/Silence.h"
#include "tests/support/Until.h"

#include <future>

namespace {
TEST(StoryText, IsChosenByThePlayersRole) {
    const struct {
        const char *text, *sign, *shown;
    } cases[] = {{"(甲|乙)好", "FeiYuNan", "甲好"},       {"(甲|乙)好", "FeiYuNv", "乙好"},
                 {"(甲^乙^丙)", "JianLingNv", "甲"},      {"(甲^乙^丙)", "WuShengNan", "丙"},
                 {"(甲^乙^丙)", "FeiYuNan", "乙"},        {"(|乙)好", "JianLingNan", ""},
                 {"(甲|乙|丙)好", "JianLingNan", ""},     {"你好", "", "你好"},
                 {"(甲|$1\\)和(丙|丁)", "", "$1\\和$1\\"}};
    for (const auto& one : cases) EXPECT_EQ(parseMsg(one.text, one.sign), one.shown) << one.text << one.sign;
}

TEST(StoryView, FitsTheMapToTheScreenAndKeepsTheCameraOnIt) {
    const StoryView view = StoryView::calc_qnt_size({960, 640}, {2000, 650});
    EXPECT_NEAR(view.map.width, 1969.2, 0.1);
    EXPECT_NEAR(view.cameraAt(0), -135.4, 0.1);
    EXPECT_NEAR(view.cameraAt(500), -627.7, 0.1);
    EXPECT_NEAR(view.cameraAt(2000), -873.8, 0.1);
    EXPECT_NEAR(StoryView::calc_qnt_size({1280, 800}, {2000, 650}).map.height, 650, 0.1);
    EXPECT_NEAR(StoryView::calc_qnt_size({1920, 1080}, {2000, 650}).map.height, 864, 0.1);
    EXPECT_NEAR(StoryView::calc_qnt_size({1920, 1080}, {1300, 650}).map.width, 1920, 0.1);
    EXPECT_EQ(StoryView::calc_qnt_size({960, 640}, {}).cameraAt(500), 0);
}

class Drama : public Places {
protected:
    Drama() {
        registerDrama();
        for (const char* sheet : {"剧情_妖风起.plist", "剧情_妖风.plist", "剧情_妖风散.plist"})
            files.give(sheet, R"({"frames": {"0": {}, "1": {}}})");
        files.give("剧情资源_b.plist", R"({"1": {"plist": ["剧情_妖风"], "loop": 1, "duration": 1}})");
    }

    void begin(const std::string& script) {
        files.give("info_story_a.plist", R"({"story_a.plist": {"md5": "1"}})");
        files.give("story_a.plist", script);
        playStory(currentScene(), {"story_a.plist"}, [this] { ++ends; });
    }
    void load(const std::string& script) {
        begin(script);
        awaitWorker();
    }
    static void awaitWorker() {
        bool isIdle = false;
        runOnWorker(
            world(), [] {}, [&] { isIdle = true; });
        ASSERT_TRUE(until([&] { return isIdle; }));
    }
    void touch() { town->tapAt({480, 400}); }
    static bool isInControl() {
        const ZVScene* scene = currentScene();
        return scene->getSystemUI()->isVisible() && scene->getParallax()->isVisible() &&
               scene->getRoleLayer()->isVisible() && !scene->getRoleLayer()->getIgnoreTouchEvent();
    }
    static int layers() {
        int count = 0;
        for (const auto& [name, living] : Object::living()) count += name.ends_with("ZVDramaLayer") ? living : 0;
        return count;
    }

    int ends = 0;
};

TEST_F(Drama, ASpeechWaitsForOneTouchToFinishItAndOneToGoOn) {
    load(R"({"end": {"time": 5000}, "role": {"user": {"object_type": "user", "t2": 9999}}, "data": [
        {"type": "Say", "t1": 4000, "t2": 4900, "name": "user", "msg": "再见"},
        {"type": "Say", "t1": 100, "t2": 200, "name": "nobody", "msg": "无人"},
        {"type": "Say", "t1": 100, "t2": 3990, "name": "user", "dir": 1, "msg": "一二三四五六七八九十一二三四五六七八九十完"}]})");
    town->wait(0.3f);
    EXPECT_FALSE(isInControl());
    EXPECT_FALSE(town->shows("完"));
    touch();
    town->wait(10);
    EXPECT_TRUE(town->shows("十完"));
    touch();
    town->wait(0.3f);
    EXPECT_TRUE(town->shows("再见"));
    EXPECT_EQ(ends, 0);
    touch();
    town->wait(0.3f);
    EXPECT_EQ(ends, 1);
    EXPECT_TRUE(isInControl());
    EXPECT_EQ(layers(), 0);
}

TEST_F(Drama, OneThatCannotBeReadOrHasNoEndGivesTheControlsBack) {
    files.giveText("story_a.plist", "<");
    for (const char* info : {"{}", R"({"story_a.plist": {"md5": "1"}})"}) {
        files.give("info_story_a.plist", info);
        playStory(currentScene(), {"story_a.plist"}, [this] { ++ends; });
        awaitWorker();
    }
    EXPECT_EQ(ends, 2);
    load(R"({"role": {"a": {}, "b": {"sign": "../x"}}, "data": [{}, 1, {"type": "action"}], "mapChange": "x"})");
    town->wait(1);
    EXPECT_EQ(ends, 3);
    EXPECT_TRUE(isInControl());
    EXPECT_EQ(town->current(), nullptr);
}

TEST_F(Drama, ASlowLoadShowsTheNoticeUntilItIsDone) {
    std::promise<void> slowDownload;
    runOnWorker(
        world(), [done = slowDownload.get_future().share()] { done.wait(); }, [] {});
    begin(R"({"end": {"time": 5000}})");
    town->wait(0.5f);
    EXPECT_EQ(findPanel(panel::tipWindows), nullptr);
    town->wait(0.3f);
    EXPECT_NE(findPanel(panel::tipWindows), nullptr);
    slowDownload.set_value();
    awaitWorker();
    town->wait(0.5f);
    EXPECT_EQ(findPanel(panel::tipWindows), nullptr);
    EXPECT_FALSE(isInControl());
    town->wait(10);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(layers(), 0);
}

TEST_F(Drama, MapsChangeAndTheScenesOwnComesBackAsItWas) {
    const Rect before = currentScene()->getMainLayerRect();
    const Point camera = currentScene()->getParallax()->getPosition();
    load(R"({"end": {"time": 2000}, "map": {"x": 300}, "data": [{"type": "moveMap", "t1": 1900, "x": 600}],
             "mapChange": [{"t1": 100}, {"t1": 500, "background": [{}, {"img": [["test_1500_320"]]}]}, {"t1": 1500}]})");
    town->wait(1);
    EXPECT_FALSE(currentScene()->getParallax()->isVisible());
    town->wait(3);
    EXPECT_EQ(ends, 1);
    EXPECT_TRUE(isInControl());
    EXPECT_EQ(currentScene()->getMainLayerRect().size.width, before.size.width);
    EXPECT_EQ(currentScene()->getParallax()->getPosition(), camera);
}

TEST_F(Drama, AMessageClosesOnlyItselfAndAnyClosingLetsTheStoryGoOn) {
    town->open(panel::quest);
    load(R"({"end": {"time": 400}, "msg": [{"t1": 100, "msg": "甲"}, {"t1": 200, "msg": "乙"}]})");
    town->wait(2);
    town->tap("确定");
    town->wait(2);
    EXPECT_TRUE(town->shows("乙"));
    EXPECT_NE(findPanel(panel::quest), nullptr);
    closeAllPanels();
    town->wait(1);
    EXPECT_EQ(ends, 1);
}

TEST_F(Drama, AnAnimationWaitsOnceAndAnOldOneDoesNotHideTheNext) {
    files.give("剧情资源_a.plist", R"({"1": {"plist": ["剧情_妖风起"], "loop": 1, "duration": 1},
                                       "2": {"plist": ["剧情_妖风散"], "loop": 1, "duration": 1}})");
    load(R"({"end": {"time": 3000},
             "DramaSwf": [{"sign": "a", "t3": 200, "t2": 1000}, {"sign": "b", "t1": 1200}]})");
    town->wait(5);
    EXPECT_TRUE(town->shows("剧情_妖风起"));
    touch();
    town->wait(0.2f);
    EXPECT_TRUE(town->shows("剧情_妖风散"));
    town->wait(1.5f);
    EXPECT_TRUE(town->shows("剧情_妖风_"));
    town->wait(2);
    EXPECT_FALSE(town->shows("剧情_妖风_"));
}

TEST_F(Drama, TheMusicRestsForAVideoHoweverItsWaitEnds) {
    files.giveText("music.mp3", wave(1));
    Audio::playMusic("music.mp3", true);
    load(R"({"end": {"time": 9000}, "DramaSwf": [{"type": "mp4", "sign": "a", "t2": 4000},
        {"type": "mp4", "sign": "ShouYaoHu", "t1": 4500, "t2": 6000},
        {"type": "mp4", "sign": "b", "t1": 6500, "t2": 9000}]})");
    town->wait(10);
    EXPECT_FALSE(Audio::isMusicPlaying());
    touch();
    EXPECT_TRUE(Audio::isMusicPlaying());
    town->wait(10);
    EXPECT_TRUE(Audio::isMusicPlaying());
    EXPECT_EQ(ends, 0);
    touch();
    town->wait(1);
    EXPECT_EQ(ends, 1);
    EXPECT_TRUE(Audio::isMusicPlaying());
    Audio::stopMusic();
}

TEST_F(Drama, LeavingTheSceneWhileItLoadsOrPlaysFreesIt) {
    const char* script = R"({"end": {"time": 9000}, "heimu": [{"msg": "夜"}], "DramaSwf": [{"sign": "b"}],
        "role": {"user": {"object_type": "user", "t1": 8000}},
        "data": [{"type": "moveAvatar", "name": "user", "speed": 1, "x": 9}]})";
    load(script);
    town->wait(1);
    touch();
    goTo(2);
    begin(script);
    world()->enterTown(1);
    awaitWorker();
    town->wait(12);
    EXPECT_EQ(ends, 0);
    EXPECT_EQ(layers(), 0);
}
}  // namespace
