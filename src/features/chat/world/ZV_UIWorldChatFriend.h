// One who has spoken lately, with the town he is in. A touch offers flowers, friendship or three days of silence.
#pragma once

#include "features/chat/window/PlayerCard.h"

namespace Zelvan {

class ZV_UIWorldChatContent;

class ZV_UIWorldChatFriend : public PlayerCard {
public:
    explicit ZV_UIWorldChatFriend(ZV_UIWorldChatContent& channel);
    void setFriendID(int playerId, const std::string& nickname, int roleId, int townKey);

    void ZVOnTouch(Object* data, int tag) override;

private:
    void event_button();
    void flower_block();
    void friend_block();
    void shield_block();
    void tip_block();

    ZV_UIWorldChatContent& channel_;  // the parent
};

}  // namespace Zelvan
