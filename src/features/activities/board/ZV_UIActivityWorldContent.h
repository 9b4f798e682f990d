// The board's first tab: a row for every activity of the world that is open to the player.
#pragma once

#include "features/activities/board/Schedules.h"
#include "features/activities/board/ZV_UIActivityBaseContent.h"

#include <map>

namespace Zelvan {

class ZV_UIActivityWorldContent : public ZV_UIActivityBaseContent {
public:
    static ZV_UIActivityWorldContent* object();

    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void event_chaos_pk() const;
    void event_world_boss(int row, int town) const;
    void async_handle_supersport_info(Dictionary* reply);
    void async_handle_roll_cake_get_count(Dictionary* reply);
    void async_handle_get_chaos_pk_open_time(Dictionary* reply);
    void async_handle_get_world_boss_list(Dictionary* reply);
    void set_chaos_pk_time();

    MeleeSlots meleeSlots_;
    std::map<int, int> bossStatus_;  // by row
};

}  // namespace Zelvan
