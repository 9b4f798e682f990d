#include "features/chat/window/ChatChannel.h"

#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/ZVTextField.h"
#include "core/Screen.h"
#include "core/Values.h"
#include "engine/input/KeyboardInfo.h"
#include "features/chat/window/ChatLog.h"
#include "features/chat/window/ZV_UIChat.h"
#include "game/floating/ZV_UITipFaction.h"
#include "protocol/Module_Chat.h"
#include "protocol/Requests.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr float inputFontSize = 27.93f, lineHeight = 30, cursorRoom = 8;
constexpr float gapAboveLog = 3;
}  // namespace

void ChatChannel::config() {
    setConstants({{"send_x", 24}, {"send_y", 37}, {"display_x", 286}, {"display_y", 121}, {"display_w", 586}});
    setConstants({{"input_x", 269}, {"input_w", 404}, {"input_h", 46}, {"flip_x", 20}, {"flip_w", 226}});
}

void ChatChannel::addSendButton(int tag) {
    sendButton_ = place(bigButton("发送", this, tag), bottomRight, getContentSize().width - getFloatConfig("send_x"),
                        getFloatConfig("send_y"), this);
}

// Of a text that takes more than one line only the last is seen.
void ChatChannel::addInput(int byteLimit) {
    const float width = getFloatConfig("input_w"), height = getFloatConfig("input_h");
    ZVUIBase* box = placeAt(ZVUIBase::object(), bottomLeft, "input", this);
    box->setContentSize({width, height});
    box->setClippingRegion({0, 0, width + cursorRoom, lineHeight});
    box->setEnableClipping(true);

    input_ = ZVTextField::textFieldWithPlaceHolder(this, "", "Courier New", inputFontSize);
    input_->setWordLimit(byteLimit);
    input_->setTouchPriority(getTouchPriority());
    input_->setDesignedSize({width, height});
    input_->setDimensions({width, 0});
    input_->setTextAlignment(0);  // left
    place(input_, bottomLeft, 0, 0, box);
}

ZVFlipPlane* ChatChannel::addCardPages(CallAction* turned) {
    ZVFlipPlane* pages = ZVFlipPlane::object();
    pages->setFlipV(true);
    pages->setFlipMargin(0);
    pages->setTouchPriority(getTouchPriority() - 1);
    pages->bindFlipEvent(turned);
    pages->setContentSize({getFloatConfig("flip_w"), getFloatConfig("flip_h")});
    return placeAt(pages, bottomLeft, "flip", this);
}

ChatLog* ChatChannel::addLogView(int type) {
    logView_ = placeAt(ZVScroll::object(), bottomLeft, "display", this);
    logView_->setScrollV(true);
    logView_->setFlipMargin(0);
    logView_->setTouchPriority(getTouchPriority() - 1);
    logView_->setContentSize({getFloatConfig("display_w"), getFloatConfig("display_h")});
    auto* log = static_cast<ChatLog*>(logView_->addContentTemplate(type));
    log->bindResized([view = logView_](const Size& size, float addedBelow) {
        view->refreshCurrentContentTemplateSize(size);
        view->keepPlace(addedBelow);
    });
    return log;
}

void ChatChannel::setShown(bool shown) {
    setVisible(shown);
    input_->setEnableTouch(shown);
    if (!shown) input_->closeIME();
}

// The window rises until the field stands on the keyboard; the log shrinks to the room above it.
void ChatChannel::change_dialog_pos(const KeyboardInfo& info) {
    const bool isUp = info.end.maxY() != 0;
    if (isUp && !input_->getIsKeyboardOpened()) return;  // for another field
    const float before = window_.getY();
    liftAboveKeyboard(&window_, input_, info, 0);
    if (auto* menu = openPanel<ZV_UITipFaction>(panel::tipFaction))  // it hangs from a speaker's card
        menu->hangFrom({menu->getX(), menu->getY() + window_.getY() - before});
    const float room = getVirtualContentSize().height - logView_->toWorld({}).y / uiScale();
    const float whole = getFloatConfig("display_h");
    logView_->setHeight(isUp && room < whole ? std::max(room - gapAboveLog, 0.0f) : whole);
    logView_->refreshCurrentContentTemplateSize(logView_->getCurContent()->getContentSize());
}

void ChatChannel::say(MessageType type, const std::string& text) {
    const auto channel = box<unsigned char>(type);
    if (Module_Chat::_instance()->sendChat_with_players(channel, box(text), box(""), box(""))) clearInput();
}

void ChatChannel::clearInput() {
    input_->setText("");
    logView_->gotoVBottom();  // there the line comes
}

// Sent or refused, the line is offered again, unless the player has begun another.
void ChatChannel::async_handle_chat_with_players(Dictionary* reply, MessageType type) {
    if (!isAbout("message_type", type)) return;
    showResult(reply, {{4, "聊天时间间隔不够"}, {5, "被禁言"}});
    if (input_->getText().empty()) input_->setText(textOf(asked(), "message"));
}

}  // namespace Zelvan
