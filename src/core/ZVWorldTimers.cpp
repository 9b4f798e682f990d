// The world's long timers: memory, heartbeat, prefetching, the player's figures.
#include "core/Callbacks.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "core/threads/ZVThreadPool.h"
#include "engine/drawing/SpriteFrames.h"
#include "engine/drawing/Textures.h"
#include "engine/files/FileFallback.h"
#include "engine/files/Files.h"
#include "engine/files/PropertyList.h"
#include "engine/files/UserDefaults.h"
#include "engine/platform/Hooks.h"
#include "engine/platform/Log.h"
#include "network/ZVNetwork.h"
#include "network/ZVStNetwork.h"
#include "protocol/Requests.h"
#include "protocol/TownPlayers.h"

#include <algorithm>
#include <atomic>

namespace Zelvan {

namespace {
constexpr float heartbeatSeconds = 30, prefetchSeconds = 30;
constexpr int fastNetwork = 2;
constexpr char logTag[] = "Tide2Lumen debug info";

std::atomic<bool> memoryWarning = true;  // the first check always purges

std::vector<void (*)()>& caches() {
    static std::vector<void (*)()> all;
    return all;
}

// Brings what a scene's list names and no archive holds into the cache, until the network changes.
void prefetch(const std::string& list) {
    if (!hooks::files || !hooks::files->isFileExists(list.c_str())) return;
    const Ref<Dictionary> entries = Files::plist(list);
    if (!entries) return;
    auto cursor = entries->begin();
    while (Object* entry = cursor.next()) {
        const std::string file = textOf(entry, "file");
        if (ZVGateway::getNetworkStatus() != fastNetwork) return;
        if (!hooks::files->isFileNeedsDownload(file.c_str())) continue;
        log("background fetching %s", file.c_str());
        hooks::files->getRemoteFile(file.c_str());
    }
}

// Prefetches the next scene of a series and notes how far it came; false when the series is through.
bool prefetchNext(const char* progress, const char* series, int last) {
    const int id = std::max(1, UserDefaults::getInt(progress));
    if (id > last) return false;
    prefetch(series + std::to_string(id) + ".plist");
    UserDefaults::setInt(progress, id + 1);
    UserDefaults::flush();
    return true;
}
}  // namespace

void ZVWorld::noteMemoryWarning() {
    if (isGameStarted()) memoryWarning = true;
}

void ZVWorld::scheduleMemoryCheck(float) {
    if (!memoryWarning.exchange(false)) return;
    log("Mem warning received!");
    onReceivedMemoryWarning();
    PropertyList::purge();
    log("Mem clean finished");
}

void ZVWorld::registerCache(void (*empty)()) {
    caches().push_back(empty);
}

void ZVWorld::onReceivedMemoryWarning() {
    androidLog(logDebug, logTag, "Cache Purging...");
    for (const auto empty : caches()) empty();
    SpriteFrames::removeUnused();
    Textures::purge();
    ZVNetwork::_instance()->clearProtocolCache();
    Textures::report();
    androidLog(logDebug, logTag, "Cache Purged");
}

// A server time that stands still means that nobody answers any more.
void ZVWorld::PingPong(float sinceLast) {
    stopPingPong();
    const bool isClosed = sinceLast > 0 && !isLoginRefused && !ZVNetwork::_instance()->isConnected();
    // Who has no role yet may never be told the time.
    const bool isSilent = serverTime != 0 && static_cast<unsigned>(serverTime) == lastPingServerTime;
    if (isClosed || isSilent) return ZVNetwork::_instance()->reConnect();
    if (isInRealmTown() && !ZVStNetwork::_instance()->isConnected()) leaveRealm();  // nobody else notices
    lastPingServerTime = static_cast<unsigned>(serverTime);
    sendRequest("player", "server_time", {});
    schedule(&ZVWorld::PingPong, heartbeatSeconds);
}

void ZVWorld::stopPingPong() {
    unschedule(&ZVWorld::PingPong);
}

// Not for who is in no town yet: the answer would lead him into one. Asked once: a second answer would look like an
// order to the town where he was then.
void ZVWorld::update_player_info(float) {
    if (worldNum(key::town_id) != 0 && sendRequest("player", "get_player_info", {})) expectNoAnswer();
}

// One thread at a time: the next check is armed when it has finished.
void ZVWorld::backgroundFetching(float) {
    unschedule(&ZVWorld::backgroundFetching);
    if (ZVGateway::getNetworkStatus() != fastNetwork) return schedule(&ZVWorld::backgroundFetching, prefetchSeconds);
    if (prefetch_.joinable()) prefetch_.join();
    prefetch_ = std::thread(&ZVWorld::backgroundFetchingThread, nullptr);
}

void* ZVWorld::backgroundFetchingThread(void*) {
    const ZVThreadPool pool;
    if (prefetchNext("last_town_id", "town_", 99) || prefetchNext("last_mission_id", "mission_", 999))
        runOnMain(nullptr, [] { _instance()->schedule(&ZVWorld::backgroundFetching, prefetchSeconds); });
    return nullptr;
}

}  // namespace Zelvan
