// The lantern window.
#pragma once

#include "core/Names.h"

namespace engine {
class Dictionary;
}

namespace Zelvan {

class ZV_UILanternFestival {
public:
    virtual ~ZV_UILanternFestival() = default;
    virtual void async_handle_award_notify(Dictionary* push) {}
};

}  // namespace Zelvan
