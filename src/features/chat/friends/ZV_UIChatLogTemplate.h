// The letters between the player and one friend: name and time, and the words under them.
#pragma once

#include "features/chat/window/ChatLog.h"

namespace Zelvan {

class ZV_UIChatLogTemplate : public ChatLog {
public:
    ZV_UIChatLogTemplate();
    void receive_new_message(const std::string& nickname, const std::string& message, int timestamp, bool own);
};

}  // namespace Zelvan
