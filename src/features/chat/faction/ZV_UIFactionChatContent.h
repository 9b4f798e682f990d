// The faction channel: its log, which the server keeps, beside the members.
#pragma once

#include "features/chat/window/ChatChannel.h"

#include <vector>

namespace Zelvan {

class ZV_UIFactionChatLogTemplate;

class ZV_UIFactionChatContent : public ChatChannel {
public:
    explicit ZV_UIFactionChatContent(ZV_UIChat& window);

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;
    void change_dialog_pos(const KeyboardInfo&) override {}  // this channel stays where it is

private:
    void event_send();
    void refresh_current_page();
    void fillPage(int number);
    void async_handle_my_faction_info(Dictionary* reply);
    void async_handle_member_list(Dictionary* reply);
    void async_handle_bro_to_players(Dictionary* push);
    void async_handle_get_faction_chat_record(Dictionary* reply);

    ZV_UIFactionChatLogTemplate* log_ = nullptr;
    ZVFlipPlane* pages_ = nullptr;  // child
    std::vector<Ref<Object>> members_;
    bool isAlone_ = false, hasRecord_ = false;
};

}  // namespace Zelvan
