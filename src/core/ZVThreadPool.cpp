/*
 * Prepares the pool before marking it with the manager, and unmarks it at destruction.
 */
#include "core/ZVThreadPool.h"

#include "core/ZVThreadPoolMgr.h"

namespace Zelvan {

ZVThreadPool::ZVThreadPool() {
    preparePool();
    ZVThreadPoolMgr::getInstance()->markThread(this);
}

ZVThreadPool::~ZVThreadPool() {
    ZVThreadPoolMgr::getInstance()->unMarkThread(this);
}

}  // namespace Zelvan
