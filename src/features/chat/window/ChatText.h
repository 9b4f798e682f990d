// The lines of the chat: what the player may send, and how those of others are shown.
//
// A line is a record with "message_type", "from_player_id", "from_player_nickname", "message", "role_id" and
// "town_key". The game's own lines have no sender; only their message is markup, and they may have a "url".
#pragma once

#include "UI/Build.h"
#include "core/Values.h"

#include <optional>
#include <string>

namespace Zelvan {

class ZV_UITextSprite;
class ZVTextField;

enum MessageType : unsigned char { worldMessage = 1, factionMessage = 2 };

inline constexpr Color3 quietInk(100, 100, 100), cardInk(247, 148, 29);
constexpr Color3 speakerInk(bool own) {
    return own ? Color3(0, 187, 249) : Color3(219, 132, 28);
}

std::string shownMessage(const std::string& message);

bool isSystemLine(Object* line);
bool isOwnLine(Object* line);
void addSpeaker(ZV_UITextSprite* text, Object* line);  // his name, in his colour
std::string systemMarkup(Object* line);

// Of a reply with a "chat_record_list": as many as a log holds, the oldest first.
std::vector<Entry> linesOfRecord(Dictionary* reply);

// What is typed, filtered. Nothing, and a hint why, when it can't be sent.
std::optional<std::string> takeChatText(const ZVTextField* field);

}  // namespace Zelvan
