// Who keeps the lines of chat and news, as the replies see it. The chat provides the real one.
#pragma once

#include "core/Provided.h"

namespace Zelvan {

class ChatCache : public Provided<ChatCache> {
public:
    virtual void async_handle_bro_to_players(Dictionary* push) = 0;
    virtual void handle_player_get_affiche_list(Dictionary* reply) = 0;
    virtual void handle_notify_complete_reel_production(Dictionary* push) = 0;
    virtual void handle_notify_notify_get_good_fate(Dictionary* push) = 0;
    virtual void handle_notify_roll_cake(Dictionary* push) = 0;

protected:
    ~ChatCache() = default;
};

}  // namespace Zelvan
