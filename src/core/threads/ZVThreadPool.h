// The autorelease pool of a thread that is not the main one: a local at the very top of its function.
#pragma once

#include "engine/objects/AutoreleasePool.h"
#include "engine/objects/ThreadHelper.h"

namespace Zelvan {

class ZVThreadPool : public engine::AutoreleasePool, public engine::ThreadHelper {
public:
    ZVThreadPool();
    ~ZVThreadPool() override;
};

}  // namespace Zelvan
