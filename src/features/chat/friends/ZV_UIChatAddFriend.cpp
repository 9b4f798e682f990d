#include "features/chat/friends/ZV_UIChatAddFriend.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZVTextField.h"
#include "core/Values.h"
#include "engine/nodes/Director.h"
#include "features/chat/ChatPanels.h"
#include "features/chat/friends/ZV_UIFriendChatContent.h"
#include "features/chat/window/ChatText.h"
#include "features/chat/window/ZV_UIChat.h"
#include "protocol/Module_Friend.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
constexpr int confirmTouched = 10;
constexpr int added = 0;
constexpr Color3 exampleInk(205, 125, 28);
}  // namespace

void ZV_UIChatAddFriend::config() {
    ZVWindows::config();
    setConstants({{"desc_t_y", 203}, {"desc_b_y", 110}, {"confirm_y", 27}});
    setConstants({{"input_w", 270}, {"input_h", 46}, {"input_y", 160}});
}

void ZV_UIChatAddFriend::loadUIFace() {
    ZVWindows::loadUIFace();
    setBackground("ui_chat", "聊天_添加好友窗口.png");
    setTitle("ui_chat", "聊天_添加好友_标题.png");
    const float middle = getContentSize().width / 2;
    place(label("输入对方名称进行添加"), bottomCenter, middle, getFloatConfig("desc_t_y"), this);
    place(label("如：刀疤兔", 21, exampleInk), bottomCenter, middle, getFloatConfig("desc_b_y"), this);
    place(bigButton("确定", this, confirmTouched), bottomCenter, middle, getFloatConfig("confirm_y"), this);

    input_ = ZVTextField::textFieldWithPlaceHolder(this, "", "Courier New", 27.93f);
    input_->setTouchPriority(getTouchPriority() - 1);
    input_->setDesignedSize({getFloatConfig("input_w"), getFloatConfig("input_h")});
    place(input_, center, middle, getFloatConfig("input_y"), this);
    scalePanel(this);
}

void ZV_UIChatAddFriend::change_dialog_pos(const KeyboardInfo& info) {
    liftAboveKeyboard(this, input_, info, Director::getWindowSize().height / 2);
}

void ZV_UIChatAddFriend::ZVOnTouch(Object* data, int tag) {
    if (tag == confirmTouched) return event_confirm();
    ZVWindows::ZVOnTouch(data, tag);
}

void ZV_UIChatAddFriend::onCloseWindows(Object* data) {
    ZVWindows::onCloseWindows(data);
    const auto* chat = openPanel<ZV_UIChat>(panel::chat);
    if (chat && chat->getContentFriend()) chat->getContentFriend()->resumeTyping();
}

// The chat tells the result, also when this window is closed before it comes.
void ZV_UIChatAddFriend::event_confirm() {
    const std::string nickname = input_->getText();
    if (nickname.empty()) return showHint("请输入对方名称");
    Module_Friend::_instance()->sendAdd_friend(box(nickname));
}

void ZV_UIChatAddFriend::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::friend_::add_friend_chatAddFriend) async_handle_add_friend(reply);
}

// Meanwhile the player may have begun the next name.
void ZV_UIChatAddFriend::async_handle_add_friend(Dictionary* reply) {
    const bool isTyped = input_->getText() == textOf(asked(), "friend_nickname");
    if (numOf(reply, "result") == added && isTyped && isRunning()) onCloseWindows(nullptr);
}

}  // namespace Zelvan
