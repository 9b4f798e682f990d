#include "features/chat/window/ChatText.h"

#include "UI/Hints.h"
#include "UI/text/ZVTextField.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/ForeignTexts.h"
#include "core/WorldKeys.h"
#include "features/chat/window/ChatLog.h"
#include "game/chat/WordFilter.h"

namespace Zelvan {

namespace {
constexpr std::size_t longestMessage = 600;  // bytes
constexpr std::size_t longestNotice = 6000;  // as much as a phone draws in one picture
}  // namespace

std::string shownMessage(const std::string& message) {
    return inOneLine(message, longestMessage);
}

bool isSystemLine(Object* line) {
    return numOf(line, "from_player_id") == 0;
}

bool isOwnLine(Object* line) {
    return numOf(line, "from_player_id") == worldNum(key::main_player_id);
}

void addSpeaker(ZV_UITextSprite* text, Object* line) {
    text->addText(textOf(line, "from_player_nickname"), speakerInk(isOwnLine(line)));
}

std::string systemMarkup(Object* line) {
    return inOneLine(textOf(line, "message"), longestNotice);
}

std::vector<Entry> linesOfRecord(Dictionary* reply) {
    std::vector<Entry> lines = sortedEntries(dictOf(reply, "chat_record_list"), [](Object* a, Object* b) {
        return numOf(a, "send_time") < numOf(b, "send_time");
    });
    if (lines.size() > ChatLog::mostLines) lines.erase(lines.begin(), lines.end() - ChatLog::mostLines);
    return lines;
}

std::optional<std::string> takeChatText(const ZVTextField* field) {
    const std::string text = field->getText();
    if (!text.empty() && int(text.size()) <= worldNum(key::max_chat_length)) return filterMessage(text);
    showHint(text.empty() ? "聊天内容不能为空" : "内容过长");
    return {};
}

}  // namespace Zelvan
