// The realm's activities as cards side by side: the ways to its boss and to the escort.
#pragma once

#include "UI/panels/ZVWindows.h"
#include "features/cross_server_realm/realm/ZV_UIStActivityCell.h"

#include <array>

namespace Zelvan {

class ZV_UIStActivity : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    static void event_fight_list();

    void async_handle_boss_status(Dictionary* reply);
    void async_handle_escorts_left(Dictionary* reply);

    std::array<ZV_UIStActivityCell*, ZV_UIStActivityCell::kinds> cards_{};  // children, by kind
};

}  // namespace Zelvan
