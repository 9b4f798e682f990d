// A player has taken up another job in the library: his main role has another row in the table of roles.
#pragma once

#include "core/Names.h"

namespace engine {
class Dictionary;
}

namespace Zelvan {

// The library window, as those see it who tell it of the change.
struct LibraryPanel {
    virtual void set_skill_all() = 0;
    virtual void refresh_skill_cur() = 0;
    virtual void set_main_role(int roleId) = 0;

protected:
    ~LibraryPanel() = default;
};

// Changes the figure of "player_id" to "new_role_id"; for the own player also the world's values and the library.
void handle_notify_player_change_library_job(Dictionary* push);

}  // namespace Zelvan
