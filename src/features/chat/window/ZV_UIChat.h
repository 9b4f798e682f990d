// The chat window: a tab for the world, one for friends and one for the faction. A channel is built when it is first
// chosen, and gets all replies from then on.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "game/chat/GreetingPanel.h"

#include <array>

namespace Zelvan {

class ChatChannel;
class ZV_UIChatNavBar;
class ZV_UIFactionChatContent;
class ZV_UIFriendChatContent;
class ZV_UIWorldChatContent;

class ZV_UIChat : public ZVContentPlaneBase, public GreetingPanel, public AsksServer {
public:
    ZV_UIChat();

    void switch_to_world_channel();
    void switch_to_friend_channel();
    void switch_to_faction_channel();
    ZV_UIFriendChatContent* getContentFriend() const { return friends_; }  // null until it was shown

    static void shield_player(const std::string& nickname, int playerId);

    void loadUIFace() override;
    void askServer() override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;
    IntervalAction* disappearAnimate(UIAnimateTag_ tag) override;
    void showFriends() override;
    void envelopeTaken() override;

private:
    template <class Channel>
    void showChannel(Channel*& channel);
    std::array<ChatChannel*, 3> channels() const;
    void show_which_channel();

    // Children.
    ZV_UIChatNavBar* const navBar_;
    ZV_UIWorldChatContent* world_ = nullptr;
    ZV_UIFriendChatContent* friends_ = nullptr;
    ZV_UIFactionChatContent* faction_ = nullptr;

    bool firstChannelChosen_ = false, friendsWanted_ = false;
};

}  // namespace Zelvan
