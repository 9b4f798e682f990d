/*
 * Holds the store of values by key and leads the game from scene to scene. The constructor sets up
 * the libraries, starts two worker threads and opens the loading scene. changeScene() shows the
 * next scene at once or, when the loading scene has files to prepare, leaves that to
 * sceneDidFinishedPrepare(). The main thread writes the store and other threads read it under
 * storeLock_. A lost game connection clears the login's keys and leads back to the loading scene.
 */
#include "core/ZVWorld.h"

#include "core/FunctionIds.h"
#include "core/Values.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "core/ZVSceneBase.h"
#include "core/threads/ZVHandlerObjectMgr.h"
#include "core/threads/ZVTaskThread.h"
#include "core/threads/ZVThreadPoolMgr.h"
#include "engine/drawing/SpriteFrames.h"
#include "engine/drawing/Textures.h"
#include "engine/nodes/Director.h"
#include "engine/nodes/FadeTransition.h"
#include "engine/platform/Hooks.h"
#include "engine/platform/Log.h"
#include "network/ZVStNetwork.h"
#include "protocol/Requests.h"

#include <curl/curl.h>
#include <openssl/crypto.h>

#include <algorithm>
#include <atomic>

namespace Zelvan {

namespace {
constexpr int workerPause = 1000;  // microseconds
constexpr float memoryCheckSeconds = 10, firstPrefetchSeconds = 300, playerInfoSeconds = 900;
constexpr float fadeSeconds = 1.2f;

ZVWorld* instance = nullptr;
std::atomic<bool> started = false, loading = false, practice = false;
// Indexed by kind, so sceneEmpty must remain the highest one. A kind without a maker gets a plain
// ZVSceneBase.
ZVWorld::SceneMaker makers[sceneEmpty + 1] = {};

void gameGlobalInit() {
    // exchange() sets the flag and gives its former value in one step, so the set-up runs only
    // once.
    if (started.exchange(true)) return;
    OPENSSL_init_crypto(OPENSSL_INIT_NO_ATEXIT, nullptr);  // a request may be on its way when the process ends
    curl_global_init(CURL_GLOBAL_DEFAULT);
    ZVThreadPoolMgr::getInstance()->globalInitOnMainThread();
    hooks::sceneHasKind = [](Scene* scene, int kind) {
        const auto* ours = dynamic_cast<ZVSceneBase*>(scene);
        return ours && ours->getSceneType() == kind;
    };
}

// What the files of a scene are listed in; "" when it needs none.
std::string resourceListOf(ZVSceneType kind) {
    const bool dungeon = kind == sceneInstanceDungeon;
    const bool town = kind == sceneCity || (kind >= sceneWorldBoss && kind <= sceneFairyLandBoss);
    const int id = dungeon ? worldNum(key::mission_id) : town ? worldNum(key::town_id) : 0;
    // Town 12 gives "town_12.plist", dungeon 12 "mission_12.plist".
    return id == 0 ? "" : (dungeon ? "mission_" : "town_") + std::to_string(id) + ".plist";
}
}  // namespace

ZVWorld* ZVWorld::_instance() {
    if (!instance) new ZVWorld;  // tells its name itself, early
    return instance;
}

bool ZVWorld::isGameStarted() {
    return started;
}

ZVWorld::ZVWorld() : store_(make<Dictionary>()) {
    // Set first, so that a call of _instance() from further down the constructor finds this world
    // and does not begin another.
    instance = this;
    // Both belong to this thread and must stand before another one can ask for them.
    gameGlobalInit();
    ZVHandlerObjectMgr::Instance();
    worker_ = std::make_unique<ZVTaskThread>(loadLock_, workerPause);
    errands_ = std::make_unique<ZVTaskThread>(backgroundLock_, workerPause);
    for (ZVTaskThread* thread : {worker_.get(), errands_.get()}) thread->start();

    schedule(&ZVWorld::scheduleMemoryCheck, memoryCheckSeconds);
    Director::setNotificationNode(this);
    onEnter();
    changeScene(sceneLoading);
    schedule(&ZVWorld::backgroundFetching, firstPrefetchSeconds);
    schedule(&ZVWorld::update_player_info, playerInfoSeconds);
}

ZVWorld::~ZVWorld() {
    worker_.reset();
    errands_.reset();
    // A std::thread destroyed while still joinable would end the process.
    if (prefetch_.joinable()) prefetch_.join();
    if (instance == this) instance = nullptr;
}

void ZVWorld::visit() {
    const ZVSceneBase* scene = getCurrentScene();
    const int kind = scene ? scene->getSceneType() : sceneEmpty;
    // Worked out here and kept in atomics, so that the two questions below need neither the scene
    // nor the store.
    loading = kind == sceneLoading;
    practice = (kind == sceneCity || kind == sceneInstanceDungeon) && isFunctionOpen(function::practice);
    askForWhatIsMissing();
    Layer::visit();
}

bool ZVWorld::isInGameLoading() {
    return loading;
}

bool ZVWorld::couldStartPractice() {
    return practice;
}

// Only the main thread writes, so only the others' reading and its writing need the lock.
void ZVWorld::set(Object* object, const char* key) {
    if (!key) return;
    const Ref<Object> replaced(store_->get(key));  // its end may ask the world again
    {
        const std::lock_guard guard(storeLock_);
        // A removal ends here: watchers are not told of it.
        if (!object) return store_->remove(key);
        store_->set(object, key);
    }
    // Outside the lock, so that a watcher may itself call set().
    tellWatchers(key, object);
}

Object* ZVWorld::get(const char* key) const {
    if (!key) return nullptr;
    if (ZVThreadPoolMgr::getInstance()->isMainThread()) return store_->get(key);
    const std::lock_guard guard(storeLock_);
    Object* object = store_->get(key);
    // Retained while the lock is held, since the main thread may replace the object right
    // afterwards. autoreleased() gives the reference back later.
    if (object) object->retain();
    return autoreleased(object);
}

void ZVWorld::del(const char* key) {
    set(nullptr, key);
}

void ZVWorld::changeScene(ZVSceneType kind) {
    const ZVSceneBase* scene = getCurrentScene();
    changeScene(kind, scene && scene->getSceneType() != sceneLoading);
}

void ZVWorld::changeScene(ZVSceneType kind, bool showLoading) {
    removeAllBlockedJobs();
    if (Director::getRunningScene()) {
        if (showLoading) Director::replace(makeScene(sceneLoading));
        // Asked for only now: makeScene() may just have made the loading scene the current one.
        ZVSceneBase* scene = getCurrentScene();
        const std::string list = resourceListOf(kind);
        const bool canWait = scene && scene->getSceneType() == sceneLoading && !list.empty();
        if (canWait && scene->prepareResource(list, kind)) return;
    }
    sceneDidFinishedPrepareWithSceneType(kind);
}

void ZVWorld::enterTown(int townId) {
    // The id must be stored before changeScene(), because resourceListOf() reads it to name the
    // list.
    if (townId == 0) return;
    set(box(townId), key::town_id);
    switch (townId) {
        case worldBossTown:
        case secondWorldBossTown: return changeScene(sceneWorldBoss);
        case realmTown: return changeScene(sceneFairyLand);
        case realmBossTown: return changeScene(sceneFairyLandBoss);
        case factionTown: return changeScene(sceneCity);
        // The special towns have returned above, so they leave the last city as it was, even the
        // faction's, which is a sceneCity too.
        default: set(box(townId), key::last_city_town_id); return changeScene(sceneCity);
    }
}

void ZVWorld::sceneDidFinishedPrepare(Object* kind) {
    if (kind) sceneDidFinishedPrepareWithSceneType(static_cast<ZVSceneType>(numOf(kind)));
    onReceivedMemoryWarning();
}

void ZVWorld::sceneDidFinishedPrepareWithSceneType(ZVSceneType kind) {
    // Before makeScene(), so that what the new scene loads while being made stays in the caches.
    removeAllResourceCaches();
    // Also guards makers, which makeScene() indexes without a check.
    if (kind < sceneLoading || kind > sceneEmpty) return log("Not implementation SceneType: %d", kind);
    ZVSceneBase* scene = makeScene(kind);
    // A fade needs a scene to come from; the first one is simply run.
    if (Director::getRunningScene())
        Director::replace(FadeTransition::create(fadeSeconds, scene));
    else
        Director::run(scene);
}

ZVSceneBase* ZVWorld::makeScene(ZVSceneType kind) {
    ZVSceneBase* scene = autoreleased(makers[kind] ? makers[kind]() : new ZVSceneBase);
    scene->setSceneType(kind);
    // Current from its making, before the Director has it, so during a fade getCurrentScene()
    // gives the coming scene. The reference is weak and does not keep it alive.
    currentScene_ = scene;
    return scene;
}

ZVSceneBase* ZVWorld::getCurrentScene() const {
    return currentScene_.lock().get();
}

ZVSceneBase* ZVWorld::getSceneByKind(int kind) const {
    ZVSceneBase* current = getCurrentScene();
    // sceneNone asks for the current scene, whatever its kind, and may give null.
    if (kind == sceneNone || (current && current->getSceneType() == kind)) return current;
    return static_cast<ZVSceneBase*>(Director::findScene(kind));
}

void ZVWorld::removeAllResourceCaches() {
    SpriteFrames::purge();
    Textures::purge();
}

void ZVWorld::registerScene(ZVSceneType kind, SceneMaker make) {
    makers[kind] = make;
}

ZVWorld::SceneMaker ZVWorld::sceneMaker(ZVSceneType kind) {
    return makers[kind];
}

void ZVWorld::doPractice(Object*) {
    ZVSceneBase* scene = getCurrentScene();
    // Nothing is sent unless the scene has really begun the practice.
    if (!scene || !scene->startPractice()) return;
    sendRequest("player", "start_practice", {});
    sendRequest("player", "get_practice_data", {});
}

void ZVWorld::updateBlockedJobs(int delta, int index) {
    if (index < 0 || index >= static_cast<int>(std::size(blockedJobs_))) return;
    // Never below zero: 2 with a delta of -5 gives 0.
    blockedJobs_[index] = std::max(0, blockedJobs_[index] + delta);
    log("updateBlockedJobs %d", blockedJobs_[index]);
}

void ZVWorld::removeAllBlockedJobs() {
    std::fill(std::begin(blockedJobs_), std::end(blockedJobs_), 0);
    updateBlockedJobs(0);
}

void ZVWorld::didConnectToHost(ZVNetwork*) {
    serverTime = 0;
    lastPingServerTime = 0;
}

void ZVWorld::didDisonnectToHost(ZVNetwork*) {
    log("<<< ZVWorld::didDisconnectToHost");
    del(key::main_player_id);
    del(key::login_st_world);  // the realm's pass was this login's
    stopPingPong();
    // Without showLoading, as the target is the loading scene itself and would otherwise be made
    // twice.
    changeScene(sceneLoading, false);
    ZVStNetwork::_instance()->reConnect();
    del(key::reConnect);  // last: the realm's reconnect sets it too, and the next session would end at its first cut
}

void ZVWorld::didConnectToStHost(ZVStNetwork*) {}

void ZVWorld::didDisonnectToStHost(ZVStNetwork*) {
    log("<<< ZVWorld::didDisonnectToStHost");
    // Only the realm's keys go; main_player_id stays, so the player remains logged in to the game
    // server.
    del(key::st_reConnect);
    del(key::st_main_player_id);
    del(key::login_st_world);
}

}  // namespace Zelvan
