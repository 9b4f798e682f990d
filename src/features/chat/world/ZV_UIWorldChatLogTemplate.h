// The world's log: "name：words", and the game's news.
#pragma once

#include "features/chat/window/ChatLog.h"

namespace Zelvan {

class ZV_UIWorldChatLogTemplate : public ChatLog {
public:
    ZV_UIWorldChatLogTemplate();
    void add_new_message(Object* line);
};

}  // namespace Zelvan
