// Who the player is: the realm knows him by another id than his own server does.
#pragma once

#include "core/Values.h"
#include "core/WorldKeys.h"

namespace Zelvan {

inline bool inRealm() {
    return worldNum(key::st_main_player_id) != 0;
}

inline int ownPlayerId() {
    return worldNum(inRealm() ? key::st_main_player_id : key::main_player_id);
}

}  // namespace Zelvan
