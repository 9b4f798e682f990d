#include "features/chat/faction/ZV_UIFactionChatLogTemplate.h"

#include "UI/text/ZV_UITextSprite.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "features/chat/window/ChatText.h"

namespace Zelvan {

namespace {
constexpr float lineWidth = 574;
}

ZV_UIFactionChatLogTemplate::ZV_UIFactionChatLogTemplate() : ChatLog(lineWidth, 0) {}

void ZV_UIFactionChatLogTemplate::add_new_message(int playerId, const std::string& nickname,
                                                  const std::string& message) {
    ZV_UITextSprite* text = newLine();
    text->addText(nickname + "\n", speakerInk(playerId == worldNum(key::main_player_id)));
    text->addText(shownMessage(message) + "\n\n");
    append(text);
}

}  // namespace Zelvan
