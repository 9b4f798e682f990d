#include "features/chat/faction/ZV_UIFactionChatContent.h"

#include "UI/Hints.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/ZVFlipPlane.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "features/chat/ChatPanels.h"
#include "features/chat/faction/ZV_UIFactionChatLogTemplate.h"
#include "features/chat/faction/ZV_UIFactionChatPage.h"
#include "protocol/Module_Chat.h"
#include "protocol/Module_Faction.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr int sendTouched = 10;
constexpr int inputBytes = 60;
constexpr int perPage = ZV_UIFactionChatPage::cardCount;
}  // namespace

ZV_UIFactionChatContent::ZV_UIFactionChatContent(ZV_UIChat& window) : ChatChannel(window) {
    config();
}

void ZV_UIFactionChatContent::config() {
    ChatChannel::config();
    setConstants({{"display_h", 365}, {"input_y", 48}, {"flip_y", 20}, {"flip_h", 506}});
}

void ZV_UIFactionChatContent::loadUIFace() {
    setBackground("ui_factionchat_bg", "面板_帮派聊天_背景.png");
    pages_ = addCardPages(weakCall(this, &ZV_UIFactionChatContent::refresh_current_page));
    pages_->bindPeekEvent([this](int page) { fillPage(page); });
    addSendButton(sendTouched);
    sendButton_->setSwallowsTouches(true);
    log_ = addLog<ZV_UIFactionChatLogTemplate>(panel::factionChatLogTemplate);
    addInput(inputBytes);
    Module_Faction::_instance()->sendMy_faction_info();
}

void ZV_UIFactionChatContent::ZVOnTouch(Object*, int tag) {
    if (tag == sendTouched) event_send();
}

void ZV_UIFactionChatContent::event_send() {
    const auto text = takeChatText(input_);
    if (!text) return;
    if (isAlone_) return showHint("帮派内没有其它成员");
    say(factionMessage, *text);
}

void ZV_UIFactionChatContent::refresh_current_page() {
    fillPage(pages_->getCurFlipNum());
}

void ZV_UIFactionChatContent::fillPage(int number) {
    auto* page = static_cast<ZV_UIFactionChatPage*>(pages_->getTemplateByFlipNumber(number));
    const std::size_t first = std::size_t(number) * perPage;
    if (page && first < members_.size()) page->showMembers(std::span(members_).subspan(first));
}

void ZV_UIFactionChatContent::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::faction::my_faction_info_channel) async_handle_my_faction_info(reply);
    if (tag == reply::faction::member_list_chat) async_handle_member_list(reply);
    if (tag == reply::chat::chat_with_players_faction) async_handle_chat_with_players(reply, factionMessage);
    if (tag == reply::chat::bro_to_players_faction) async_handle_bro_to_players(reply);
    if (tag == reply::chat::get_faction_chat_record) async_handle_get_faction_chat_record(reply);
}

void ZV_UIFactionChatContent::async_handle_my_faction_info(Dictionary* reply) {
    Object* faction = valueAt(reply, "faction_list/0");
    if (!faction) return;
    const int id = numOf(valueAt(faction, "my_faction_info/faction_id"));
    Module_Faction::_instance()->sendMember_list(box(id), box(""));
}

void ZV_UIFactionChatContent::async_handle_member_list(Dictionary* reply) {
    const std::vector<Entry> listed = entriesOf(dictOf(reply, "member_list"));
    isAlone_ = listed.size() <= 1;
    if (isAlone_) return showHint("您的帮派没有其它成员");
    members_.clear();
    for (const Entry& member : listed) members_.emplace_back(member.value);

    const int needed = (int(members_.size()) + perPage - 1) / perPage;
    while (pages_->getTotalFlipNum() > needed) pages_->removeContentTemplate(pages_->getTotalFlipNum() - 1);
    pages_->setContentTemplate(panel::factionChatPage, needed - pages_->getTotalFlipNum());
    refresh_current_page();
}

void ZV_UIFactionChatContent::async_handle_bro_to_players(Dictionary* push) {
    for (const auto& [index, line] : entriesOf(dictOf(push, "message_list")))
        if (numOf(line, "message_type") == factionMessage)
            log_->add_new_message(numOf(line, "from_player_id"), textOf(line, "from_player_nickname"),
                                  textOf(line, "message"));
}

void ZV_UIFactionChatContent::async_handle_get_faction_chat_record(Dictionary* reply) {
    if (std::exchange(hasRecord_, true)) return;
    log_->clear();  // the record also holds what has come since it was asked for
    for (const auto& [index, line] : linesOfRecord(reply))
        log_->add_new_message(numOf(line, "player_id"), textOf(line, "nickname"), textOf(line, "message"));
}

}  // namespace Zelvan
