// The melee: while it lasts the server matches its players again and again. The panel lists the player's fights and
// replays them. It stands alone in the empty scene.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

struct MeleeFight;
class ZV_UIChaosPKContent;
class ZV_UIChaosPKNavBar;

class ZV_UIChaosPK : public ZVContentPlaneBase {
public:
    void replay(const MeleeFight& fight);  // it has begun when this returns, if its report could be had

    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void join();

    void async_handle_join_chaos_pk(Dictionary* reply);
    void async_handle_start_war(Dictionary* push);
    void async_handle_notify(Dictionary* push);
    void handle_get_player_war_report(Dictionary* reply) const;

    // Children.
    ZV_UIChaosPKNavBar* bar_ = nullptr;
    ZV_UIChaosPKContent* content_ = nullptr;

    int replayFame_ = 0, replayCoins_ = 0;  // a report doesn't tell what its fight brought
};

}  // namespace Zelvan
