#include "core/threads/ZVThreadPoolMgr.h"

#include "core/threads/ZVThreadPool.h"
#include "engine/platform/Hooks.h"

#include <mutex>

namespace Zelvan {

namespace {
thread_local bool mainThread = false;
thread_local ZVThreadPool* opened = nullptr;
std::once_flag initialised;
}  // namespace

ZVThreadPoolMgr* ZVThreadPoolMgr::getInstance() {
    static ZVThreadPoolMgr manager;
    return &manager;
}

void ZVThreadPoolMgr::globalInitOnMainThread() {
    std::call_once(initialised, [] {
        mainThread = true;
        engine::hooks::threadPool = []() -> engine::AutoreleasePool* { return opened; };
    });
}

bool ZVThreadPoolMgr::isMainThread() const {
    return mainThread;
}

void ZVThreadPoolMgr::markThread(ZVThreadPool* pool) {
    if (!mainThread && !opened) opened = pool;
}

void ZVThreadPoolMgr::unMarkThread(ZVThreadPool* pool) {
    if (!pool || opened != pool) return;
    pool->clear();
    opened = nullptr;
}

ZVThreadPool* ZVThreadPoolMgr::getMarkThread() const {
    return opened;
}

}  // namespace Zelvan
