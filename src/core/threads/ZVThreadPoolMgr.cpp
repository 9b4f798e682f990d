#include "core/threads/ZVThreadPoolMgr.h"

#include "core/threads/ZVThreadPool.h"
#include "engine/platform/Hooks.h"
#include "engine/platform/MainThread.h"

namespace Zelvan {

namespace {
thread_local ZVThreadPool* opened = nullptr;
}  // namespace

ZVThreadPoolMgr* ZVThreadPoolMgr::getInstance() {
    static ZVThreadPoolMgr manager;
    return &manager;
}

void ZVThreadPoolMgr::globalInitOnMainThread() {
    engine::hooks::threadPool = []() -> engine::AutoreleasePool* { return opened; };
}

bool ZVThreadPoolMgr::isMainThread() const {
    return engine::MainThread::isCurrent();
}

void ZVThreadPoolMgr::markThread(ZVThreadPool* pool) {
    if (!isMainThread() && !opened) opened = pool;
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
