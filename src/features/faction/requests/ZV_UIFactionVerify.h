// Those who ask to join the player's faction, for its master and vice masters to accept or deny.
#pragma once

#include "features/faction/common/FactionPagedPanel.h"

namespace Zelvan {

class ZV_UIFactionVerify : public FactionPagedPanel {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void remove_item(int requestId);
};

}  // namespace Zelvan
