// The world channel: what everybody says, beside the cards of the last five speakers.
#pragma once

#include "features/chat/window/ChatChannel.h"

#include <array>

namespace Zelvan {

class ZV_UIWorldChatFriend;
class ZV_UIWorldChatLogTemplate;

class ZV_UIWorldChatContent : public ChatChannel {
public:
    explicit ZV_UIWorldChatContent(ZV_UIChat& window);
    void setEnableTopPlayers(bool enabled) { cardsFollow_ = enabled; }  // off: the cards stay as they are

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void event_send();
    void async_handle_bro_to_players(Dictionary* push);
    void addLine(Object* line);
    void push_top_player(Object* line);

    ZV_UIWorldChatLogTemplate* log_ = nullptr;
    std::array<ZV_UIWorldChatFriend*, 5> cards_{};  // children; the last speaker's is the first, and the lowest
    bool cardsFollow_ = true;
};

}  // namespace Zelvan
