// A friend, a contact or someone on the black list: online or not, with a bubble when he has written.
#pragma once

#include "features/chat/friends/FriendList.h"
#include "features/chat/window/PlayerCard.h"

namespace Zelvan {

class ZV_UIChatFriend : public PlayerCard {
public:
    ZV_UIChatFriend();

    void setFriendID(const FriendEntry& entry);
    const FriendEntry& entry() const { return entry_; }
    void showHalo(bool shown) { halo_->setVisible(shown); }
    void showBubble(bool shown) { bubble_->setVisible(shown); }
    void showForbid(bool shown) { forbidden_->setVisible(shown); }

private:
    ZVUIBase *halo_, *bubble_, *forbidden_;  // the first a child, the others on the background
    FriendEntry entry_;
};

}  // namespace Zelvan
