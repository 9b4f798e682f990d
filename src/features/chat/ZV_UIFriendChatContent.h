// The friends' page of the chat window.
#pragma once

namespace Zelvan {

class ZV_UIFriendChatContent {
public:
    virtual ~ZV_UIFriendChatContent() = default;
    virtual void setEnableNewYear(bool enabled) {}  // greetings bring red envelopes
};

}  // namespace Zelvan
