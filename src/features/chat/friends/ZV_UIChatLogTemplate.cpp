#include "features/chat/friends/ZV_UIChatLogTemplate.h"

#include "UI/text/ZV_UITextSprite.h"
#include "core/Clock.h"
#include "core/Text.h"
#include "features/chat/window/ChatText.h"

namespace Zelvan {

namespace {
constexpr float lineWidth = 574;
}

ZV_UIChatLogTemplate::ZV_UIChatLogTemplate() : ChatLog(lineWidth, 0) {}

void ZV_UIChatLogTemplate::receive_new_message(const std::string& nickname, const std::string& message, int timestamp,
                                               bool own) {
    const std::tm time = localTime(timestamp);
    ZV_UITextSprite* text = newLine();
    text->addText(nickname, speakerInk(own));
    text->addText(formatText("%02d:%02d:%02d\n", time.tm_hour, time.tm_min, time.tm_sec), quietInk);
    text->addText(shownMessage(message) + "\n\n");
    append(text);
}

}  // namespace Zelvan
