// Knows the main thread and the pool that each other thread has opened.
#pragma once

namespace Zelvan {

class ZVThreadPool;

class ZVThreadPoolMgr {
public:
    static ZVThreadPoolMgr* getInstance();

    void globalInitOnMainThread();  // from now on autoreleased objects go to these pools
    bool isMainThread() const;

    // A thread keeps the first pool that it opens; the main thread has none here.
    void markThread(ZVThreadPool* pool);
    void unMarkThread(ZVThreadPool* pool);  // releases what it collected
    ZVThreadPool* getMarkThread() const;    // of the calling thread, or null
};

}  // namespace Zelvan
