#include "features/chat/friends/ZV_UIFriendChatContent.h"

#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/ZVTextField.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/actions/CallAction.h"
#include "engine/text/Label.h"
#include "features/chat/ChatPanels.h"
#include "features/chat/flowers/OpenFlowers.h"
#include "features/chat/friends/ZV_UIChatFriend.h"
#include "features/chat/friends/ZV_UIChatLogTemplate.h"
#include "features/chat/friends/ZV_UIChatPage.h"
#include "game/chat/FriendResults.h"
#include "protocol/Module_Friend.h"
#include "protocol/Module_Red_envelopes.h"
#include "protocol/Requests.h"

#include <algorithm>

namespace Zelvan {

namespace {
enum { deleteTouched = 10, addTouched = 11, sendTouched = 12, flowerTouched = 13 };
enum { deleted = 7, sent = 9, online = 15, cameOnline = 17, stranger = 19 };  // the server's words
constexpr unsigned char envelopeForGreeting = 2;
constexpr int inputBytes = 60;
constexpr int perPage = ZV_UIChatPage::cellCount;
constexpr Color3 emptyInk(150, 150, 150);
constexpr Point letterBoxAt(468, 60);
constexpr Size letterBoxSize(436, 52);

Module_Friend* server() {
    return Module_Friend::_instance();
}

FriendList::Entries bookIn(Dictionary* reply) {
    FriendList::Entries book;
    for (const auto& [index, entry] : entriesOf(dictOf(reply, "friendinfo_list")))
        book.push_back({numOf(entry, "friend_id"), textOf(entry, "nickname"), numOf(entry, "role_id"),
                        numOf(entry, "is_online") == online, numOf(entry, "message_count")});
    return book;
}
}  // namespace

ZV_UIFriendChatContent::ZV_UIFriendChatContent(ZV_UIChat& window) : ChatChannel(window) {
    config();
}

void ZV_UIFriendChatContent::config() {
    ChatChannel::config();
    setConstants({{"display_h", 290}, {"input_y", 48}, {"flip_y", 123}, {"flip_h", 403}});
    setConstants({{"current_x", 246}, {"current_y", 430}, {"placeholder_x", 579}, {"placeholder_y", 480}});
    setConstants({{"flower_x", 144}, {"operate_x", 24}, {"operate_y", 441}, {"add_x", 132.5f}, {"add_y", 72}});
}

void ZV_UIFriendChatContent::loadUIFace() {
    setBackground("ui_chat_bg", "面板_聊天_背景.png");
    const float width = getContentSize().width, buttonsY = getFloatConfig("operate_y");
    pages_ = addCardPages(weakCall(this, &ZV_UIFriendChatContent::refresh_current_page));
    pages_->bindPeekEvent([this](int page) { fillPage(page); });
    placeAt(smallButton("添加", this, addTouched), center, "add", this);
    selectedCell_ = placeAt(autoreleased(new ZV_UIChatFriend), bottomLeft, "current", this);
    selectedCell_->setEnableTouch(false);
    flowerButton_ = place(smallButton("鲜花", this, flowerTouched), bottomRight, width - getFloatConfig("flower_x"),
                          buttonsY, this);
    deleteButton_ = place(smallButton("删除", this, deleteTouched), bottomRight, width - getFloatConfig("operate_x"),
                          buttonsY, this);
    emptyLabel_ = placeAt(label("您还没有添加好友", 21, emptyInk), center, "placeholder", this);
    log_ = addLog<ZV_UIChatLogTemplate>(panel::chatLogTemplate);
    addSendButton(sendTouched);
    letterBox_ = place(picture("ui_syssetting_common", "输入框.png"), center, letterBoxAt.x, letterBoxAt.y, this);
    fitNode(letterBox_, letterBoxSize.width, letterBoxSize.height);
    addInput(inputBytes);
    input_->setMsg("对方在你的黑名单中，请先加对方为好友");

    // Until the books have come it is not known whether there is anybody.
    show_placeholder(true);
    emptyLabel_->setVisible(false);
    for (Node* part : std::initializer_list<Node*>{letterBox_, input_}) part->setVisible(true);

    askForLetters();
}

void ZV_UIFriendChatContent::askForLetters() {
    askForBooks();
    Module_Red_envelopes::_instance()->sendIs_red_envelope_on();
    if (selected_.id != 0) server()->sendGet_friendinfo_chatrecord_list(box(selected_.id));
}

void ZV_UIFriendChatContent::show_placeholder(bool isEmpty) {
    emptyLabel_->setVisible(isEmpty);
    for (Node* part : std::initializer_list<Node*>{selectedCell_, flowerButton_, deleteButton_, sendButton_, logView_,
                                                   letterBox_, input_})
        part->setVisible(!isEmpty);
}

ZV_UIChatPage* ZV_UIFriendChatContent::pageAt(int number) const {
    return static_cast<ZV_UIChatPage*>(pages_->getTemplateByFlipNumber(number));
}

void ZV_UIFriendChatContent::fillPage(int number) {
    const std::span<const FriendEntry> shown = list_.shown();
    if (ZV_UIChatPage* page = pageAt(number))
        page->showFriends(shown.subspan(std::min(std::size_t(number) * perPage, shown.size())),
                          [this](const FriendEntry& entry) { select(entry); });
}

// The player goes on writing to the same one, wherever he stands now.
void ZV_UIFriendChatContent::showChangedList() {
    const FriendList::Entries& shown = list_.shown();
    const int count = int(shown.size()), needed = (count + perPage - 1) / perPage;
    pages_->setContentTemplate(panel::chatPage, needed - pages_->getTotalFlipNum());
    // An emptied page selects nobody, and would leave the letters with him on show.
    int number = std::min(pages_->getCurFlipNum(), std::max(needed - 1, 0));
    const auto selected = std::ranges::find(shown, selected_.id, &FriendEntry::id);
    if (selected != shown.end()) {
        number = int(selected - shown.begin()) / perPage;
        if (ZV_UIChatPage* page = pageAt(number)) page->remember(selected_.id);
    } else if (std::exchange(selected_, {}).id != 0) {  // if he writes again, he is a stranger
        for (ZVButton* button : {deleteButton_, sendButton_})
            button->standsForNew();  // they are about the next one now
    }
    if (number != pages_->getCurFlipNum()) return pages_->playFlip(number);
    refresh_current_page();
}

void ZV_UIFriendChatContent::refresh_current_page() {
    const int number = pages_->getCurFlipNum();
    fillPage(number);
    if (ZV_UIChatPage* page = pageAt(number)) page->selectOne();
    if (number > 0) pageAt(number - 1)->clear_halo();
    show_placeholder(list_.shown().empty());
}

void ZV_UIFriendChatContent::ZVOnTouch(Object*, int tag) {
    if (tag == deleteTouched) event_operate();
    if (tag == addTouched) event_add();
    if (tag == sendTouched) event_send();
    if (tag == flowerTouched) event_flower();
}

void ZV_UIFriendChatContent::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    namespace friends = reply::friend_;
    switch (tag) {
        case friends::get_friend_list: return async_handle_get_friend_list(reply);
        case friends::add_friend_chat: return async_handle_add_friend(reply);
        case friends::delete_friend: return async_handle_delete_friend(reply);
        case friends::notify_online_state: return async_handle_notify_online_state(reply);
        case friends::get_friendinfo_chatrecord_list: return async_handle_get_friendinfo_chatrecord_list(reply);
        case friends::send_message_to_friend: return async_handle_send_message_to_friend(reply);
        case friends::receive_message_from_friend: return async_handle_receive_message_from_friend(reply);
        case friends::get_group: return async_handle_get_group(reply);
        case reply::red_envelopes::is_red_envelope_on: return async_handle_is_red_envelope_on(reply);
    }
}

// The books

void ZV_UIFriendChatContent::askForBooks() {
    for (const FriendGroup group : {FriendGroup::friends, FriendGroup::contacts, FriendGroup::black}) askForBook(group);
}

void ZV_UIFriendChatContent::askForBook(FriendGroup group) {
    server()->sendGet_friend_list(box(static_cast<unsigned char>(group)));
}

void ZV_UIFriendChatContent::async_handle_get_friend_list(Dictionary* reply) {
    const auto group = FriendGroup(numOf(asked(), "group"));
    list_.setBook(group, bookIn(reply));
    if (group == FriendGroup::black && !std::exchange(isListBuilt_, true)) list_.build_friend_info();
    if (!isListBuilt_) return;
    if (group == FriendGroup::friends) list_.placeNewFriends();
    async_handle_stranger();
    showChangedList();
}

void ZV_UIFriendChatContent::async_handle_stranger() {
    std::erase_if(strangers_, [this](int id) { return list_.placeStranger(id, selected_); });
}

void ZV_UIFriendChatContent::async_handle_notify_online_state(Dictionary* push) {
    list_.setOnline(numOf(push, "player_id"), numOf(push, "state") == cameOnline);
    if (isListBuilt_) refresh_current_page();
}

// Friends come and go

void ZV_UIFriendChatContent::event_add() {
    if (pushPanel(panel::chatAddFriend)) input_->setEnableKeyBoard(false);
}

void ZV_UIFriendChatContent::resumeTyping() {
    input_->setEnableKeyBoard(selected_.group != FriendGroup::black);
}

void ZV_UIFriendChatContent::async_handle_add_friend(Dictionary* reply) {
    if (showAddFriendResult(reply)) askForBook(FriendGroup::friends);
}

void ZV_UIFriendChatContent::event_operate() {
    if (selected_.id != 0) server()->sendDelete_friend(box(selected_.id));
}

void ZV_UIFriendChatContent::async_handle_delete_friend(Dictionary* reply) {
    const int id = numOf(asked(), "friend_id");
    if (showResult(reply, {{deleted, "删除成功", successIcon}, {8, "删除失败"}}) != deleted) return;
    if (list_.remove(id)) showChangedList();
}

void ZV_UIFriendChatContent::event_flower() {
    if (!checkFlowersOpen()) return;
    if (selected_.id == 0) return showHint("请先选择您的好友");
    openFlowers(selected_.id);
}

// The letters

void ZV_UIFriendChatContent::select(const FriendEntry& entry) {
    list_.markRead(entry.id);
    if (entry.id == selected_.id && entry.group == selected_.group && entry.isOnline == selected_.isOnline) return;
    selected_ = entry;
    selectedCell_->setFriendID(entry);
    selectedCell_->showForbid(false);
    log_->clear();
    if (entry.id == 0) return;
    if (input_->getEnableKeyBoard() == (entry.group == FriendGroup::black)) resumeTyping();
    server()->sendGet_friendinfo_chatrecord_list(box(entry.id));
}

void ZV_UIFriendChatContent::async_handle_get_friendinfo_chatrecord_list(Dictionary* reply) {
    if (numOf(reply, "friend_id") != selected_.id) return;
    reportRead();
    log_->clear();  // the record also holds what has come since it was asked for
    const std::string ownName = textOf(worldDict(key::mod_get_player_info), "nickname");
    for (const auto& [index, letter] : linesOfRecord(reply)) {
        const bool own = numOf(letter, "from_id") != selected_.id;
        log_->receive_new_message(own ? ownName : textOf(reply, "nickname"), textOf(letter, "message"),
                                  numOf(letter, "send_time"), own);
    }
}

void ZV_UIFriendChatContent::addLetter(Dictionary* letter, bool own) {
    log_->receive_new_message(textOf(letter, "nickname"), textOf(letter, "message"), numOf(letter, "timestamp"), own);
}

void ZV_UIFriendChatContent::event_send() {
    const auto text = takeChatText(input_);
    if (!text) return;
    if (selected_.id == 0) return showHint(list_.shown().empty() ? "您尚未添加好友" : "请先选择好友");
    check_new_year(*text);
    if (server()->sendSend_message_to_friend(box(selected_.id), box(*text), box(""), box("")))
        noteWithRequest("typed", box(input_->getText()));
}

void ZV_UIFriendChatContent::async_handle_send_message_to_friend(Dictionary* reply) {
    const int result =
        showResult(reply, {{1, "没有该玩家"}, {3, "对方聊天功能尚未开启"}, {10, "在黑名单中"}, {11, "发送错误"}});
    if (result != sent) return;
    // Meanwhile the player may have begun the next one, or turned to another friend.
    if (input_->getText() == textOf(asked(), "typed")) clearInput();
    if (numOf(asked(), "friend_id") == selected_.id) addLetter(reply, true);
}

void ZV_UIFriendChatContent::async_handle_receive_message_from_friend(Dictionary* push) {
    const int sender = numOf(push, "friend_id");
    if (sender != selected_.id) return check_none_friend(sender, textOf(push, "nickname"));
    reportRead();
    addLetter(push, false);
}

// What the player hasn't seen stays unread, and lights the chat button when the window closes.
void ZV_UIFriendChatContent::reportRead() {
    hasUnseenLetter_ = !isVisible();
    if (hasUnseenLetter_) return;
    server()->sendCheck_receive_message(box(selected_.id));
}

void ZV_UIFriendChatContent::comeBack() {
    if (hasUnseenLetter_) reportRead();
}

void ZV_UIFriendChatContent::check_none_friend(int playerId, const std::string& nickname) {
    if (list_.countUnread(playerId)) return refresh_current_page();
    if (server()->sendGet_group(box(nickname))) noteWithRequest("player_id", box(playerId));
}

void ZV_UIFriendChatContent::async_handle_get_group(Dictionary* reply) {
    if (numOf(reply, "result") != stranger) return;
    strangers_.push_back(numOf(asked(), "player_id"));
    askForBook(FriendGroup::contacts);
}

// On feast days a greeting brings a red envelope.

void ZV_UIFriendChatContent::async_handle_is_red_envelope_on(Dictionary* reply) {
    setEnableNewYear(numOf(reply, "status") == 1);
}

void ZV_UIFriendChatContent::check_new_year(const std::string& text) {
    if (!greetingsPay_ || (text.find("中秋") == text.npos && text.find("国庆") == text.npos)) return;
    Module_Red_envelopes::_instance()->sendGet_envelope_by_bainian(box(envelopeForGreeting), box(selected_.id));
}

}  // namespace Zelvan
