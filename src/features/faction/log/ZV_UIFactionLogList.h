// Who has contributed to the player's faction, the newest first.
#pragma once

#include "features/faction/common/FactionPagedPanel.h"

namespace Zelvan {

class ZV_UIFactionLogList : public FactionPagedPanel {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void async_handle_faction_contribution_list(Dictionary* reply);
};

}  // namespace Zelvan
