// The process-wide world: what the session knows, which scene is shown, the worker thread and the long timers. It is
// drawn as the director's notification node, so its timers survive every scene change.
#pragma once

#include "core/Names.h"
#include "core/ZVSceneType.h"
#include "engine/nodes/Layer.h"
#include "network/ZVNetworkDelegateMethods.h"

#include <memory>
#include <mutex>
#include <thread>

namespace engine {
class Dictionary;
}

namespace Zelvan {

class ZVSceneBase;
class ZVTaskThread;

class ZVWorld : public Layer, public ZVNetworkDelegateMethods, public ZVStNetworkDelegateMethods {
public:
    static ZVWorld* _instance();
    static bool isGameStarted();
    ZVWorld();
    ~ZVWorld() override;

    // The session's store. A null object removes the key. Off the main thread `get` answers an autoreleased object.
    void set(Object* object, const char* key);
    Object* get(const char* key) const;
    void del(const char* key);

    // Scenes. Towns and dungeons are entered through a loading scene that prepares their files.
    void changeScene(ZVSceneType kind);
    void changeScene(ZVSceneType kind, bool showLoading);
    void enterTown(int townId);
    void sceneDidFinishedPrepare(Object* kind);  // from the loading scene, a boxed ZVSceneType
    void sceneDidFinishedPrepareWithSceneType(ZVSceneType kind);
    ZVSceneBase* getSceneByKind(int kind) const;  // 0: the current one
    ZVSceneBase* getCurrentScene() const;         // the one made last
    void removeAllResourceCaches();
    void doPractice(Object* = nullptr);

    // How a new scene of a kind is made, told at the start; the others are empty.
    using SceneMaker = ZVSceneBase* (*)();
    static void registerScene(ZVSceneType kind, SceneMaker make);
    static SceneMaker sceneMaker(ZVSceneType kind);
    // What can be loaded again, emptied when memory runs low.
    static void registerCache(void (*empty)());

    ZVTaskThread* getRoleSpriteWorker() const { return worker_.get(); }
    ZVTaskThread* getErrandRunner() const { return errands_.get(); }  // by runErrand

    void updateBlockedJobs(int delta, int index = 0);
    void removeAllBlockedJobs();

    // The long timers.
    void scheduleMemoryCheck(float dt);
    void backgroundFetching(float dt);
    void update_player_info(float dt);
    void PingPong(float dt);
    void stopPingPong();
    void onReceivedMemoryWarning();
    static void* backgroundFetchingThread(void* = nullptr);

    // For the Java side, from any thread.
    static void noteMemoryWarning();  // the next check purges
    static bool isInGameLoading();
    static bool couldStartPractice();

    void didConnectToHost(ZVNetwork* network) override;
    void didDisonnectToHost(ZVNetwork* network) override;
    void didConnectToStHost(ZVStNetwork* network) override;
    void didDisonnectToStHost(ZVStNetwork* network) override;

    int serverTime = 0;               // 0 until the first reply
    unsigned lastPingServerTime = 0;  // as the heartbeat saw it last; 0 once it has had an answer
    bool isLoginRefused = false;      // by the gateway; trying again would not help

    void visit() override;

    // Unused.
    virtual std::mutex& getasyncLoadQueue() const { return loadLock_; }             // of the worker's queue
    virtual std::mutex& getasyncBackgoundQueue() const { return backgroundLock_; }  // of the errands
    virtual std::mutex& getasyncSceneResourceQueue() const { return sceneResourceLock_; }

private:
    ZVSceneBase* makeScene(ZVSceneType kind);

    mutable std::mutex loadLock_, backgroundLock_, sceneResourceLock_, storeLock_;
    std::unique_ptr<ZVTaskThread> worker_, errands_;
    std::thread prefetch_;
    Weak<ZVSceneBase> currentScene_;
    Ref<Dictionary> store_;
    int blockedJobs_[4] = {};
};

inline ZVWorld* world() {
    return ZVWorld::_instance();
}

}  // namespace Zelvan
