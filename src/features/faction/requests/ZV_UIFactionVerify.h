// Those who ask to join the player's faction, for its master and vice masters to accept or deny.
#pragma once

#include "features/faction/common/FactionPagedPanel.h"
#include "network/PendingQueue.h"

namespace Zelvan {

class ZV_UIFactionVerify : public FactionPagedPanel {
public:
    ZV_UIFactionVerify();

    // Nothing is sent for a request that waits for either answer.
    void accept(int requestId);
    void deny(int requestId);

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    bool isWaiting(int requestId);
    void remove_item(int requestId);
    void async_handle_request_list(Dictionary* reply);
    void async_handle_accept_request(Dictionary* reply);
    void async_handle_deny_request(Dictionary* reply);
    void async_handle_clean_faction_request(Dictionary* reply);

    PendingQueue<int> accepted_, denied_;  // the replies don't name their requests
};

}  // namespace Zelvan
