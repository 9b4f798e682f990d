// The festival's lantern as the news of its awards see it: the player's own must wait until it has stopped turning.
#pragma once

#include "core/Names.h"

namespace engine {
class Dictionary;
}

namespace Zelvan {

struct LanternPanel {
    virtual void async_handle_award_notify(Dictionary* push) = 0;

protected:
    ~LanternPanel() = default;
};

}  // namespace Zelvan
