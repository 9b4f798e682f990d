/*
 * Drives a test world through changes of town and scene, a lost connection, stored values and
 * their watchers, and then the prefetching of files and the server's clock. Scene changes take
 * effect only as frames run, so a test changes something, lets frames pass and then looks at the
 * running scene. World values, registered scenes and the writable path are shared state, which is
 * why most tests build a fresh world and what they alter globally is put back.
 */
#include "core/Clock.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "core/ZVSceneBase.h"
#include "engine/files/Files.h"
#include "engine/files/UserDefaults.h"
#include "engine/platform/Clock.h"
#include "engine/platform/Jni.h"
#include "network/ZVNetwork.h"
#include "tests/support/MemoryFiles.h"
#include "tests/support/TemporaryFolder.h"
#include "tests/support/TestWorld.h"

#include <gtest/gtest.h>

#include <thread>

using namespace Zelvan;

namespace {
// A loading scene that notes what it is to prepare and leaves the end of it to the test.
struct PreparingScene : ZVSceneBase {
    // Static, because the world makes the scene through its factory and the test has no pointer to
    // it. It keeps the latest list after the scene is gone.
    inline static std::string list;
    bool prepareResource(const std::string& file, ZVSceneType) override {
        list = file;
        return true;
    }
};

struct PreparingWorld : TestWorld {
    PreparingWorld() {
        // This replaces the loading scene for the whole process, so the destructor has to take it
        // back or later tests would get a scene that never finishes by itself.
        ZVWorld::registerScene(sceneLoading, []() -> ZVSceneBase* { return new PreparingScene; });
        world()->changeScene(sceneCity, false);
        // Lets the change to the city complete, so that each test starts from a settled scene and
        // not from within a change.
        engine::Director::frames(2);
    }
    ~PreparingWorld() { ZVWorld::registerScene(sceneLoading, nullptr); }
};

int shownKind() {
    auto* scene = dynamic_cast<ZVSceneBase*>(Director::getRunningScene());
    return scene ? scene->getSceneType() : sceneNone;  // none while a fade runs
}
}  // namespace

TEST(World, TownsAreEnteredThroughTheLoadingSceneThatPreparesTheirFiles) {
    // The kind of scene alone doesn't decide what is remembered: towns 5 and 16 both lead to a
    // city, but only 5 becomes the last city town.
    const struct {
        int town, kind;
        bool remembered;
    } cases[] = {{5, sceneCity, true},   {10, sceneWorldBoss, false}, {11, sceneWorldBoss, false},
                 {16, sceneCity, false}, {31, sceneFairyLand, false}, {32, sceneFairyLandBoss, false}};
    for (const auto& one : cases) {
        // A new world for each case, so that last_city_town_id is 0 again and a town remembered by
        // an earlier case can't pass for this one.
        const PreparingWorld test;
        test->enterTown(one.town);
        test.frames(1);
        EXPECT_EQ(shownKind(), sceneLoading) << one.town;
        EXPECT_EQ(PreparingScene::list, "town_" + std::to_string(one.town) + ".plist");

        // The test speaks for the loading scene here. The target kind travels as a boxed scene
        // type, and nothing moves on from the loading scene until this call.
        test->sceneDidFinishedPrepare(box(static_cast<ZVSceneType>(one.kind)));
        test.frames(1);
        EXPECT_EQ(shownKind(), sceneNone) << "a fade leads there";
        engine::Director::frames(2);
        EXPECT_EQ(shownKind(), one.kind) << one.town;
        EXPECT_EQ(worldNum(key::last_city_town_id), one.remembered ? one.town : 0);
    }
}

TEST(World, ScenesWithoutFilesComeAtOnce) {
    const PreparingWorld test;
    test->changeScene(sceneEmpty);
    engine::Director::frames(2);
    EXPECT_EQ(shownKind(), sceneEmpty);
    // Neither town 0 nor the unknown scene type 99 leads anywhere: the empty scene stays after
    // both.
    test->enterTown(0);
    test->changeScene(static_cast<ZVSceneType>(99), false);
    engine::Director::frames(2);
    EXPECT_EQ(shownKind(), sceneEmpty);
}

TEST(World, ALostGatewayLeadsToAFreshLoadingScene) {
    const TestWorld test({{key::main_player_id, box(7)}, {key::reConnect, box(true)}});
    // Kept for comparison only: the loading scene must be another object than the scene before the
    // loss, not the same one shown again.
    const auto* before = test->getCurrentScene();
    test->didDisonnectToHost(ZVNetwork::_instance());
    engine::Director::frames(2);
    EXPECT_EQ(shownKind(), sceneLoading);
    EXPECT_NE(test->getCurrentScene(), before);
    EXPECT_FALSE(worldValue(key::main_player_id));
    EXPECT_FALSE(worldValue(key::reConnect));
}

TEST(World, KeepsValuesUntilTheyAreReplacedOrRemoved) {
    const TestWorld test;
    struct Asking : Object {
        // The destructor calls back into the world while another set is dropping this object. That
        // inner call has to get through, so the old value can't be let go in a state where set may
        // not be entered again.
        ~Asking() override { ZVWorld::_instance()->set(box(1), "died"); }
    };
    // The temporary reference ends with this statement; from then on the world alone keeps the
    // object alive.
    test->set(make<Asking>().get(), "value");
    EXPECT_FALSE(worldBool("died"));
    // Storing a value over itself must not release the last reference before the new one is taken,
    // or the object would die here.
    test->set(test->get("value"), "value");
    EXPECT_FALSE(worldBool("died"));
    test->set(nullptr, "value");
    EXPECT_TRUE(worldBool("died"));
    EXPECT_FALSE(test->get("value"));

    // A worker may still read while the main thread replaces.
    std::thread reader([&] {
        for (int i = 0; i < 1000; ++i) worldText("name");
    });
    for (int i = 0; i < 1000; ++i) test->set(box(std::to_string(i)), "name");
    reader.join();
}

TEST(World, TellsAFigureToWhoeverStillWatches) {
    // A watcher is told the present value at once, hence 5 and -5. The coins have no value yet, so
    // their watcher stays silent.
    TestWorld world({{key::player_ingot, box(5)}});
    std::vector<int> told;
    auto shop = make<Node>(), tip = make<Node>();
    watch(key::player_ingot, shop.get(), [&](int ingots) {
        told.push_back(ingots);
        // Frees the second watcher's node in the middle of the round for 7. The round has to
        // notice that and skip it, so 7 is told but -7 is not.
        if (worldNum(key::player_ingot) == 7) tip = nullptr;
    });
    watch(key::player_ingot, tip.get(), [&](int ingots) { told.push_back(-ingots); });
    watch(key::player_coins, shop.get(), [&](int coins) { told.push_back(coins); });
    for (const int ingots : {6, 7}) world->set(box(ingots), key::player_ingot);
    EXPECT_EQ(told, (std::vector{5, -5, 6, -6, 7}));
}

TEST(Prefetch, GoesThroughTownsAndThenDungeonsOneByOne) {
    struct Remote : MemoryFiles {
        std::vector<std::string> fetched;
        Remote(std::initializer_list<std::pair<const std::string, std::string>> files) : MemoryFiles(files) {}
        // Of the three entries in a list only the .png passes: the second is no dictionary with a
        // file, and the .mp3 needs no download.
        bool isFileNeedsDownload(const char* name) override { return std::string(name).ends_with(".png"); }
        std::string getRemoteFile(const char* name) override {
            fetched.push_back(name);
            return {};
        }
    };
    const TemporaryFolder defaults;
    Files::setWritablePath(defaults.path);
    Jni::standIn("ZVJniCommon", "getNetState", [](const auto&) { return 2; });
    const auto list = [](const std::string& file) {
        return "<plist><dict><key>a</key><dict><key>file</key><string>" + file +
               "</string></dict><key>b</key><string>x</string>"
               "<key>c</key><dict><key>file</key><string>packed.mp3</string></dict></dict></plist>";
    };

    const TestWorld test;
    Remote files{{"town_1.plist", list("street.png")}, {"mission_1.plist", list("cave.png")}};
    // A run handles one list and stores the number of the next. From town 0 it reads town_1 and
    // stores 2; a missing list still moves 2 on to 3. At town 100 the dungeons follow, from 0
    // through mission_1 to 2, and at 1000 nothing moves.
    const struct {
        int town, mission, nextTown, nextMission;
        std::vector<std::string> fetched;
    } cases[] = {{0, 0, 2, 0, {"street.png"}},
                 {2, 0, 3, 0, {}},  // not listed
                 {100, 0, 100, 2, {"cave.png"}},
                 {100, 1000, 100, 1000, {}}};
    for (const auto& one : cases) {
        files.fetched.clear();
        UserDefaults::setInt("last_town_id", one.town);
        UserDefaults::setInt("last_mission_id", one.mission);
        // Joined at once, so the stored numbers and the fetched names are read only after the run
        // has ended.
        std::thread([] { ZVWorld::backgroundFetchingThread(); }).join();
        EXPECT_EQ(UserDefaults::getInt("last_town_id"), one.nextTown);
        EXPECT_EQ(UserDefaults::getInt("last_mission_id"), one.nextMission);
        EXPECT_EQ(files.fetched, one.fetched) << one.town;
    }
    // The path is global and the folder belongs to this test, so it must not stay set for the
    // tests that follow.
    Files::setWritablePath("");
}

TEST(ServerClock, RunsAheadByWhatTheServerTold) {
    const TestWorld test;
    EXPECT_EQ(serverNow(), engine::Clock::seconds());
    // The difference is added to the local clock, so a negative one puts the server behind: -3600
    // means an hour earlier.
    test->set(box(-3600), key::delta_server_time);
    EXPECT_EQ(serverNow(), engine::Clock::seconds() - 3600);
}
