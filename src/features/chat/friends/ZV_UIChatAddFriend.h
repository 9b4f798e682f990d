// Asks for the name of a player who is to become a friend.
#pragma once

#include "UI/panels/ZVWindows.h"
#include "UI/text/ZVKeyBoardSelector.h"

namespace Zelvan {

class ZVTextField;

class ZV_UIChatAddFriend : public ZVWindows, public ZVKeyBoardSelector {
public:
    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void onCloseWindows(Object* data) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;
    void change_dialog_pos(const KeyboardInfo& info) override;

private:
    void event_confirm();
    void async_handle_add_friend(Dictionary* reply);

    ZVTextField* input_ = nullptr;  // child
};

}  // namespace Zelvan
