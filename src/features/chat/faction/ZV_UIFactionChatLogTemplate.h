// The faction's log: a name, and the words under it.
#pragma once

#include "features/chat/window/ChatLog.h"

namespace Zelvan {

class ZV_UIFactionChatLogTemplate : public ChatLog {
public:
    ZV_UIFactionChatLogTemplate();
    void add_new_message(int playerId, const std::string& nickname, const std::string& message);
};

}  // namespace Zelvan
