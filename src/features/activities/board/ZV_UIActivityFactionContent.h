// The board's tab for members of a faction: its five activities, and why one of them is closed to the player.
#pragma once

#include "features/activities/board/ZV_UIActivityBaseContent.h"

namespace Zelvan {

class ZV_UIActivityFactionContent : public ZV_UIActivityBaseContent {
public:
    ZV_UIActivityFactionContent();
    static ZV_UIActivityFactionContent* object();

    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void event_faction_war() const;
    void event_faction_evil() const;
    void event_faction_dinner() const;
    void async_handle_get_faction_level(Dictionary* reply);
    void async_handle_faction_god_info(Dictionary* reply);
    void async_handle_seal_satan_info(Dictionary* reply);
    void async_handle_is_can_join_activity(Dictionary* reply);
    void async_handle_call_eat(Dictionary* reply);
    void async_handle_call_eat_info(Dictionary* reply);
    void showFeast();

    const int warStatus_;
    bool updating_ = true;  // until the level is known
    int level_ = 0;
    bool joinedToday_ = false;  // the faction; he may take part from tomorrow on
    bool hasFeasted_ = false;
    int feastsLeft_ = 0, feastSeconds_ = 0;
};

}  // namespace Zelvan
