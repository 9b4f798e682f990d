// The icons of news that came while the player was away.
#pragma once

#include "core/Names.h"

namespace engine {
class Array;
}

namespace Zelvan {

class ZVDelayNotification {
public:
    virtual ~ZVDelayNotification() = default;
    virtual void asyncProcessData(Array* news, int tag) {}
};

}  // namespace Zelvan
