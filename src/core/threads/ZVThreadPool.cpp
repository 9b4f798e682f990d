#include "core/threads/ZVThreadPool.h"

#include "core/threads/ZVThreadPoolMgr.h"

namespace Zelvan {

ZVThreadPool::ZVThreadPool() {
    preparePool();
    ZVThreadPoolMgr::getInstance()->markThread(this);
}

ZVThreadPool::~ZVThreadPool() {
    ZVThreadPoolMgr::getInstance()->unMarkThread(this);
}

}  // namespace Zelvan
