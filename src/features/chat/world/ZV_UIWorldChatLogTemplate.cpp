#include "features/chat/world/ZV_UIWorldChatLogTemplate.h"

#include "UI/text/ZV_UITextSprite.h"
#include "core/Values.h"
#include "features/chat/window/ChatText.h"

namespace Zelvan {

namespace {
constexpr float lineWidth = 586, lineGap = 6;
}

ZV_UIWorldChatLogTemplate::ZV_UIWorldChatLogTemplate() : ChatLog(lineWidth, lineGap) {}

void ZV_UIWorldChatLogTemplate::add_new_message(Object* line) {
    ZV_UITextSprite* text = newLine();
    if (isSystemLine(line)) {
        text->setRichText(systemMarkup(line) + "\n");
    } else {
        addSpeaker(text, line);
        text->addText("：" + shownMessage(textOf(line, "message")));
    }
    append(text);
}

}  // namespace Zelvan
