// The friend channel: the list of friends, contacts and the black list, and the letters with the one selected.
#pragma once

#include "features/chat/friends/FriendList.h"
#include "features/chat/window/ChatChannel.h"

#include <utility>

namespace Zelvan {

class ZV_UIChatFriend;
class ZV_UIChatLogTemplate;
class ZV_UIChatPage;

class ZV_UIFriendChatContent : public ChatChannel {
public:
    explicit ZV_UIFriendChatContent(ZV_UIChat& window);

    void resumeTyping();
    void askForLetters();
    void comeBack();  // the player has turned to this channel
    void setEnableNewYear(bool enabled) { greetingsPay_ = enabled; }

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    // The list.
    void askForBooks();
    void askForBook(FriendGroup group);
    void async_handle_get_friend_list(Dictionary* reply);
    void async_handle_stranger();
    void async_handle_add_friend(Dictionary* reply);
    void async_handle_delete_friend(Dictionary* reply);
    void async_handle_notify_online_state(Dictionary* push);
    ZV_UIChatPage* pageAt(int number) const;
    void fillPage(int number);
    void showChangedList();
    void refresh_current_page();
    void show_placeholder(bool isEmpty);
    void event_add();
    void event_operate();
    void event_flower();

    // The letters.
    void select(const FriendEntry& entry);
    void event_send();
    void check_new_year(const std::string& text);
    void check_none_friend(int playerId, const std::string& nickname);
    void addLetter(Dictionary* letter, bool own);
    void reportRead();
    void async_handle_get_friendinfo_chatrecord_list(Dictionary* reply);
    void async_handle_send_message_to_friend(Dictionary* reply);
    void async_handle_receive_message_from_friend(Dictionary* push);
    void async_handle_get_group(Dictionary* reply);
    void async_handle_is_red_envelope_on(Dictionary* reply);

    ZV_UIChatLogTemplate* log_ = nullptr;
    // Children.
    ZVFlipPlane* pages_ = nullptr;
    ZV_UIChatFriend* selectedCell_ = nullptr;
    ZVButton *flowerButton_ = nullptr, *deleteButton_ = nullptr;
    Label* emptyLabel_ = nullptr;
    ZVUIBase* letterBox_ = nullptr;

    FriendList list_;
    FriendEntry selected_;  // id 0: nobody
    bool isListBuilt_ = false, greetingsPay_ = false;
    bool hasUnseenLetter_ = false;  // it came while another channel was on show
    std::vector<int> strangers_;    // shown when their book has come
};

}  // namespace Zelvan
