// Speakers whose words in the world's channel the player doesn't want to read: each has an entry in the user defaults
// with the server's time at which he was shielded.
#pragma once

#include "core/Values.h"
#include "core/WorldKeys.h"

namespace Zelvan {

inline constexpr int shieldSeconds = 3 * 24 * 60 * 60;

inline std::string shieldEntry(int speakerId) {
    return "chat_shield_" + std::to_string(worldNum(key::main_player_id)) + "_" + std::to_string(speakerId);
}

}  // namespace Zelvan
