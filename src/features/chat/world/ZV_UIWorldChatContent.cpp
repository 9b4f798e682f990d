#include "features/chat/world/ZV_UIWorldChatContent.h"

#include "UI/text/ZVTextField.h"
#include "core/FunctionIds.h"
#include "core/Values.h"
#include "features/chat/ChatPanels.h"
#include "features/chat/ticker/ZV_UIMainNotifyCache.h"
#include "features/chat/world/ZV_UIWorldChatFriend.h"
#include "features/chat/world/ZV_UIWorldChatLogTemplate.h"
#include "protocol/Module_Chat.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int sendTouched = 11;
constexpr int inputBytes = 180;
}  // namespace

ZV_UIWorldChatContent::ZV_UIWorldChatContent(ZV_UIChat& window) : ChatChannel(window) {
    config();
}

void ZV_UIWorldChatContent::config() {
    ChatChannel::config();
    setConstants({{"display_h", 365}, {"input_y", 44}});
    setConstants({{"top_player_x", 133}, {"top_player_y", 30}, {"top_player_y_off", 97}});
}

void ZV_UIWorldChatContent::loadUIFace() {
    setBackground("ui_factionchat_bg", "面板_帮派聊天_背景.png");
    addSendButton(sendTouched);
    log_ = addLog<ZV_UIWorldChatLogTemplate>(panel::worldChatLogTemplate);
    addInput(inputBytes);
    input_->setEnableKeyBoard(isFunctionOpen(function::chat));
    input_->setMsg("您的等级不够");
    for (auto& card : cards_) {
        card = place(autoreleased(new ZV_UIWorldChatFriend(*this)), bottomCenter, 0, 0, this);
        card->setVisible(false);
    }
    for (Object* line : *ZV_UIMainNotifyCache::_instance()->getCacheMessageWorld()) addLine(line);
}

void ZV_UIWorldChatContent::ZVOnTouch(Object*, int tag) {
    if (tag == sendTouched) event_send();
}

void ZV_UIWorldChatContent::event_send() {
    if (const auto text = takeChatText(input_)) say(worldMessage, *text);
}

void ZV_UIWorldChatContent::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::chat::chat_with_players_world) async_handle_chat_with_players(reply, worldMessage);
    if (tag == reply::chat::bro_to_players_world) async_handle_bro_to_players(reply);
}

void ZV_UIWorldChatContent::async_handle_bro_to_players(Dictionary* push) {
    for (const Entry& line : entriesOf(dictOf(push, "message_list")))
        if (numOf(line.value, "message_type") == worldMessage) addLine(line.value);
}

void ZV_UIWorldChatContent::addLine(Object* line) {
    log_->add_new_message(line);
    push_top_player(line);
}

void ZV_UIWorldChatContent::push_top_player(Object* line) {
    if (!cardsFollow_ || isSystemLine(line) || isOwnLine(line)) return;
    const int speaker = numOf(line, "from_player_id");
    auto card = std::ranges::find(cards_, speaker, &PlayerCard::playerId);
    if (card == cards_.end()) {
        --card;
        (*card)->setVisible(true);
        (*card)->setFriendID(speaker, textOf(line, "from_player_nickname"), numOf(line, "role_id"),
                             numOf(line, "town_key"));
    }
    std::rotate(cards_.begin(), card, card + 1);
    for (int i = 0; ZV_UIWorldChatFriend * one : cards_)
        one->setPosition(getFloatConfig("top_player_x"),
                         getFloatConfig("top_player_y") + float(i++) * getFloatConfig("top_player_y_off"));
}

}  // namespace Zelvan
