// The faction's god: members burn incense for him, which brings them blessings and fame, and him experience.
#pragma once

#include "game/IncenseWindow.h"

namespace Zelvan {

class ZV_UIFactionGod : public IncenseWindow {
public:
    ZV_UIFactionGod();

    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void event_burn(int incense) override;
    void event_refused(int incense) override;

    void async_handle_faction_god_info(Dictionary* reply);
    void async_handle_incense(Dictionary* reply);
};

}  // namespace Zelvan
