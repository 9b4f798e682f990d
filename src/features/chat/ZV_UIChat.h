// The chat window.
#pragma once

namespace Zelvan {

class ZV_UIFriendChatContent;

class ZV_UIChat {
public:
    virtual ~ZV_UIChat() = default;
    virtual ZV_UIFriendChatContent* getContentFriend() const { return nullptr; }
};

}  // namespace Zelvan
