// The icons of news that came while the player was away.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace engine {
class Array;
}

namespace Zelvan {

class ZVDelayNotification : public ZVUIBase {
public:
    virtual void asyncProcessData(Array* news, int tag) {}
};

}  // namespace Zelvan
