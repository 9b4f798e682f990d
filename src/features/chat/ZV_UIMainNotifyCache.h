// The lines of chat and news that the main screen shows.
#pragma once

#include "core/Provided.h"

namespace engine {
class Array;
}

namespace Zelvan {

class ZV_UIMainNotifyCache : public Provided<ZV_UIMainNotifyCache> {
public:
    virtual Array* getCacheMessageWorld() const { return nullptr; }
    virtual Array* getCacheMessageFaction() const { return nullptr; }

    virtual void async_handle_bro_to_players(Dictionary* push) {}
    virtual void handle_player_get_affiche_list(Dictionary* reply) {}
    virtual void handle_notify_complete_reel_production(Dictionary* push) {}
    virtual void handle_notify_notify_get_good_fate(Dictionary* push) {}
    virtual void handle_notify_roll_cake(Dictionary* push) {}
};

}  // namespace Zelvan
