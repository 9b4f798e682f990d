// What the three channels of the chat window have in common: a log, a field to type in and a button that sends.
// Their config() names "display_h" and "input_y", which differ.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "UI/text/ZVKeyBoardSelector.h"
#include "features/chat/window/ChatText.h"

namespace Zelvan {

class ChatLog;
class ZV_UIChat;
class ZVFlipPlane;
class ZVScroll;

class ChatChannel : public ZVContentPlaneBase, public ZVKeyBoardSelector {
public:
    void setShown(bool shown);

    void config() override;
    void change_dialog_pos(const KeyboardInfo& info) override;

protected:
    explicit ChatChannel(ZV_UIChat& window) : window_(window) {}

    // The face, after the background.
    void addSendButton(int tag);
    void addInput(int byteLimit);
    ZVFlipPlane* addCardPages(CallAction* turned);
    template <class Log>
    Log* addLog(int type) {
        return static_cast<Log*>(addLogView(type));
    }

    // Lines to the world and to the faction. They come into the log with the server's push.
    void say(MessageType type, const std::string& text);
    void async_handle_chat_with_players(Dictionary* reply, MessageType type);  // both channels get each
    void clearInput();                                                         // what it held has been sent

    ZV_UIChat& window_;  // the parent
    ZVButton* sendButton_ = nullptr;
    ZVTextField* input_ = nullptr;
    ZVScroll* logView_ = nullptr;

private:
    ChatLog* addLogView(int type);
};

}  // namespace Zelvan
