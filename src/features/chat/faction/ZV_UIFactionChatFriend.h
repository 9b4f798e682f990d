// A member of the faction with his level. A touch offers flowers or friendship.
#pragma once

#include "features/chat/window/PlayerCard.h"

namespace Zelvan {

class ZV_UIFactionChatFriend : public PlayerCard {
public:
    ZV_UIFactionChatFriend();
    void setFriendID(int playerId, const std::string& nickname, int roleId, int level);

    void ZVOnTouch(Object* data, int tag) override;

private:
    void event_button();
};

}  // namespace Zelvan
